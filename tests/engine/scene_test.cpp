#include "tests/engine/world.h"

#include "engine/scene/signal.h"
#include "engine/scene/templates.h"

namespace orbitfall {

using SceneTest = World;

namespace {

std::string told;

struct Teller : Component {
    void Created() override { Tell("created"); }
    void Shown() override { Tell("shown"); }
    void Started() override { Tell("started"); }
    void Frame() override { Tell("frame"); }
    void Hidden() override { Tell("hidden"); }
    void Removed() override { Tell("removed"); }
    void Tell(const char* what) { told += node.name + "." + what + " "; }
};

std::string Told() { return std::exchange(told, {}); }

}  // namespace

TEST_F(SceneTest, ALifeRunsInOrder) {
    Told();
    Node& outer = root.Make([](Node& node) {
        node.name = "a";
        node.Add<Teller>();
        node.AddChild("b").Add<Teller>();
        Node& sleeper = node.AddChild("c");
        sleeper.Add<Teller>();
        sleeper.Hide();
        EXPECT_EQ(Told(), "") << "nothing may run while the builder does";
    });
    EXPECT_EQ(Told(), "a.created b.created a.shown b.shown ");
    Run();
    EXPECT_EQ(Told(), "a.started b.started a.frame b.frame ");
    outer.Hide();
    EXPECT_EQ(Told(), "a.hidden b.hidden ");
    Run();
    outer.Child(1).Show();
    EXPECT_EQ(Told(), "") << "shown under a hidden parent";
    outer.Show();
    Run();
    EXPECT_EQ(Told(), "c.created a.shown b.shown c.shown c.started a.frame b.frame c.frame ");
    outer.Child(0).Get<Teller>()->Enable(false);
    outer.Destroy();
    EXPECT_EQ(Told(), "b.hidden a.hidden c.hidden a.removed b.removed c.removed ");
}

// Whatever a handler does to its own node, the frame goes on.
TEST_F(SceneTest, AnythingMayEndInsideItsOwnHandler) {
    enum Deed { HideIt, DestroyIt, DestroyParent, DestroyAllAround, RetireIt, Rebuild };
    struct Actor : Component {
        Deed deed{};
        int when = 0;
        void Act(int now) {
            if (now != when) return;
            switch (deed) {
                case HideIt: return node.Hide();
                case DestroyIt: return node.Destroy();
                case DestroyParent: return node.Parent()->Destroy();
                case DestroyAllAround:
                    for (const Ref<Node>& child : node.Parent()->Children()) child->Destroy();
                    return;
                case RetireIt: return node.Retire();
                case Rebuild:
                    node.Parent()->AddChild().Add<Actor>();
                    return node.Destroy();
            }
        }
        void Created() override { Act(0); }
        void Shown() override { Act(1); }
        void Started() override { Act(2); }
        void Step() override { Act(3); }
        void Frame() override { Act(4); }
        void Motion() override { Act(5); }
        void Late() override { Act(6); }
        void Hidden() override { Act(7); }
        void Called() { Act(8); }
        Routine Steps() {
            Act(9);
            co_await NextFrame();
            Act(10);
        }
    };
    for (int deed = HideIt; deed <= Rebuild; ++deed)
        for (int when = 0; when <= 10; ++when) {
            SCOPED_TRACE(testing::Message() << "deed " << deed << " at " << when);
            Node& place = root.AddChild();
            place.Hide();
            Ref<Node> before = place.AddChild(), self = place.AddChild(), after = place.AddChild();
            for (Ref<Node> n : {before, self, after}) n->Add<Actor>().when = -1;
            Actor& actor = *self->Get<Actor>();
            actor.deed = Deed(deed), actor.when = when;
            Ref<Node> kept = place;
            place.Show();
            if (self && when == 8) actor.After(0, &Actor::Called);
            if (self && when >= 9) actor.Start(actor.Steps());
            Run(3);
            if (self && when == 7) self->Hide();
            Run(3);
            EXPECT_FALSE(self && self->IsActive());
            if (kept) kept->Destroy();
            Run();
        }
}

TEST_F(SceneTest, HandlesReadAsNoneAfterTheEnd) {
    Node& node = root.AddChild();
    Ref<Node> ref = node;
    Live<Node> live = node;
    Ref<Teller> part = node.AddChild().Add<Teller>();
    Live<Teller> livePart = part;
    node.Retire();
    EXPECT_TRUE(ref && part);
    EXPECT_FALSE(live || livePart) << "it went back to the pool";
    node.Show();
    EXPECT_FALSE(live) << "it came back as somebody else";
    EXPECT_TRUE(Live<Node>(ref));
    node.Destroy();
    EXPECT_FALSE(ref || part);
    EXPECT_EQ(root.ChildCount(), 0);
}

TEST_F(SceneTest, PlacesFollowTheTree) {
    Node& parent = root.AddChild("parent", {1, 2, 3});
    parent.SetLocalAngle(90);
    parent.SetLocalScale({2, 1});
    Node& child = parent.AddChild("child", {1, 1, 1});
    EXPECT_TRUE(IsSamePoint(child.Position(), {0, 4, 4}));
    parent.SetLocalPosition(Vec2{0, 0});
    EXPECT_TRUE(IsSamePoint(child.Position(), {-1, 2, 4})) << "the parent moved after the child's place was read";
    Node& other = root.AddChild("other", {5, 5});
    other.SetLocalScale(0.5f);
    child.MoveUnder(other);
    EXPECT_TRUE(IsSamePoint(child.Position(), {-1, 2, 4}));
    EXPECT_FLOAT_EQ(child.Angle(), 90);
    EXPECT_FLOAT_EQ(child.Scale().x, 2);
    child.SetPosition(Vec2{7, 7});
    EXPECT_TRUE(IsSamePoint(child.LocalPosition(), {4, 4, 4}));
    child.PutUnder(parent, {1, 0});
    EXPECT_TRUE(IsSamePoint(child.Position(), {0, 2, 3}));
}

TEST_F(SceneTest, PassesAreJoinedByLatecomersInTheNextFrame) {
    struct Parent : Component {
        int born = 0;
        void Frame() override {
            if (born++ < 3) node.AddChild("child").Add<Teller>();
        }
    };
    Told();
    root.AddChild().Add<Parent>();
    Run();
    EXPECT_EQ(Told(), "child.created child.shown ");
    Run();
    EXPECT_EQ(Told(), "child.started child.created child.shown child.frame ");
}

TEST_F(SceneTest, ScenesChangeAtTheEndOfTheFrame) {
    Scenes::Register(7, "First", [](Node& scene) { scene.AddChild("thing"); });
    Scenes::Register(8, "Second", [](Node& scene) { scene.AddChild("other").Add<Teller>(); });
    Scenes::Load(7);
    Run();
    Ref<Node> thing = Scenes::Root().Find("thing");
    Ref<Node> keeper = Scenes::Kept().AddChild("keeper");
    Scenes::Load(8);
    EXPECT_TRUE(thing);
    Told();
    Run();
    EXPECT_FALSE(thing);
    EXPECT_TRUE(keeper && keeper->IsActive());
    EXPECT_EQ(Scenes::Name(), "Second");
    EXPECT_EQ(Told(), "other.created other.shown ");
}

TEST_F(SceneTest, TemplatesCanBeReadAndCopied) {
    Templates::Add("Test/Row", [](Node& row) { row.AddChild("label").Add<Teller>(); });
    Templates::Add("Test/Numbered", Builder([](Node& node, int number) { node.tag = number; }, 12));
    Told();
    const Node* look = Templates::Look("Test/Row");
    ASSERT_TRUE(look && look->GetBelow<Teller>());
    EXPECT_EQ(Templates::Look("Test/Numbered")->tag, 12);
    EXPECT_EQ(Templates::Make("Test/None", root), nullptr);
    EXPECT_EQ(Told(), "") << "looking runs no handler";
    Node* row = Templates::Make("Test/Row", root, {1, 2});
    Node& copy = row->Copy();
    EXPECT_NE(copy.GetBelow<Teller>(), row->GetBelow<Teller>());
    EXPECT_EQ(copy.Index(), 1);
    EXPECT_EQ(Templates::PathsIn("Test/"), (std::vector<std::string>{"Test/Numbered", "Test/Row"}));
}

TEST_F(SceneTest, SignalsReachLivingOwnersOnly) {
    struct Listener : Component {
        std::string heard;
        Signal<int>* source = nullptr;
        void Hear(int n) { heard += std::to_string(n); }
        void HearNothing() { heard += "."; }
        void HearBound(std::string, int) {}
        void HearNumber(int n) { heard += "#" + std::to_string(n); }
        void ClearAll(int) { source->Clear(), heard += "x"; }
    };
    Signal<int> signal;
    Listener& a = root.AddChild().Add<Listener>();
    Listener& b = root.AddChild().Add<Listener>();
    signal.Add(a, &Listener::Hear);
    signal.Add(b, &Listener::Hear);
    signal.Add(a, &Listener::HearNothing);
    auto shared = std::make_shared<int>(0);
    signal.Add(a, [shared](int n) { *shared += n; });
    b.node.Destroy();
    signal(5);
    EXPECT_EQ(a.heard, "5.");
    EXPECT_EQ(*shared, 5);
    Signal<> press;
    press.Add(a, &Listener::HearNumber, 3);
    press();
    EXPECT_EQ(a.heard, "5.#3");
    a.source = &signal;
    signal.Set(a, &Listener::ClearAll);
    signal.Add(a, &Listener::Hear);
    signal(1);
    EXPECT_EQ(a.heard, "5.#3x") << "cleared during its own call";
    EXPECT_EQ(shared.use_count(), 1);
}

}  // namespace orbitfall
