#include "game/bosses/boss_warning.h"

#include <algorithm>

#include "engine/draw/text_language.h"
#include "engine/motion/rigs.h"
#include "engine/motion/skeleton.h"
#include "game/bosses/bosses.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/pooling_manager.h"
#include "game/ui/make.h"

namespace orbitfall {

void BossWarning::Show(const BossWave* boss) {
    const bool isGreat = boss && boss->IsGreat();
    Node* banner = PoolingManager::GetObject(isGreat ? BossEffect::Warning : BossEffect::MiniWarning, {0, 3, 2});
    if (!banner) return;
    BossWarning& warning = *banner->Get<BossWarning>();
    warning.textName->SetText(UpperCase(Say(boss ? boss->NameKey() : "txt_miniboss")));
    if (warning.shape) warning.SetShape(boss->figure);
    banner->Show();
}

// From the middle of the figure.
struct BossEyes {
    std::string_view figure;
    float left, right, height, width;  // some have only one
};
static const BossEyes& EyesOf(std::string_view figure) {
    static constexpr BossEyes all[] = {
        {"thresher", -0.48, 0.48, -0.12, 0.34}, {"yawn", -0.76, 0.76, 0.66, 0.42},      {"sibilant", -0.68, 0.68, 1.6, 0.5},
        {"ambush", -0.8, 0.8, 1.06, 0.58},      {"mouser", -0.68, 0.68, 1.7, 0.44},     {"roost", -0.8, 0.8, 0.19, 0.46},
        {"orrery", -0.66, 0.66, 0.34, 0.52},    {"caldera", -0.87, 0.87, -0.5, 0.58},   {"ossuary", -0.42, 0.42, 0.38, 0.3},
        {"gullet", -0.74, 0.74, 0.98, 0.5},     {"solstice", -0.58, 0.58, 0.23, 0.4},   {"sleet", -0.6, 0.6, 0.21, 0.4},
        {"chafer", -0.54, 0.54, -0.49, 0.4},    {"sleight", -0.58, -0.58, 1.26, 0.42},  {"vesper", -0.59, 0.59, 0.53, 0.44},
        {"scald", -0.74, 0.74, 0.01, 0.5},      {"curfew", -0.49, 0.49, 0.04, 0.38},    {"bodkin", -0.58, -0.58, 1.14, 0.42},
        {"pavane", -0.4, 0.4, 0.3, 0.3},        {"fathom", 0, 0, -0.09, 0.66},          {"dirge", -0.72, 0.72, -0.71, 0.5}};
    const auto found = std::ranges::find(all, figure, &BossEyes::figure);
    return found == std::end(all) ? all[0] : *found;
}

// It looks over the band's upper edge.
void BossWarning::SetShape(std::string_view figure) {
    constexpr float widest = 10, highest = 4, largest = 1.5f, overEdge = 0.9f;
    shape->DestroyChildren();
    Skeleton& skeleton = Holder(*shape).Add<Skeleton>();
    skeleton.Build(RigOf(figure));
    for (Sprite* piece : skeleton.node.AllBelow<Sprite>()) {
        piece->look.tint = Colour(0x0a0410u);
        piece->look.fill = 1;
    }
    const Box bounds = skeleton.Extent();
    const BossEyes& place = EyesOf(figure);
    const float scale = std::min({largest, widest / bounds.Size().x, highest / (bounds.Size().y / 2 - place.height)});
    skeleton.node.SetLocalScale(scale);
    skeleton.node.SetLocalPosition(Vec2{0, overEdge - place.height * scale} - bounds.Centre() * scale);
    for (const size_t side : {0u, 1u}) {
        Sprite& eye = *eyes[side];
        eye.node.SetLocalPosition(Vec2{(side ? place.right : place.left) * scale, overEdge});
        eye.node.SetLocalScale(place.width * scale * 2);
        eye.node.Show(!side || place.left != place.right);
    }
}

}  // namespace orbitfall
