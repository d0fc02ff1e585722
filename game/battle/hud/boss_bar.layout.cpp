#include "game/battle/hud/boss_bar.h"
#include "game/ui/make.h"

namespace orbitfall {

BossBar& AddBossBar(Node& under, At at) {
    constexpr float height = 0.42f;
    Node& node = Holder(under, at);
    BossBar& bar = node.Add<BossBar>();
    float depth = 0;
    for (BossBar::Turn& turn : bar.allTurns) {
        const auto strip = [&](Node& where, std::string_view picture, float behind) -> Sprite& {
            Sprite& made = Picture(where, picture, {0, 0, behind}, {1, height});
            made.anchor = {0, 0.5f};
            return made;
        };
        turn.part = strip(node, "boss_turn_lost", depth).node;
        turn.trail = strip(*turn.part, "boss_turn_now", -0.02f);
        turn.trail->look.tint = Gold;
        turn.trail->look.fill = 1;
        turn.rest = strip(*turn.part, "boss_turn_now", -0.04f);
        depth -= 0.06f;
    }
    Picture(node, "boss_crest", {-0.52, 0.08, -0.5}).node.SetLocalScale(1.16f);
    bar.textName = Text(node, "", {2.65, 0.42, -0.5}, 0.38f);
    bar.textName->side = Label::Side::Left;
    bar.textName->isLeaning = true;
    bar.textName->box = {5, 0.5};
    bar.textName->smallest = 0.28f;
    Sprite& flare = Picture(node, "fx_flare", {0, 0, -0.6}, {3.4, 1.8});
    flare.look.tint = Gold;
    flare.look.isLight = true;
    flare.node.opacity = 0;
    bar.flare = flare.node;

    Clips& clips = node.Add<Clips>();
    bar.anim = clips;
    clips.first = "Come";
    clips.Add("Come", 0.5f).Fade(node, {{0, 0}, {0.2f, 1}}).MoveBy(node, {{0, {0, 1.2f}}, {0.4f, {0, 0}, Ease::OutBack}});
    clips.Add("Lost", 0.6f).Fade(flare.node, {{0, 1}, {0.6f, 0}})
        .Scale(flare.node, {{0, 0.6f}, {0.12f, 1.3f, Ease::OutQuad}, {0.6f, 0.8f}});
    return bar;
}

}  // namespace orbitfall
