#include "engine/scene/templates.h"
#include "game/bosses/boss_warning.h"
#include "game/bosses/bosses.h"
#include "game/framework/pooling_manager.h"
#include "game/ui/make.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

struct WarningTimes {
    static constexpr float closed = 0.35f, name = 0.45f, over = 2.9f, gone = 3.05f;
};

// The light turns red, and its edges beat with the alarm.
static void BuildRedLight(Node& node, Clip& clip) {
    Node& light = Holder(node, {0, -3, 2.5});  // over the whole field, but not over the ship
    Picture(light, "white", {0, 0, 0.2}, {24, 40}).look.tint = Colour(0x12040eu, 0.4f);
    Sprite& glow = Picture(light, "fx_glow", {0, 6, 0.1}, {19, 17});
    glow.look.tint = Colour(0xff3038u, 0.8f);
    glow.look.isLight = true;
    clip.Fade(light, {{0, 0}, {0.2f, 1}, {WarningTimes::over, 1}, {WarningTimes::gone, 0}});
    const Box view = BattleView();
    Node& edges = Holder(light, view.Centre());
    for (const int edge : {1, 2, 3}) {
        const bool isBelow = edge == 2;
        const float half = (isBelow ? view.Size().y : view.Size().x) / 2, length = isBelow ? view.Size().x : view.Size().y;
        Sprite& red = Picture(edges, "fx_edge", Turned({0, half - 0.8f}, float(edge) * 90), {length, 1.6f});
        red.node.SetLocalAngle(float(edge) * 90);
        red.look.tint = Colour(0xff2e3cu, 0.6f);
        red.look.isLight = true;
    }
    clip.Fade(edges, {{0, 0}, {0.3f, 1}, {0.9f, 0.2f}, {1.2f, 1}, {1.8f, 0.2f}, {2.1f, 1}, {2.9f, 0}});
}

static void BuildWarning(Node& node, int id) {
    using When = WarningTimes;
    const bool isGreat = id == BossEffect::Warning;
    const float height = isGreat ? 3.3f : 1.7f, stripe = isGreat ? 0.52f : 0.34f, edge = height / 2;
    BossWarning& warning = node.Add<BossWarning>();
    warning.life = 3.2f;
    Clips& clips = node.Add<Clips>();
    clips.first = "Warn";
    Clip& clip = clips.Add("Warn", 3.2f);

    if (isGreat) {
        BuildRedLight(node, clip);
        Node& above = Holder(node, {0, edge, 0.5});
        above.Add<ClipArea>(Vec2{24, 10}, Vec2{0, 5});
        Node& rising = Holder(above);
        warning.shape = Holder(rising);
        Node& eyes = Holder(rising, {0, 0, -0.2});
        for (const size_t side : {0u, 1u}) {
            warning.eyes[side] = Picture(eyes, side ? "boss_eye_r" : "boss_eye_l", {0, 0});
            Sprite& glow = Picture(warning.eyes[side]->node, "fx_glow", {0, 0, 0.1}, {1.9, 1.5});
            glow.look.tint = Colour(0xccff38u, 0.8f);
            glow.look.isLight = true;
        }
        clip.Fade(eyes, {{0, 0}, {0.75f, 0}, {0.85f, 1}, {0.95f, 0.3f}, {1.05f, 1}});
        clip.Move(rising, {{0, {0, -5}}, {0.15f, {0, -5}}, {0.8f, {0, 0}, Ease::OutCubic}, {When::over - 0.3f, {0, 0.15f}},
                           {When::gone, {0, -6}, Ease::InQuad}});
    }

    Node& band = Holder(node, {0, 0, 0.3});
    Picture(band, "white", {0, 0, 0.1}, {24, height}).look.tint = Colour(0x1c0616u, 0.93f);
    Sprite& glow = Picture(band, "fx_glow", {0, 0}, {12, height * 1.5f});
    glow.look.tint = Colour(0xff3a3cu, 0.5f);
    glow.look.isLight = true;
    band.Add<ClipArea>(Vec2{24, height});
    for (const float side : {-1.f, 1.f}) {
        Sprite& stripes = Picture(band, "fx_hazard", {0, side * (edge - stripe / 2), -0.1f}, {24, stripe});
        stripes.fit = Sprite::Tile;
        clip.Move(stripes.node, {{0, {side * 18, side * (edge - stripe / 2)}},
                                 {When::closed, {0, side * (edge - stripe / 2)}, Ease::OutQuad}})
            .Change(stripes, &Sprite::shift, {{0, {0, 0}}, {3.2f, {side * 2.4f, 0}}});
        Sprite& sign = Picture(band, "boss_warning", {side * 4.24f, 0, -0.1f});
        sign.node.SetLocalScale(isGreat ? 1.15f : 0.7f);
        clip.Fade(sign.node, {{0, 0}, {0.3f, 1}, {0.9f, 0.5f}, {1.2f, 1}, {1.8f, 0.5f}, {2.1f, 1}});
    }
    clip.Stretch(band, {{0, {1, 0.1f}}, {0.2f, {1, 1}, Ease::OutQuad}, {When::over, {1, 1}}, {When::gone, {1, 0}, Ease::InQuad}})
        .Fade(band, {{0, 1}, {When::gone, 1}, {When::gone + 0.05f, 0}});

    Node& words = Holder(band, {0, 0, -0.2});
    if (isGreat) {
        Label& kind = Heading(words, "txt_boss", {0, 0.8}, {6, 0.6}, 0.5f);
        kind.look.tint = Colour(0xff9a8au);
    }
    warning.textName = Text(words, "", {0, isGreat ? -0.25f : 0}, isGreat ? 1.5f : 0.8f);
    warning.textName->box = {6.6f, isGreat ? 1.7f : 1};
    warning.textName->smallest = 0.4f;
    warning.textName->isLeaning = true;
    warning.textName->foot = Colour(0xffb0a0u);
    clip.Scale(words, {{0, 2.6f}, {When::name - 0.15f, 2.6f}, {When::name, 0.94f, Ease::InQuad}, {When::name + 0.12f, 1}})
        .Fade(words, {{0, 0}, {When::name - 0.15f, 0}, {When::name, 1}});
}

void AddBossWarnings() {
    for (const int id : {BossEffect::Warning, BossEffect::MiniWarning}) Templates::Add(PoolingManager::PathOf(id), {BuildWarning, id});
}

}  // namespace orbitfall
