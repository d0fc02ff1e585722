#include "game/ui/screen/talent_demo.h"

#include <cmath>

#include "game/ui/make.h"

namespace orbitfall {

constexpr float ActLength = 3;

void TalentDemo::Play(int talent) {
    for (int act = 0; act < TalentCount; ++act) acts[size_t(act)]->Show(act == talent);
    clips->Stop();
    clips->ToBuilt();
    if (talent >= 0 && talent < TalentCount) clips->Play(std::to_string(talent));
}

namespace {

struct Stage {
    TalentDemo& demo;
    Node& ship;
    float reach;  // how far ahead the enemies are
    const std::vector<Ref<Node>>& enemies;

    Node& Act(int talent) { return *demo.acts[size_t(talent)]; }
    Clip& Story(int talent) { return demo.clips->Add(std::to_string(talent), ActLength).Loop(); }

    // A ring of light that opens and fades.
    void Flash(Clip& clip, Node& act, At at, float time, float size, Colour colour) {
        Node& flash = Holder(act, at);
        Light(flash, "fx_ring", {0, 0}, {size, size}, colour);
        Light(flash, "fx_glow", {0, 0, 0.1}, {size * 1.5f, size * 1.5f}, colour.Faded(0.7f));
        clip.Scale(flash, {{0, 0}, {time, 0}, {time + 0.45f, 1, Ease::OutQuad}})
            .Fade(flash, {{time, 1}, {time + 0.2f, 1}, {time + 0.7f, 0}});
    }

    // The enemies burst one after the other and come again from above.
    void Burst(Clip& clip, Node& act, float time) {
        for (size_t i = 0; i < enemies.size(); ++i) {
            const float hit = time + 0.07f * float(i);
            Flash(clip, act, Vec2(enemies[i]->LocalPosition() - demo.node.LocalPosition()), hit, 1.7f, Gold);
            clip.Scale(*enemies[i], {{0, 1}, {hit, 1}, {hit + 0.12f, 0}, {2.5f, 0}, {2.8f, 1, Ease::OutBack}});
        }
    }

    // It hides the ship.
    void Zone(int talent, Colour colour) {
        Clip& clip = Story(talent);
        Node& zone = Holder(Act(talent), {0, 0, 0.3});
        Light(zone, "fx_ring", {0, 0}, {reach, reach}, colour);
        Light(zone, "fx_glow", {0, 0}, {reach * 1.2f, reach * 1.2f}, colour.Faded(0.45f));
        clip.Scale(zone, {{0, 0}, {0.3f, 0}, {0.6f, 1, Ease::OutBack}}).Fade(zone, {{2.2f, 1}, {2.6f, 0}});
        clip.Fade(ship, {{0, 1}, {0.5f, 1}, {0.8f, 0.35f}, {2.2f, 0.35f}, {2.5f, 1}});
    }

    void Bomb(int talent, std::string_view picture, float size, float way) {
        Clip& clip = Story(talent);
        Sprite& bomb = Picture(Act(talent), picture, {0, 0.6, -0.1}, {size, size});
        constexpr float hit = 1.1f;
        clip.Move(bomb.node, {{0, {0, 0.6f}}, {0.2f, {0, 0.6f}}, {0.7f, {0, way}, Ease::OutQuad}}).Turn(bomb.node, {{0.2f, 0}, {hit, 200}});
        clip.Scale(bomb.node, {{0, 0}, {0.2f, 0}, {0.4f, 1}, {0.9f, 1}, {hit, 1.4f}, {hit + 0.05f, 0}});
        Flash(clip, Act(talent), {0, way}, hit, size * 4.5f, Colour(0xffb01fu));
        Burst(clip, Act(talent), hit + 0.1f);
    }

    void Rockets(int talent) {
        Clip& clip = Story(talent);
        constexpr int count = 7;
        for (int i = 0; i < count; ++i) {
            const float angle = float(i - count / 2) * 14, rad = angle * 3.14159f / 180, start = 0.2f + 0.05f * float(i % 4);
            Node& rocket = Holder(Act(talent), {0, 0, 0.1});
            rocket.SetLocalAngle(-angle);
            Picture(rocket, "bullet_rocket", {0, 0});
            Light(rocket, "fx_exhaust", {0, -0.62, 0.05}, {0.3, 0.7}, Colour(0x8ff4ffu));
            const Vec2 ahead{std::sin(rad), std::cos(rad)};
            clip.Move(rocket, {{0, {0, 0}}, {start, {0, 0}}, {start + 0.8f, ahead * reach, Ease::InQuad}});
            clip.Scale(rocket, {{0, 0}, {start, 0}, {start + 0.15f, 1}, {start + 0.75f, 1}, {start + 0.8f, 0}});
            if (enemies.empty()) Flash(clip, Act(talent), ahead * reach, start + 0.8f, 0.9f, Gold);
        }
        Burst(clip, Act(talent), 1);
    }

    void Stun(int talent) {
        Clip& clip = Story(talent);
        Flash(clip, Act(talent), {0, reach * 0.45f, 0.2}, 0.4f, reach * 1.7f, Colour(0x9455ffu));
        for (const Ref<Node>& enemy : enemies) {
            Sprite& spark = Light(Act(talent), "fx_spark", At(Vec2(enemy->LocalPosition() - demo.node.LocalPosition())), {1.5, 1.5},
                                  Colour(0xc9a0ffu));
            clip.Fade(spark.node, {{0, 0}, {0.7f, 0}, {0.75f, 1}, {2.2f, 0.8f}, {2.5f, 0}}).Turn(spark.node, {{0.7f, 0}, {2.5f, 540}});
            clip.TurnBy(*enemy, {{0, 0}, {0.7f, 0}, {0.8f, 14}, {0.9f, -14}, {1, 14}, {1.1f, 0}});
        }
    }

    void Laser(int talent) {
        Clip& clip = Story(talent);
        Sprite& beam = Light(Act(talent), "beam", {0, reach * 0.5f + 0.9f, 0.1}, {1, reach}, Colour(0x2fe0ffu));
        beam.fit = Sprite::Tile;
        clip.Stretch(beam.node, {{0, {0, 1}}, {0.3f, {0, 1}}, {0.5f, {0.15f, 1}}, {0.8f, {0.15f, 1}}, {0.9f, {1.2f, 1}}, {2.2f, {1, 1}},
                                 {2.4f, {0, 1}}});
        Burst(clip, Act(talent), 1);
    }
};

}  // namespace

TalentDemo& AddTalentDemo(Node& under, At at, Node& ship, float reach, const std::vector<Ref<Node>>& enemies) {
    Node& node = Holder(under, at);
    TalentDemo& demo = node.Add<TalentDemo>();
    demo.clips = node.Add<Clips>();
    for (Own<Node>& act : demo.acts) act = Holder(node);
    Stage stage{demo, ship, reach, enemies};
    stage.Bomb(0, "icon_talent_0", 1, reach * 0.7f);
    stage.Rockets(1);
    stage.Stun(2);
    stage.Zone(3, Colour(0x8a84ffu));
    stage.Laser(4);
    stage.Bomb(5, "icon_talent_5", 1.4f, reach * 0.6f);
    stage.Zone(6, Colour(0x1fb877u));
    demo.Play(-1);
    return demo;
}

}  // namespace orbitfall
