/*
 * Checks how raw touch events, which may come in any number between two frames, are dealt out to
 * frames. Each test queues events and then reads frame by frame which fingers are seen and what
 * the pointer does. The pointer follows one finger or the mouse, and no press or release may be
 * lost even if both came before the same frame.
 */
#include "engine/input/touches.h"

#include <gtest/gtest.h>

namespace orbitfall {

struct InputTest : testing::Test {
    InputTest() { Touches::Clear(); }
    ~InputTest() override { Touches::Clear(); }

    // What a frame shows: "finger:phase", then the pointer's d(own), h(eld), u(p).
    static std::string Frame() {
        // Takes in the queued events, so it has to run before anything is read. "1S2Bh" means
        // finger 1 rests, finger 2 has just come and the pointer is held.
        Touches::BeginFrame();
        std::string seen;
        for (const Touch& touch : Touches::All()) seen += std::to_string(touch.finger) + "BMSEC"[touch.phase];
        return seen + (Pointer::WentDown() ? "d" : "") + (Pointer::IsDown() ? "h" : "") + (Pointer::WentUp() ? "u" : "");
    }
};

TEST_F(InputTest, AQuickTapIsSpreadOverTwoFrames) {
    Touches::Down(5, {10, 10});
    Touches::Move(5, {11, 10});
    Touches::Up(5, {12, 10});
    Touches::Down(5, {50, 50});
    EXPECT_EQ(Frame(), "5Bdh");
    // The release waits for a second frame, and the moves before it are folded into its place. The
    // next press of the same finger waits for a third.
    EXPECT_EQ(Frame(), "5Eu");
    EXPECT_EQ(Pointer::Place(), Vec2(12, 10));
    EXPECT_EQ(Frame(), "5Bdh") << "and the next tap follows";
    EXPECT_EQ(Frame(), "5Sh");
}

TEST_F(InputTest, ThePointerStaysWithItsFinger) {
    Touches::Down(1, {});
    EXPECT_EQ(Frame(), "1Bdh");
    Touches::Down(2, {300, 0});
    EXPECT_EQ(Frame(), "1S2Bh");
    Touches::Up(1, {});
    // Finger 2 is still down but does not inherit the pointer. A new one is chosen only when a
    // finger comes down while no other is.
    EXPECT_EQ(Frame(), "1E2Su");
    Touches::Move(2, {400, 0});
    EXPECT_EQ(Frame(), "2M") << "the second finger is not the pointer";
    Touches::Down(1, {});
    EXPECT_EQ(Frame(), "2S1B") << "nor is one that comes while it is down";
    Touches::Up(1, {});
    Touches::Up(2, {});
    EXPECT_EQ(Frame(), "2E1E");
    Touches::Down(3, {});
    EXPECT_EQ(Frame(), "3Bdh");
}

TEST_F(InputTest, OneOfTwoFingersThatComeTogetherIsThePointer) {
    Touches::Down(1, {10, 0});
    Touches::Down(2, {20, 0});
    EXPECT_EQ(Frame(), "1B2Bdh");
    EXPECT_EQ(Pointer::Place(), Vec2(10, 0));
}

TEST_F(InputTest, AFingerThatFollowsAnotherInTheSameFrameIsThePointer) {
    Touches::Down(1, {10, 0});
    EXPECT_EQ(Frame(), "1Bdh");
    Touches::Up(1, {10, 0});
    Touches::Down(2, {20, 0});
    Touches::Up(2, {20, 0});
    // Finger 2 came after the release, so it is held back a frame; otherwise the pointer would go
    // up and down in one.
    EXPECT_EQ(Frame(), "1Eu");
    EXPECT_EQ(Frame(), "2Bdh");
    EXPECT_EQ(Pointer::Place(), Vec2(20, 0));
    EXPECT_EQ(Frame(), "2Eu");
}

TEST_F(InputTest, APressInTheFrameThatLosesTheFocusDoesNotStick) {
    Touches::Down(3, {});
    Touches::CancelAll();
    // The press is still shown for one frame before the cancel, so that each down is followed by
    // its up.
    EXPECT_EQ(Frame(), "3Bdh");
    EXPECT_EQ(Frame(), "3Cu");
    EXPECT_EQ(Frame(), "");
}

TEST_F(InputTest, TheMouseIsNoFinger) {
    Touches::Move(Touches::Mouse, {7, 8});
    EXPECT_EQ(Frame(), "");
    EXPECT_EQ(Pointer::Place(), Vec2(7, 8));
    Touches::Down(Touches::Mouse, {7, 8});
    // The mouse drives the pointer but never appears among the touches, so no finger is listed.
    EXPECT_EQ(Frame(), "dh");
    Touches::CancelAll();
    EXPECT_EQ(Frame(), "u") << "losing the focus releases it";
    EXPECT_EQ(Frame(), "");
}

}  // namespace orbitfall
