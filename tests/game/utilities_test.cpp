#include <unistd.h>

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "engine/draw/label.h"
#include "engine/draw/sprite.h"
#include "engine/time/random.h"
#include "game/framework/base/crypto_script.h"
#include "game/framework/base/json_parse.h"
#include "game/framework/base/triangulator.h"
#include "game/framework/get_pos_plugin.h"
#include "game/framework/my_lib.h"
#include "game/framework/my_physics_2d.h"
#include "game/framework/player_preferences.h"
#include "game/waves/path.h"
#include "game/waves/path_manager.h"
#include "tests/engine/world.h"

namespace orbitfall {

struct PreferencesTest : World {
    PreferencesTest() {
        std::filesystem::remove_all(folder);
        Store::Open(folder);
    }
    ~PreferencesTest() override {
        Store::Close();
        Store::Open("");
        std::filesystem::remove_all(folder);
    }
    static std::string FileText() {
        std::ifstream file(PlayerPreferences::Path());
        return {std::istreambuf_iterator<char>(file), {}};
    }
    static void Write(const std::string& text) { std::ofstream(PlayerPreferences::Path(), std::ios::trunc) << text; }
    const std::string folder = testing::TempDir() + "orbitfall_preferences" + std::to_string(getpid());
};

// Enciphered by another program.
TEST_F(PreferencesTest, CipherIsTheOneOfEarlierFiles) {
    std::string plain;
    EXPECT_TRUE(CryptoScript::Decrypt(
        "AAECAwQFBgcICQoLDA0ODxAREhMUFRYXGBkaGxwdHh9kZWZnaGlqa2xtbm9wcXJzdHV2d3h5ent8fX5/gIGCg8D9h2eMF76I//Y9HPKPV2uGrY/l"
        "b36bXHKoVjYZOOMr1BV+AkobBoEWfqXJRwo1epBOLM/QHeP5BW6xniXHobs=",
        "qx.lum", plain));
    EXPECT_EQ(plain, R"({"level":7,"name":"a text of more than one block"})");
}

TEST_F(PreferencesTest, FileIsEncipheredAnewEachTime) {
    PlayerPreferences::DeleteAll();
    const std::string empty = FileText();
    EXPECT_EQ(empty.size(), 128u);
    PlayerPreferences::SaveToDisk();
    EXPECT_NE(FileText(), empty);
    std::string plain;
    EXPECT_TRUE(PlayerPreferences::Decrypt(FileText(), plain));
    EXPECT_EQ(plain, "{}");
    plain.clear();
    EXPECT_FALSE(CryptoScript::Decrypt(empty, "another", plain) && plain == "{}");  // by chance the padding may look right

    for (size_t length : {0, 1, 31, 32, 33, 5000}) {
        const std::string text(length, 'x');
        EXPECT_TRUE(CryptoScript::Decrypt(CryptoScript::Encrypt(text, "p"), "p", plain));
        EXPECT_EQ(plain, text);
    }
}

TEST_F(PreferencesTest, DictionaryIsSavedWithTheFocusAndReadAtTheStart) {
    PlayerPreferences& preferences = root.Add<PlayerPreferences>();
    PlayerPreferences::SetValue<std::string>("name", "Độ \"7\"");
    PlayerPreferences::SetValue("level", 7);
    PlayerPreferences::SetValue("share", 0.5f);
    PlayerPreferences::SetValue("on", true);
    preferences.Focus(false);
    PlayerPreferences::SetValue("level", 8);
    PlayerPreferences::LoadFromDisk();
    EXPECT_EQ(PlayerPreferences::GetValue<std::string>("name"), "Độ \"7\"");
    EXPECT_EQ(PlayerPreferences::GetValue("level", 0), 7);
    EXPECT_EQ(PlayerPreferences::GetValue("share", 0.f), 0.5f);
    EXPECT_TRUE(PlayerPreferences::GetValue("on", false));
    EXPECT_EQ(PlayerPreferences::GetValue("name", 3), 3);
    EXPECT_EQ(PlayerPreferences::GetValue("absent", 4), 4);
}

TEST_F(PreferencesTest, DamagedFileChangesNothing) {
    PlayerPreferences::SetInt("Gems", 70);
    PlayerPreferences::SetValue("level", 7);
    PlayerPreferences::SaveToDisk();
    const std::string good = FileText();
    std::string turned = good;
    std::swap(turned[100], turned[101]);
    turned[110] = turned[110] == 'A' ? 'B' : 'A';
    std::vector<std::string> damaged{good.substr(0, 60),
                                     good.substr(0, good.size() - 3),
                                     turned,
                                     "=",
                                     "====",
                                     std::string(128, '='),
                                     std::string(200, '\0'),
                                     "no Base64 at all!",
                                     PlayerPreferences::Encrypt("[1, 2"),
                                     PlayerPreferences::Encrypt("[1, 2]")};
    for (const std::string& text : damaged) {
        Write(text);
        PlayerPreferences::LoadFromDisk();
        EXPECT_EQ(PlayerPreferences::GetValue("level", 0), 7) << text;
        EXPECT_EQ(PlayerPreferences::GetInt("Gems", 0), 70);
    }
    PlayerPreferences::SaveToDisk();
    PlayerPreferences::LoadFromDisk();
    EXPECT_EQ(PlayerPreferences::GetValue("level", 0), 7);
    PlayerPreferences::DeleteAll();
    EXPECT_FALSE(Store::Has("Gems"));
    EXPECT_EQ(PlayerPreferences::GetRawData(), "{}");
}

struct JsonScore {
    int stage = 3;
    std::string name;
    void Fields(JsonFields& f) { f("stage", stage)("name", name); }
};
struct JsonRecord {
    bool isOpen = true;
    double share = 0.25;
    int64_t ticks = 0;
    std::vector<JsonScore> scores;
    std::map<std::string, int> cards;
    void Fields(JsonFields& f) { f("isOpen", isOpen)("share", share)("ticks", ticks)("scores", scores)("cards", cards); }
};

TEST(JsonParseTest, RecordsKeepTheirOrderAndWhatTheTextLacks) {
    JsonRecord record;
    record.ticks = 639'033'000'000'000'000;
    record.scores.resize(2);
    record.scores[1].name = "Ada";
    record.cards = {{"b", 1}, {"a", 2}};
    const std::string text = JsonParse::ToJson(record);
    EXPECT_EQ(text, R"({"isOpen":true,"share":0.25,"ticks":639033000000000000,"scores":[{"stage":3,"name":null},{"stage":3,"name":"Ada"}],)"
                    R"("cards":{"a":2,"b":1}})");
    JsonRecord read;
    EXPECT_TRUE(JsonParse::FromJson(text, read));
    EXPECT_EQ(JsonParse::ToJson(read), text);

    EXPECT_TRUE(JsonParse::FromJson(R"({"isOpen":1,"share":2,"ticks":"x","scores":[{"name":"Bo"}, 5],"cards":null,"more":[]})", read));
    EXPECT_TRUE(read.isOpen);
    EXPECT_EQ(read.share, 2);
    EXPECT_EQ(read.ticks, record.ticks);
    ASSERT_EQ(read.scores.size(), 2u);
    EXPECT_EQ(read.scores[0].stage, 3);
    EXPECT_EQ(read.scores[0].name, "Bo");
    EXPECT_EQ(read.cards.size(), 2u);
    JsonScore score;
    EXPECT_TRUE(JsonParse::FromJson(R"({"stage":99999999999})", score));
    EXPECT_EQ(score.stage, 3);
    EXPECT_FALSE(JsonParse::FromJson("{\"stage\":4", score));
}

using UtilitiesTest = World;

TEST_F(UtilitiesTest, WholeTreesAreRaisedAndFaded) {
    Sprite& first = root.AddChild().Add<Sprite>();
    Sprite& second = first.node.AddChild().AddChild().Add<Sprite>();
    Label& label = first.node.AddChild().Add<Label>("7");
    first.order = 2;
    for (int layer : {4, 4, 0, 1}) {
        MyLib::SetLayer(first.node, layer);
        EXPECT_EQ(first.order, 2 + layer);
        EXPECT_EQ(second.order, layer);
    }
    MyLib::FadeOpacity(first.node, 0.3f);
    EXPECT_EQ(second.look.tint.a, 0.3f);
    EXPECT_EQ(label.look.tint.a, 0.3f);
}

TEST_F(UtilitiesTest, ThingsTurnFollowAndAreUsedAgain) {
    Node& beam = root.AddChild();
    EXPECT_FLOAT_EQ(MyLib::LookAt(beam, {0, -3}, 10), -80);
    MyLib::ConnectGameObject(beam, {1, 1}, {1, 5}, 0, true, true);
    EXPECT_EQ(Vec2(beam.Position()), Vec2(1, 3));
    EXPECT_FLOAT_EQ(beam.Angle(), 90);
    EXPECT_EQ(beam.LocalScale(), Vec2(4, 1));
    EXPECT_EQ(MyLib::GetOutSide({0, 0, 0}, {3, 4, 0}, 5), Vec3(6, 8, 0));
    EXPECT_EQ(MyLib::Combination(2, 4), 6);

    Node& source = root.MakeHidden([](Node& node) { node.name = "spark"; });
    std::vector<Ref<Node>> list;
    Node& pulled = MyLib::PullingObject(list, source, 1);
    EXPECT_TRUE(pulled.IsActive());
    EXPECT_NE(&MyLib::PullingObject(list, source, 1), &pulled);
    EXPECT_EQ(list.size(), 1u);
    pulled.Hide();
    EXPECT_EQ(&MyLib::PullingObject(list, source, 1), &pulled);

    struct Follower : Component {
        Ref<Node> target;
        bool isThere = false;
        void Started() override { Start(Follow()); }
        Routine Follow() {
            co_await MyLib::MoveFolow(node, *target, 6, false);
            isThere = true;
        }
    };
    Follower& follower = root.AddChild().Add<Follower>();
    follower.target = root.AddChild({}, {2, 0});
    Run(10);
    EXPECT_NEAR(follower.node.Position().x, 1, 0.11f);
    follower.target->SetPosition(Vec2{1, 1});
    Run(12);
    EXPECT_TRUE(follower.isThere);
}

TEST_F(UtilitiesTest, FieldGeometry) {
    bool found = true;
    EXPECT_EQ(MyPhysics2D::GetIntersectionPointCoordinates({0, 0}, {1, 0}, {0, 1}, {1, 1}, found), Vec2(0, 0));
    EXPECT_FALSE(found);
    EXPECT_EQ(MyPhysics2D::GetIntersectionPointCoordinates({0, 0}, {1, 0}, {3, -2}, {3, 5}, found), Vec2(3, 0));
    EXPECT_TRUE(found);
    EXPECT_FALSE(MyPhysics2D::IsInRange({0, 0}, {0, 1}, 3));
    EXPECT_TRUE(MyPhysics2D::IsInRange({0, 0}, {1, 0}, 3));

    const std::vector<Vec3> sides{{0, 0, 0}, {5.4f, 0, 0}, {-5.4f, 0, 0}, {5.4f, 0, 0}};
    EXPECT_EQ(MyPhysics2D::GetReflexPoints({0, 0, 0}, 0, 3, 9.6f), sides);
    const auto upright = MyPhysics2D::GetReflexPoints({0, 0, 1}, 90, 2, 9.6f);
    EXPECT_EQ(upright[0], Vec3(0, 0, 90));
    EXPECT_NEAR(upright[1].y, 9.6f, 1e-4f);
    EXPECT_NEAR(upright[2].y, -9.6f, 1e-4f);
    const auto slanted = MyPhysics2D::GetReflexPoints({0, 0, 0}, 45, 2, 9.6f);
    EXPECT_NEAR(slanted[2].x, 1.2f, 1e-4f);
    EXPECT_NEAR(slanted[2].y, 9.6f, 1e-4f);

    Random::Seed(5);
    int above = 0;
    for (int i = 0; i < 500; ++i) {
        const Vec2 on = MyPhysics2D::GetEllipseRandomizeVector({1, 2}, 2, false, 0, 0) - Vec2{1, 2};
        EXPECT_NEAR(Length(on), 2, 1e-4f);
        above += on.y > 0;
        EXPECT_LE(Length(MyPhysics2D::GetEllipseRandomizeVector({0, 0}, 2, true, 0, 0)), 2.0001f);
        const Vec2 high = MyPhysics2D::GetEllipseRandomizeVector({0, 0}, 2, 0, 1);
        EXPECT_NEAR(Length(high), 2, 1e-4f);
        EXPECT_GE(high.y, 1);
    }
    EXPECT_NEAR(above, 300, 40);
    EXPECT_EQ(MyPhysics2D::GetEllipseRandomizeVector({1, 1}, 2, 0, 2), Vec2(1, 3));
}

TEST_F(UtilitiesTest, PlaneGeometry) {
    using G = GetPosPlugin;
    EXPECT_EQ(G::GetPosIntersect({{0, 0}, {1, 0}}, {{2, 0}, {2, 1}}), Vec2(2, 0));
    EXPECT_EQ(G::GetPosIntersect({{0, 0}, {1, 0}}, {{0, 1}, {1, 1}}), G::pNull);
    EXPECT_TRUE(G::IsIntersect({{0, 0}, {2, 0}}, {{1, -1}, {1, 1}}));
    EXPECT_FALSE(G::IsIntersect({{0, 0}, {2, 0}}, {{3, -1}, {3, 1}}));
    EXPECT_EQ(G::DirectLeftRight({0, 0}, {1, 0}, {1, 1}), 1);
    EXPECT_EQ(G::DirectLeftRight({0, 0}, {1, 0}, {1, -1}), -1);
    EXPECT_EQ(G::DirectLeftRight({0, 0}, {1, 0}, {2, 0.001f}), 0);
    EXPECT_FLOAT_EQ(G::DisWithLine({5, 3}, {{0, 0}, {1, 0}}), 3);
    EXPECT_EQ(G::DisWithLine({5, 3}, {{1, 1}, {1, 1}}), 100000);
    EXPECT_FLOAT_EQ(G::GetPosOutAB({0, 0}, {3, 4}, 2).y, 5.6f);
    EXPECT_EQ(G::GetPosInLineAB(G::Y, 3, {0, 1}, {1, 2}), Vec2(2, 3));
    EXPECT_EQ(G::GetPosInLineAB(G::X, 3, {1, 1}, {1, 2}), Vec2(0, 0));
    EXPECT_TRUE(G::IsPointInTriangle({0.2f, 0.2f}, {0, 0}, {1, 0}, {0, 1}));
    EXPECT_FALSE(G::IsPointInTriangle({0.8f, 0.8f}, {0, 0}, {1, 0}, {0, 1}));
    const G::Places cells{{0, 1, 0}, {0, 2, 0}, {1, 2, 0}, {5, 5, 0}};
    EXPECT_EQ(G::BFS(cells, {0, 0}, {1, 2}), G::Places(cells.begin(), cells.begin() + 3));
    EXPECT_EQ(G::BFS(cells, {0, 0}).size(), 3u);
    EXPECT_TRUE(G::BFS(cells, {0, 0}, {5, 5}).empty());
}

TEST_F(UtilitiesTest, Curves) {
    using G = GetPosPlugin;
    const G::Places line{{0, 0, 0}, {1, 0, 0}}, corner{{0, 0, 0}, {10, 0, 0}, {10, 10, 0}};
    EXPECT_EQ(G::B(0.5f, line), Vec3(0.25f, 0, 0));
    EXPECT_EQ(G::GetLisPosBezier(line, 0.25f).size(), 6u);
    std::vector<float> angles;
    const G::Places steps = G::GetLisPointSmootAndLisAngleEachPoint(corner, 3, false, &angles);
    EXPECT_EQ(G::Places(steps.begin(), steps.begin() + 4), (G::Places{{0, 0, 0}, {3, 0, 0}, {6, 0, 0}, {9, 0, 0}}));
    EXPECT_EQ(angles.size(), steps.size());
    for (size_t i = 1; i < steps.size(); ++i) EXPECT_NEAR(Distance(steps[i - 1], steps[i]), 3, 1e-4f);
    EXPECT_LT(Distance(steps.back(), {10, 10}), 3);

    const G::Places through = Bezier::GetListPositionCurve(corner, 0.1f);
    ASSERT_EQ(through.size(), 31u);
    EXPECT_EQ(through.front(), corner.front());
    EXPECT_EQ(through[15], corner[1]);
    EXPECT_EQ(through.back(), corner.back());
    EXPECT_EQ(Bezier::GetListPointCurve2(corner, 0.25f)[2], Vec3(7.5f, 2.5f, 0));
}

TEST_F(UtilitiesTest, PathsAreKnownByNumber) {
    const auto add = [&](int id, float y) {
        PathCreator& creator = root.AddChild().Add<PathCreator>();
        creator.idPath = id;
        creator.path.points = {{0, y}, {1, y}, {2, y}, {3, y}};
    };
    add(3, 0);
    add(3, 5);
    root.Add<PathManager>().spacing = 1.1f;
    Run();
    EXPECT_FALSE(PathManager::GetPathPoints(4));
    const auto points = PathManager::GetPathPoints(3);
    ASSERT_TRUE(points);
    EXPECT_EQ(points->front(), Vec2(0, 5));
    EXPECT_EQ(PathManager::GetPathPoints(3, 1)->back(), Vec2(3, 6));
    const PathManager::Places square{{0, 0}, {2, 0}, {2, 2}, {0, 2}};
    EXPECT_NEAR(PathManager::GetPathOffset(square, true, 1)[0].x, std::sqrt(0.5f), 1e-5f);
    EXPECT_EQ(PathManager::GetPathOffset(square, false, -1)[0], Vec2(0, -1));
}

TEST_F(UtilitiesTest, AreasAreCutAndScatteredOver) {
    const std::vector<Vec2> corner{{0, 0}, {2, 0}, {2, 1}, {1, 1}, {1, 2}, {0, 2}};
    for (size_t first = 0; first < corner.size(); ++first) {
        std::vector<Vec2> turned = corner;
        std::rotate(turned.begin(), turned.begin() + long(first), turned.end());
        const auto triangles = Triangulator::Triangulate(turned);
        float area = 0;
        for (const auto& triangle : triangles) area += triangle.Area();
        EXPECT_EQ(triangles.size(), 4u);
        EXPECT_FLOAT_EQ(area, 3);
    }
    for (int round = 0; round < 100; ++round) {  // stars with repeated corners, either way round
        std::vector<Vec2> star;
        const int corners = Random::Int(3, 12);
        for (int i = 0; i < corners; ++i) star.push_back(Turned({Random::Float(0.4f, 3), 0}, float(i) * 360 / float(corners)));
        if (round % 2) std::reverse(star.begin(), star.end());
        if (round % 3 == 0) star.push_back(star[0]);
        const auto triangles = Triangulator::Triangulate(star);
        for (int i = 0; i < 30; ++i) {
            const Vec2 place{Random::Float(-3, 3), Random::Float(-3, 3)};
            const auto holds = [place](const Triangulator::Triangle& t) {
                const Vec2 corners[] = {t.a, t.b, t.c};
                return Triangulator::IsPointInsidePolygon(corners, place);
            };
            EXPECT_EQ(std::ranges::count_if(triangles, holds), Triangulator::IsPointInsidePolygon(star, place)) << "round " << round;
        }
    }
    EXPECT_EQ(Triangulator::Triangulate({{0, 0}, {1, 0}, {1, 1}, {0, 1}})[1].a, Vec2(1, 0));
    EXPECT_TRUE(Triangulator::Triangulate({{0, 0}, {1, 0}}).empty());
    EXPECT_FALSE(Triangulator::IsPointInsidePolygon(corner, {1.5f, 1.5f}));

    Random::Seed(3);
    int low = 0;
    for (int i = 0; i < 600; ++i) {
        const Vec2 place = Triangulator::GetRandomPoint(corner);
        EXPECT_TRUE(Triangulator::IsPointInsidePolygon(corner, place));
        low += place.y < 1;
    }
    EXPECT_NEAR(low, 400, 40);
    const Triangulator::Triangle parts[] = {{{9, 9}, {9, 9}, {9, 9}}, {{0, 0}, {1, 0}, {0, 1}}};
    EXPECT_LE(Triangulator::GetRandomPoint(parts).x, 1);
}

}  // namespace orbitfall
