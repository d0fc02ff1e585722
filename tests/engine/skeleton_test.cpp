#include "engine/motion/skeleton.h"

#include "tests/engine/world.h"

namespace orbitfall {

struct SkeletonListener : Component {
    Ref<Skeleton> rig;
    std::string log;
    void Ended(std::string_view clip) {
        log += "(" + std::string(clip) + ")";
        if (clip == "Appear") rig->Play("Snap");
    }
    void Event(std::string_view event) { log += event; }
};

class SkeletonTest : public World {
protected:
    SkeletonTest() : rig(root.AddChild("crab", {10, 0}).Add<Skeleton>()) {
        static constexpr RigPart parts[] = {
            {"body", 0, 0, 2, 0},
            {"claw", 1, 0, 1, 30, "left", "body"},
            {"claw", -1, 0, 1, 0, "right", "body"},
        };
        rig.Build(parts);
    }
    std::string Wears() {
        std::string all;
        for (const char* piece : {"body", "left", "right"}) {
            const PackedPicture* picture = rig.Piece(piece)->picture;
            all += (picture ? picture->name : "-") + " ";
        }
        return all;
    }
    Skeleton& rig;
};

TEST_F(SkeletonTest, PiecesChangeTheirPicturesUntilTheSetupPose) {
    rig.SetPicture("left", "stump");
    rig.SetPicture("right", "");
    EXPECT_EQ(Wears(), "body stump - ");
    rig.ToSetupPose();
    EXPECT_EQ(Wears(), "body claw claw ");
    rig.Bone("right").Destroy();
    rig.SetPicture("right", "stump");
    rig.ToSetupPose();
    EXPECT_EQ(rig.Piece("right"), nullptr);
}

TEST_F(SkeletonTest, BonesMoveWithTheirClipsAndBack) {
    SkeletonListener& ear = root.AddChild().Add<SkeletonListener>();
    ear.rig = rig;
    rig.onEnded.Add(ear, &SkeletonListener::Ended);
    rig.onEvent.Add(ear, &SkeletonListener::Event);
    Node& deck = rig.node.AddChild();  // none of its pieces
    rig.Add("Snap", 0.2f).MoveBy(deck, {{0, {3, 0}}}).TurnBy(rig.Bone("left"), {{0, 60}}).MoveBy(rig.Bone("body"), {{0, {0, 2}}})
        .Event(0.1f, "Stop").Loop();
    BoneFollower& flame = root.AddChild({}, {0, 0, 3}).Add<BoneFollower>();
    flame.bone = rig.Bone("left");
    rig.Add("Appear", 0.1f).Then("Appear");
    rig.Play("Appear");
    Run(33);
    EXPECT_EQ(ear.log, "(Appear)Stop(Snap)Stop(Snap)") << "whoever hears of an end may choose what comes next";
    EXPECT_LT(Distance(Vec2(flame.node.Position()), {11, 2}), 1e-4f);
    EXPECT_EQ(flame.node.Position().z, 3);
    EXPECT_FLOAT_EQ(flame.node.Angle(), 90);
    rig.Stop();
    flame.Enable(false);
    EXPECT_EQ(deck.LocalPosition().x, 3);
    rig.ToSetupPose();
    Run();
    EXPECT_EQ(deck.LocalPosition().x, 0);
    EXPECT_FLOAT_EQ(rig.Bone("left").Angle(), 30);
    EXPECT_EQ(Vec2(rig.Bone("left").Position()), Vec2(11, 0));
    EXPECT_FLOAT_EQ(flame.node.Angle(), 90) << "switched off, it stays";
}

}  // namespace orbitfall
