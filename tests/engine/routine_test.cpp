#include "tests/engine/world.h"

namespace orbitfall {

using RoutineTest = World;

namespace {

struct Diarist : Component {
    std::string diary;
    Running running;
    Ref<Diarist> friendOfMine;

    void Write(const char* entry) { diary += entry; }
    void Called() { Write("c"); }

    Routine Count(int n, float pause) {
        for (int i = 0; i < n; ++i) {
            diary += std::to_string(i);
            co_await Seconds(pause);
        }
        Write("!");
    }
    Routine Nested() {
        Write("(");
        co_await Count(2, 0);
        Write(")");
    }
    Answer<std::string> Ask(std::string question) {
        co_await NextFrame();
        co_return question + "?";
    }
    Routine Talk() {
        std::string answer = co_await Ask("why so long a question that it needs memory of its own");
        diary = answer;
        if (co_await Ask("b") == "b?") Write("+");
    }
    Routine VisitFriend() {
        Write("[");
        co_await friendOfMine->Count(5, 0.1f);
        Write("]");
    }
    Routine ReplaceItself(int left) {
        diary += std::to_string(left);
        co_await NextFrame();
        running.Stop();
        if (left) running = Start(ReplaceItself(left - 1));
        Write(".");
        co_await NextFrame();
        Write("never");
    }
    Routine Deep(int depth) {
        if (depth) co_await Deep(depth - 1);
        else co_await NextFrame();
    }
    Routine ManyDeep() {
        co_await Deep(20000);
        for (int i = 0; i < 100000; ++i) co_await Nothing();
        Write("done");
    }
    Routine Nothing() { co_return; }
    Routine Moments() {
        co_await NextStep();
        Write("s");
        co_await EndOfFrame();
        Write("e");
        co_await NextFrame();
        Write("f");
        co_await RealSeconds(0.1f);
        Write("r");
        bool isDone = false;
        co_await Until([&] { return std::exchange(isDone, true); });
        Write("u");
    }
};

}  // namespace

TEST_F(RoutineTest, TheFirstStretchRunsAtOnceAndWaitsLastAtLeastAFrame) {
    Diarist& d = root.AddChild().Add<Diarist>();
    d.running = d.Start(d.Count(3, 0));
    EXPECT_EQ(d.diary, "0");
    Run();
    EXPECT_EQ(d.diary, "01");
    Run(2);
    EXPECT_EQ(d.diary, "012!");
    EXPECT_FALSE(d.running.IsOn());
    d.diary.clear();
    d.Start(d.Count(9, 0.1f));
    RunFor(0.3f);
    EXPECT_EQ(d.diary, "0123") << "0.1 s are six frames";
}

TEST_F(RoutineTest, AwaitedRoutinesAndAnswers) {
    Diarist& d = root.AddChild().Add<Diarist>();
    d.Start(d.Nested());
    Run(5);
    EXPECT_EQ(d.diary, "(01!)");
    d.Start(d.Talk());
    Run(5);
    EXPECT_EQ(d.diary, "why so long a question that it needs memory of its own?+");
    d.diary.clear();
    d.Start(d.ManyDeep());
    Run(3);
    EXPECT_EQ(d.diary, "done");
}

TEST_F(RoutineTest, EndsWithItsHostAndGoesOnWithoutAFriend) {
    Diarist& d = root.AddChild().Add<Diarist>();
    Diarist& other = root.AddChild().Add<Diarist>();
    d.friendOfMine = other;
    d.Start(d.VisitFriend());
    d.running = other.Start(d.Count(100, 0));
    Run(2);
    other.node.Destroy();
    Run(10);
    EXPECT_EQ(d.diary, "[012]") << "the friend went, the visit is over; the count went with its host";
    EXPECT_FALSE(d.running.IsOn());

    d.diary.clear();
    d.running = d.Start(d.Count(100, 0));
    d.Enable(false);
    Run();
    EXPECT_EQ(d.diary, "01") << "switching the component off does not end it";
    d.node.Hide();
    d.node.Show();
    Run(3);
    EXPECT_EQ(d.diary, "01");
    d.node.Hide();
    EXPECT_FALSE(d.Start(d.Count(3, 0)).IsOn()) << "nothing starts on a hidden node";
}

TEST_F(RoutineTest, MayStopAndReplaceItself) {
    Diarist& d = root.AddChild().Add<Diarist>();
    d.running = d.Start(d.ReplaceItself(3));
    Run(10);
    EXPECT_EQ(d.diary, "32.1.0..");
}

TEST_F(RoutineTest, MomentsAndRealTimeWhileGameTimeStandsStill) {
    Diarist& d = root.AddChild().Add<Diarist>();
    d.Start(d.Moments());
    Time::SetScale(0);
    Run(30);
    EXPECT_EQ(d.diary, "");
    Time::SetScale(1);
    Run(2);
    EXPECT_EQ(d.diary, "se");
    Time::SetScale(0);
    Run(30);
    EXPECT_EQ(d.diary, "sefru");
}

TEST_F(RoutineTest, DelayedCalls) {
    Diarist& d = root.AddChild().Add<Diarist>();
    d.After(0.1f, &Diarist::Called);
    EXPECT_TRUE(d.IsPending(&Diarist::Called));
    d.node.Hide();
    Run(5);
    EXPECT_EQ(d.diary, "");
    Run();
    EXPECT_EQ(d.diary, "c") << "they survive hiding";
    EXPECT_FALSE(d.IsPending(&Diarist::Called));

    d.Repeat(0, 0.5f, &Diarist::Called);
    RunFor(1.1f);
    EXPECT_EQ(d.diary, "cccc");
    d.Cancel(&Diarist::Called);
    RunFor(1);
    EXPECT_EQ(d.diary, "cccc");

    d.After(0.1f, &Diarist::Called);
    d.node.Retire();
    RunFor(1);
    EXPECT_EQ(d.diary, "cccc") << "but not the return to the pool";

    Ref<Node> node = d.node;
    d.node.DestroyAfter(0.5f);
    RunFor(0.4f);
    EXPECT_TRUE(node);
    RunFor(0.2f);
    EXPECT_FALSE(node);
}

}  // namespace orbitfall
