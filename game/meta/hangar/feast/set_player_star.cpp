#include "game/meta/hangar/feast/set_player_star.h"

#include <cmath>

#include "game/data/ships/unit_rules.h"
#include "game/framework/audio_manager.h"
#include "game/ui/make.h"

namespace orbitfall {

// They stand in an arc over the middle, however many there are.
void SetPlayerStar::Shown() {
    const float own = allStars[0]->picture->size.x, last = std::ceil(UnitRules::GetStars(indexPlayer) - 0.5f) - 1;
    for (size_t i = 0; i < allStars.size(); ++i) {
        const float aside = float(i) - last / 2;
        Node& star = allStars[i]->node;
        star.SetLocalPosition(Vec2{0.96f * aside, -0.05f * aside * aside} * own);
        star.SetLocalAngle(-7 * aside);
        star.Hide();
    }
    showing.Stop();
    showing = Start(ShowAll());
}

Routine SetPlayerStar::ShowAll() {
    co_await RealSeconds(1);
    for (size_t star = 0; star < allStars.size() && ShowStar(star); ++star) {
        AudioManager::PlayOneShot(AllClipName::Sfx_CollectCoin, 0.8f, std::pow(2.f, float(star) / 6));
        co_await RealSeconds(0.1f);
    }
}

void SetPlayerStar::Finish() {
    showing.Stop();
    for (size_t star = 0; star < allStars.size(); ++star) ShowStar(star);
}

bool SetPlayerStar::ShowStar(size_t star) {
    const float share = UnitRules::GetStars(indexPlayer) - float(star);
    const bool isShown = share >= 0.5f;
    Sprite &place = *allStars[star], &fill = *place.node.Child(0).Get<Sprite>();
    fill.size = fill.picture->size * Vec2{share < 1 ? 0.5f : 1.f, 1.f};
    place.node.Show(isShown);
    return isShown;
}

SetPlayerStar& AddStarArc(Node& under, At at, float size) {
    constexpr int most = 5;
    const float own = Pictures::Get("result_star").size.x;
    Node& node = Holder(under, at);
    node.SetLocalScale(size / own);
    SetPlayerStar& stars = node.Add<SetPlayerStar>();
    for (int i = 0; i < most; ++i) {
        Sprite& star = Picture(node, "result_nostar", {0, 0, -0.01f * float(i)});
        Picture(star.node, "result_star", {0, 0, -0.005}).fit = Sprite::Crop;
        Clips& clips = star.node.Add<Clips>();
        clips.isRealTime = true;
        clips.first = "Pop";
        clips.Add("Pop", 0.28f)
            .Scale(star.node, {{0, 2.2f}, {0.16f, 0.9f, Ease::InQuad}, {0.28f, 1, Ease::OutBack}})
            .Fade(star.node, {{0, 0}, {0.1f, 1}});
        stars.allStars.push_back(star);
    }
    return stars;
}

}  // namespace orbitfall
