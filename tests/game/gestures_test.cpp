#include "game/framework/gestures_manager.h"

#include <algorithm>

#include "game/framework/base/events.h"
#include "game/ui/make.h"
#include "game/ui/widgets/marks.h"
#include "tests/engine/world.h"

namespace orbitfall {

namespace {
struct GestureListener : Component {
    std::string heard;
    void Created() override {
        Listen<EventID::OnTouchDown>(*this, &GestureListener::Down);
        Listen<EventID::OnTouchMove>(*this, &GestureListener::Move);
        Listen<EventID::OnTouchUp>(*this, &GestureListener::Up);
        Listen<EventID::OnHold>(*this, &GestureListener::Hold);
        Listen<EventID::OnEscape>(*this, &GestureListener::Escape);
    }
    void Down(Vec3) { heard += "d"; }
    void Move(Vec3) { heard += "m"; }
    void Up(Vec3) { heard += "u"; }
    void Hold(IntAndFloat hold) { heard += hold.intVal ? "2" : ""; }
    void Escape() { heard += "e"; }
    void Click() { heard += "C"; }
    void Click2() { heard += "D"; }
    std::string Heard() { return std::exchange(heard, {}); }
};
}  // namespace

class GesturesTest : public World {
protected:
    GesturesTest() {
        Camera& camera = root.AddChild({}, {0, 0, -100}).Add<Camera>();
        GesturesManager& gestures = root.Add<GesturesManager>();
        gestures.camera = gestures.cameraPlayer = camera;
        listener = root.Add<GestureListener>();
        Node& board = Holder(root);
        single = Button(board, "white", {-3, 0}, {2, 2}, &GestureListener::Click);
        multiple = Button(board, "white", {3, 0}, {2, 2}, &GestureListener::Click2);
        multiple->touchType = TouchType::Multiple;
    }
    static Vec2 At(float x, float y) { return {540 + x * 100, 960 - y * 100}; }
    std::string Frame() {
        Run();
        return listener->Heard();
    }
    Ref<GestureListener> listener;
    Ref<ButtonEvents> single, multiple;
};

TEST_F(GesturesTest, AFingerOnTheFieldSteers) {
    Touches::Down(1, At(0, -5));
    EXPECT_EQ(Frame(), "d");
    EXPECT_EQ(Frame(), "m");
    Touches::Down(2, At(0, 5));
    EXPECT_EQ(Frame(), "m2");
    EXPECT_EQ(Frame(), "m2") << "as long as the second finger stays";
    Touches::Up(2, At(0, 5));
    Frame();
    EXPECT_EQ(Frame(), "m");
    Touches::Up(1, At(0, -5));
    EXPECT_EQ(Frame(), "u");
    EXPECT_EQ(Frame(), "");
    Keys::Press(Keys::Back);
    EXPECT_EQ(Frame(), "e");
}

TEST_F(GesturesTest, TheMouseSteersAndPressesToo) {
    Touches::Down(Touches::Mouse, At(0, -5));
    EXPECT_EQ(Frame(), "d");
    Touches::Up(Touches::Mouse, At(0, -5));
    EXPECT_EQ(Frame(), "u");
    Touches::Down(Touches::Mouse, At(3, 0));
    Frame();
    Touches::Up(Touches::Mouse, At(3, 0));
    EXPECT_EQ(Frame(), "D");
}

TEST_F(GesturesTest, PressesThatCountAndThoseThatDoNot) {
    const auto drag = [&](Vec2 from, Vec2 to, Vec2 up) {
        Touches::Down(1, from);
        Frame();
        Touches::Move(1, to);
        Frame();
        Touches::Move(1, up);
        Frame();
        Touches::Up(1, up);
        Run(3);
        std::string heard = listener->Heard();
        std::erase_if(heard, [](char c) { return c != 'C' && c != 'D'; });
        return heard;
    };
    EXPECT_EQ(drag(At(-3, 0), At(-3, 0), At(-3, 0)), "C");
    EXPECT_EQ(drag(At(-3, 0), At(-2.2f, 0), At(-2.2f, 0)), "C") << "moved on the button";
    EXPECT_EQ(drag(At(-3, 0), At(0, 0), At(-3, 0)), "") << "slid off and came back";
    single->btnStatic = false;
    EXPECT_EQ(drag(At(-3, 0), At(-2.6f, 0), At(-3, 0)), "") << "in a list, a moving finger scrolls";
    EXPECT_FLOAT_EQ(single->node.LocalScale().x, 1);
}

TEST_F(GesturesTest, TheSecondHalfOfADoubleTapIsNotForWhatComesNext) {
    const auto taps = [&](int framesBetween) {
        for (int i = 0; i < 2; ++i) {
            Touches::Down(1, At(-3, 0));
            Run(2);
            Touches::Up(1, At(-3, 0));
            Run(framesBetween);
        }
        return listener->Heard();
    };
    EXPECT_EQ(taps(4), "CC");
    ShowVideo(single->node, false);
    single->eventClick.Add(*single, [this] { ShowVideo(single->node); });
    EXPECT_EQ(taps(4), "C");
    Run(30);
    EXPECT_EQ(taps(30), "CC") << "whoever takes his time means it";
}

TEST_F(GesturesTest, AFingerOnAButtonThatHidesItselfSteersNothing) {
    for (const Ref<ButtonEvents>& button : {single, multiple}) {
        const Vec2 place = At(button->node.Position().x, 0);
        button->eventClick.Add(*button, [&] { button->node.Hide(); });
        Touches::Down(1, place);
        Run(2);
        Touches::Up(1, place);
        Run(3);
        EXPECT_EQ(listener->Heard(), button == single ? "C" : "D");
    }
}

TEST_F(GesturesTest, TwoFingersHoldTwoButtonsButNeverOneTogether) {
    Touches::Down(1, At(0, -5));
    Frame();
    Touches::Down(2, At(3, 0));
    Touches::Down(3, At(3.2f, 0));
    Run(2);
    Touches::Up(2, At(3, 0));
    Touches::Up(3, At(3.2f, 0));
    Run(2);
    const std::string heard = listener->Heard();
    EXPECT_EQ(std::count(heard.begin(), heard.end(), 'D'), 1);
}

TEST_F(GesturesTest, NothingIsPressedThroughAPopupOrStaysPressed) {
    Node& popup = root.AddChild({}, {0, 0, -25});
    Cover(popup, Ink, 0);
    Touches::Down(1, At(-3, 0));
    Run(2);
    Touches::Up(1, At(-3, 0));
    Run(2);
    EXPECT_EQ(listener->Heard(), "");
    popup.Destroy();
    Touches::Down(1, At(-3, 0));
    Run(2);
    EXPECT_LT(single->node.LocalScale().x, 1);
    Touches::CancelAll();
    Run(2);
    EXPECT_EQ(listener->Heard(), "") << "somebody called: that is no click";
    EXPECT_FLOAT_EQ(single->node.LocalScale().x, 1);
    Touches::Down(1, At(-3, 0));
    Run(2);
    single->node.Hide();
    Run();
    single->node.Show();
    EXPECT_FLOAT_EQ(single->node.LocalScale().x, 1);
}

}  // namespace orbitfall
