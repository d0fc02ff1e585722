#include "engine/time/random.h"
#include "game/framework/base/layers.h"
#include "game/ui/make.h"
#include "game/ui/rewards/bonus_effect.h"
#include "game/ui/screen/vibrate_camera.h"
#include "tests/engine/picture.h"

namespace orbitfall {

class RewardFlightTest : public PictureWorld {
protected:
    RewardFlightTest() {
        Random::Seed(4);
        start = root.AddChild("cell", {0, -4, -20});
        bar = root.AddChild("bar", {0, 8.6f, -10});
        AddRewardEffects(root);
        Sub_EfxGcoinExp& rewards = *Sub_EfxGcoinExp::instance;
        rewards.traPosGcoin = Picture(*bar, "icon_coin", {-3.4f, 0}).node;
        rewards.traPosGem = Picture(*bar, "icon_gem", {0, 0}).node;
        rewards.traPosEnergy = Picture(*bar, "icon_energy", {3.4f, 0}).node;
        rewards.traPosEventCoin1 = bar->AddChild({}, {4, -2});
    }
    std::vector<Node*> Flying() const {
        std::vector<Node*> flying;
        for (EffectMove* seed : root.AllBelow<EffectMove>())
            if (seed->node.IsActive()) flying.push_back(&seed->node);
        return flying;
    }
    Ref<Node> start, bar;
};

TEST_F(RewardFlightTest, OneIconAFrameAndAllArrive) {
    Sub_EfxGcoinExp::CallEffectStatic(TypeEfxGcoinExp::Key1, *start, nullptr, 0.4f, 12);
    EXPECT_EQ(Flying().size(), 1u);
    Run(5);
    ASSERT_EQ(Flying().size(), 6u);
    EXPECT_FLOAT_EQ(Flying()[3]->Scale().x, 0.4f);
    EXPECT_EQ(Flying()[3]->Get<Sprite>()->picture->name, "icon_key_1");
    EXPECT_LT(Flying()[3]->Position().z, start->Position().z);
    Run(15);
    EXPECT_EQ(Flying().size(), 12u);
    bar->SetPosition(Vec2{0, 5});  // the target moves: they follow it
    Vec2 last{};
    for (int i = 0; i < 600 && !Flying().empty(); ++i) {
        last = Flying()[0]->Position();
        Run();
    }
    EXPECT_TRUE(Flying().empty());
    EXPECT_EQ(last, Vec2(4, 3));

    const size_t made = root.AllBelow<EffectMove>().size();
    Sub_EfxGcoinExp::CallEffectStatic(TypeEfxGcoinExp::Gem, *start);
    Run(10);
    EXPECT_EQ(root.AllBelow<EffectMove>().size(), made);
    Run(50);
    EXPECT_GT(root.AllBelow<EffectMove>().size(), made);
}

TEST_F(RewardFlightTest, WhatGoesMeanwhileStopsNothing) {
    Sub_EfxGcoinExp::CallEffectStatic(TypeEfxGcoinExp::Medal, *start);  // has no counter here
    EXPECT_TRUE(Flying().empty());
    Node& box = root.AddChild({}, {3, 3});
    Sub_EfxGcoinExp::CallEffectStatic(TypeEfxGcoinExp::Gcoin, *start, &box);
    Run(5);
    start->Destroy();
    Run(5);
    EXPECT_EQ(Flying().size(), 11u);
    Sub_EfxGcoinExp::SetActiveFx(false);
    Run(5);
    Sub_EfxGcoinExp::SetActiveFx(true);
    EXPECT_TRUE(Flying().empty());
    Sub_EfxGcoinExp::CallEffectStatic(TypeEfxGcoinExp::Gcoin, Vec2{});
    Run(5);
    bar->Destroy();
    Run(200);
    EXPECT_TRUE(Flying().empty());
}

TEST_F(RewardFlightTest, IconsAreSeenOverEverything) {
    const Colour ground(0x1e1b50u);
    Picture(root, "white", {0, 0, -60}, {12, 20}).look.tint = ground;
    Sub_EfxGcoinExp::CallEffectStatic(TypeEfxGcoinExp::Gcoin, *start);
    Sub_EfxGcoinExp::CallEffectStatic(TypeEfxGcoinExp::Gem, Vec2{2, 0});
    for (int i = 1; i <= 5; ++i) {
        Run(16);
        Draw(("rewards_" + std::to_string(i)).c_str());
        for (Node* icon : Flying()) {
            const Colour seen = At(icon->Position());
            EXPECT_GT(std::fabs(seen.r - ground.r) + std::fabs(seen.g - ground.g) + std::fabs(seen.b - ground.b), 0.05f);
        }
    }
}

class ShakeTest : public World {
protected:
    ShakeTest() {
        Random::Seed(2);
        camera = root.AddChild("camera", {0, 1, -100});
        root.Add<VibrateCamera>().transCameraVibrate = camera;
        Run();
    }
    float Jolts(int frames) {
        float widest = 0;
        while (frames--) {
            Run();
            widest = std::max(widest, Distance(camera->Position(), {0, 1}));
        }
        return widest;
    }
    Ref<Node> camera;
};

TEST_F(ShakeTest, AShorterOneNeverCutsALongerOneShort) {
    VibrateCamera::ActionVibrateStatic(40, 0.5f);
    Run(5);
    VibrateCamera::ActionVibrateStatic(20, 0.01f);
    EXPECT_GT(Jolts(10), 0.1f);
    VibrateCamera::ActionVibrateStatic(200);
    EXPECT_LT(Jolts(150), 0.05f);
    EXPECT_TRUE(VibrateCamera::IsVibrating());
    Run(60);
    EXPECT_FALSE(VibrateCamera::IsVibrating());
    EXPECT_EQ(Jolts(5), 0);
}

TEST_F(ShakeTest, AnEndlessOneRestsWhileTimeStands) {
    VibrateCamera::ActionVibrateStatic(VibrateCamera::Endless, 0.15f);
    Run(500);
    EXPECT_GT(Jolts(10), 0.05f);
    Time::SetScale(0);
    Run(2);
    EXPECT_EQ(Jolts(20), 0);
    Time::SetScale(1);
    EXPECT_GT(Jolts(10), 0.05f);
    VibrateCamera::StopVibrateStatic();
    EXPECT_EQ(Jolts(5), 0);
}

}  // namespace orbitfall
