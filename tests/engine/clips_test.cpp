#include "engine/motion/clips.h"

#include "engine/motion/skeleton.h"
#include "tests/engine/world.h"

namespace orbitfall {

struct ClipsActor : Component {
    std::string log;
    Ref<Clips> clips;
    void A() { log += "a"; }
    void B() { log += "b"; }
    void Number(int n) { log += std::to_string(n); }
    void HideIt() { node.Hide(), log += "h"; }
    void DestroyIt() { node.Destroy(), log += "d"; }
    void Other() { clips->Play("Other"), log += "o"; }
    Routine Wait(std::string clip) {
        co_await clips->Played(clip);
        log += "!";
    }
};

class ClipsTest : public World {
protected:
    ClipsTest() {
        actor = root.AddChild().Add<ClipsActor>();
        clips = actor->node.AddChild().Add<Clips>();
        actor->clips = clips;
    }
    std::string Log() { return std::exchange(actor->log, {}); }
    Ref<ClipsActor> actor;
    Ref<Clips> clips;
};

TEST_F(ClipsTest, EventsHappenInOrderAndOnce) {
    clips->Add("Show", 0.1f).Call(0.1f, &ClipsActor::B).Call(0, &ClipsActor::A).Call(0.05f, &ClipsActor::Number, 7);
    clips->Play("Show");
    EXPECT_EQ(Log(), "");
    Run(2);
    EXPECT_EQ(Log(), "a");
    Run(20);
    EXPECT_EQ(Log(), "7b");
    EXPECT_EQ(clips->Playing(), "");
    clips->Add("Loop", 0.05f).Call(0, &ClipsActor::A).Call(0.05f, &ClipsActor::B).Loop();
    clips->Play("Loop");
    Run(10);
    EXPECT_EQ(Log(), "abababa");
    Time::SetScale(20);
    Run();
    EXPECT_EQ(Log().size(), 12u) << "a long frame leaves none out";
    clips->Add("First", 0.05f).Call(0.05f, &ClipsActor::A).Then("Second");
    clips->Add("Second", 0.05f).Call(0.05f, &ClipsActor::B);
    Time::SetScale(1);
    clips->Play("First");
    Run(12);
    EXPECT_EQ(Log(), "ab");
}

TEST_F(ClipsTest, WhatAnEventEndsStaysEnded) {
    const struct {
        void (ClipsActor::*deed)();
        const char* log;
    } cases[] = {{&ClipsActor::Other, "oa"}, {&ClipsActor::HideIt, "h"}, {&ClipsActor::DestroyIt, "d"}};
    clips->Add("Other", 0.05f).Call(0.05f, &ClipsActor::A);
    for (const auto& c : cases) {
        clips->Add(c.log, 0.1f).Call(0.02f, c.deed).Call(0.02f, &ClipsActor::B).Call(0.1f, &ClipsActor::B);
        clips->Play(c.log);
        Ref<ClipsActor> alive = actor;
        std::string* log = &actor->log;
        if (c.deed == &ClipsActor::DestroyIt) {
            Run(1);
            EXPECT_TRUE(alive);
            Run(20);
            EXPECT_FALSE(alive);
            return;
        }
        Run(20);
        EXPECT_EQ(*log, c.log);
        log->clear();
        actor->node.Show();
    }
}

TEST_F(ClipsTest, WaitingForAClip) {
    clips->Add("Long", 10);
    clips->Add("Short", 0.05f);
    actor->Start(actor->Wait("Short"));
    Run(3);
    EXPECT_EQ(Log(), "");
    Run(3);
    EXPECT_EQ(Log(), "!");
    actor->Start(actor->Wait("Long"));
    Run();
    clips->Play("Short");
    Run();
    EXPECT_EQ(Log(), "!") << "another took its place";
    actor->Start(actor->Wait("Long"));
    clips->node.Hide();
    Run();
    EXPECT_EQ(Log(), "!") << "the player was hidden";
}

TEST_F(ClipsTest, TracksMoveWhatIsLeft) {
    Node& panel = root.AddChild();
    Node& part = root.AddChild();
    clips->isRealTime = true;
    clips->Add("Open", 0.2f).Scale(panel, {{0, 0.8f}, {0.1f, 1.05f}, {0.2f, 1}}).Move(part, {{0, {0, 0}}, {0.2f, {2, 0}}}).Fade(panel, {{0, 0}, {0.1f, 1}});
    clips->first = "Open";
    Time::SetScale(0);
    clips->node.Hide();
    clips->node.Show();
    EXPECT_FLOAT_EQ(panel.LocalScale().x, 0.8f) << "no flash at full size";
    Run(7);
    EXPECT_NEAR(panel.LocalScale().x, 1.05f, 1e-3f);
    EXPECT_NEAR(part.LocalPosition().x, 1, 1e-3f);
    part.Destroy();
    Run(20);
    EXPECT_FLOAT_EQ(panel.LocalScale().x, 1);
    EXPECT_FLOAT_EQ(panel.opacity, 1);
}

TEST_F(ClipsTest, SkeletonsChangeTheirSkin) {
    Skeleton& s = root.AddChild().Add<Skeleton>();
    const RigPart rig[] = {{"body", 0, 0, 2, 0}, {"claw", 1, 0, 1, 30, "left", "body"}, {"claw", -1, 0, 1, 0, "right", "body"}};
    s.Build(rig);
    s.AddSkin("Skin2", {{"left", "claw_gold"}});
    s.SetSkin("Skin2");
    EXPECT_EQ(s.Piece("left").picture->name, "claw_gold");
    EXPECT_EQ(s.Piece("right").picture->name, "claw");
    s.SetSkin("NoSkin");
    EXPECT_EQ(s.Skin(), "Skin2");
    s.Bone("left").SetLocalAngle(90);
    s.ToSetupPose();
    EXPECT_FLOAT_EQ(s.Bone("left").Angle(), 30);
    EXPECT_EQ(s.Bone("left").Parent(), &s.Bone("body"));
}

}  // namespace orbitfall
