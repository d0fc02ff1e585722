// One line for each limit that the game has set itself. `--builds` also measures building, which takes a while.
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <memory>
#include <string>

#include "engine/contact/shape.h"
#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/input/touches.h"
#include "engine/scene/scenes.h"
#include "engine/time/frames.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/bullets/bullet.h"
#include "game/bullets/bullets.h"
#include "game/data/data_tutorials.h"
#include "game/data/devices/device.h"
#include "game/data/game_datas.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/stages/stage_datas.h"
#include "game/data/stages/stage_get_datas.h"
#include "game/driver/driver.h"
#include "game/framework/base/board.h"
#include "game/framework/base/board_id.h"
#include "game/framework/base/events.h"
#include "game/framework/base/layers.h"
#include "game/framework/base/scenes_manager.h"
#include "game/online/accounts/data_struct.h"
#include "game/ui/lists/list_filler.h"
#include "game/ui/widgets/unit_cell.h"
#include "service/answer/service.h"
#include "service/rules/rules.h"

using namespace orbitfall;

static double Seconds(const std::function<void()>& work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

static void Print(const char* what, double measured, double limit, const char* unit) {
    std::printf("%-58s %8.3f %-3s of %6.1f %s\n", what, measured, unit, limit, measured <= limit ? "" : "TOO MUCH");
}

struct Drifter : Component {  // a moving thing that is hit and goes on
    Vec2 velocity{};
    int hits = 0;
    void Frame() override {
        node.Translate(velocity * Time::Delta());
        const Vec3 at = node.Position();
        if (std::fabs(at.x) > 6 || std::fabs(at.y) > 10) node.SetPosition(Vec2{Random::Float(-5, 5), Random::Float(-9, 9)});
    }
    void Touched(Shape&) override { ++hits; }
};

static void Fill(int count, Layer layer, unsigned mask, float radius) {
    for (int i = 0; i < count; ++i) {
        Node& node = Scenes::Root().AddChild({}, {Random::Float(-5, 5), Random::Float(-9, 9)});
        node.layer = layer;
        node.Add<Sprite>("bullet_orb");
        node.Add<Drifter>().velocity = Turned({Random::Float(2, 8), 0}, Random::Float(0, 360));
        if (radius > 0) node.Add<Shape>().SetCircle(radius).mask = mask;
    }
}

static double MillisecondsOfAFrame(int bullets) {
    Frames::Restart();
    Fill(bullets, EnemyBulletLayer, MaskOf(EnemyLayer), 0.1f);
    Fill(60, EnemyLayer, 0, 0.4f);
    Fill(300, WorldLayer, 0, 0);
    for (int i = 0; i < 30; ++i) Frames::Run();
    return Seconds([] { for (int i = 0; i < 200; ++i) Frames::Run(); }) * 1000 / 200;
}

// What boards ask for within a frame, of a player who has everything.
static void MeasureQuestions() {
    const auto print = [](const char* what, const std::function<void()>& ask) {
        ask();
        Print(what, Seconds([&] { for (int i = 0; i < 100; ++i) ask(); }) * 1000 / 100, 0.1, "ms");
    };
    Stage_Datas::SetStarCheat(-1, -1, 5);
    print("counting all stars", [] { GameDatas::GetStarCount(); });
    while (Device_Saved_Data::GetAllDevices().size() < 500) Device_Saved_Data::AddDevice(gear::Device::OfRank(Random::Int(0, 5)), true);
    print("a list of 500 devices", [] { Device_Saved_Data::GetListDevices(FilterType::NotUse); });
    print("whom the missions of a stage count", [] { Stage_Get_Datas::GetCountEnemies(120); });
}

// Of a frame, while a finger pulls what is in the middle of the screen down or up.
static double MillisecondsOfPulling(int way) {
    constexpr int pulls = 40, frames = 20;
    return Seconds([&] {
        for (int pull = 0; pull < pulls; ++pull) {
            for (int i = 0; i <= frames; ++i) {
                const Vec2 finger{1000, 900 + way * (i - frames / 2)};
                if (i == 0) Touches::Down(1, finger);
                else if (i < frames) Touches::Move(1, finger);
                else Touches::Up(1, finger);
                Frames::Run();
            }
        }
    }) * 1000 / (pulls * (frames + 1));
}

// A player at the end of the campaign pulls the map along.
static void MeasureMap() {
    DataTutorials::SetIndexTutorial(DataTutorials::MaxIndexTutorial + 1);
    Stage_Datas::ZoneUnlocked = Stage_Datas::MAX_ZONE_INDEX;
    Stage_Datas::SetStageTarget(199);
    ScenesManager::LoadScene(ScenesManager::Home);
    for (int i = 0; i < 120; ++i) Frames::Run();
    Print("opening the map", Seconds([] { Post<EventID::OpenBoard>({BoardID::BoardMaps, LoadBoardMode::Single}); for (int i = 0; i < 10; ++i) Frames::Run(); }), 0.1, "s");
    Print("a frame of the map while it scrolls", MillisecondsOfPulling(50), 1, "ms");
}

// Enemy fire as battles have it, spread over the field and slow.
static double MillisecondsOfBullets(int count) {
    constexpr int frames = 10;
    for (int i = 0; i < count; ++i)
        Fire({.bullet = EnemyBullet::Orb, .from = {Random::Float(-5, 5), Random::Float(-9, 9)}, .angle = 180, .speed = 0.01f, .damage = 1});
    const auto run = [] { for (int i = 0; i < frames; ++i) Frames::Run(), Painter::Collect(); };
    run();
    return Seconds(run) * 1000 / frames;
}

// All that a stage will show is loaded while it begins.
static void MeasurePictures(Driver& driver) {
    int most = 0;
    for (int stage = 0; stage < 250; ++stage) {
        driver.Do("battle Normal " + std::to_string(stage));
        driver.Do("frames 3");
        Application::Draw();
        most = std::max(most, Painter::InUse().megabytes);
    }
    Print("pictures in the graphics chip, thickest of 250 stages", most, 120, "MB");
}

static void MeasureBattle(Driver& driver) {
    const auto draw = [] { Application::Draw(), Painter::PixelAt({}); };  // or the graphics driver would put it off
    const auto told = [&](const char* what) {
        const std::string state = driver.State();
        return std::atof(state.c_str() + state.find(what) + std::strlen(what) + 2);
    };
    driver.Do("until scene=Game 5");
    driver.Do("pilot on");
    driver.Do("unhurt");
    for (int i = 0; i < 50; ++i) driver.Do("frames 1"), draw();
    const int loads = Painter::InUse().loads;
    for (int i = 0; i < 600; ++i) driver.Do("frames 8"), draw();
    Print("pages loaded in the middle of a stage", Painter::InUse().loads - loads, 0, "");
    Print("memory in a battle", told("memoryMegabytes"), 250, "MB");
    driver.Do("battle Normal 9");
    driver.Do("state");
    driver.Do("frames 1200");
    Print("a frame of the tenth stage under the pilot", told("frameMilliseconds"), 0.7, "ms");
    MeasurePictures(driver);
    driver.Do("battle Normal 9");
    driver.Do("frames 30");
    Print("a frame with 100,000 real bullets, and its list", MillisecondsOfBullets(100'000), 16, "ms");
}

struct ShipList : Component {
    void Show(Node& cell, int index) {
        const Player_Info& ship = Player_Get_Datas::GetListPlayers()[size_t(index % Player_Get_Datas::Count)];
        cell.GetBelow<UnitCell>()->Show({.picture = ship.Sprite, .rank = index % 7, .stars = ship.Star, .level = std::to_string(index)});
    }
};

static void MeasureList() {
    Node& board = Scenes::Root().AddChild({}, {0, 0, -50});
    board.layer = InterfaceLayer;
    ShipList& ships = board.Add<ShipList>();
    ScrollView* list = nullptr;
    Print("opening a list of 500 cells", Seconds([&] {
        list = &ScrollList(board, {0, 0}, {10.6f, 15});
        ListFiller& filler = FillList(*list, [](Node& cell) { AddUnitCell(cell); }, {2.05f, 2.04f}, 5);
        filler.fill = {ships, &ShipList::Show};
        filler.SetCount(500);
        Frames::Run();
    }), 0.1, "s");
    Print("a frame of it while it scrolls", MillisecondsOfPulling(-40), 1, "ms");
    if (list->viewPort->LocalPosition().y < 50) std::puts("The list did not scroll.");
    board.Destroy();
}

// What a backup costs the frame in which it begins.
static void MeasureSave() {
    constexpr int times = 20;
    const auto gather = [] {
        DataStruct save;
        save.GetDatas();
        if (TagOf(save.ToJson().dump()).empty()) std::puts("no tag");
    };
    gather();
    Print("gathering a save for it", Seconds([&] { for (int i = 0; i < times; ++i) gather(); }) * 1000 / times, 4, "ms");
}

// The online service inside the game, which answers on a worker.
static void MeasureService() {
    Service service("");
    service.Run(Seed);
    const Json door = {{"provider", "device"}, {"secret", "a secret of benchmarks"}};
    const Json in = Json::parse(service.Answer(Json{{"do", "sign-in"}, {"with", door}}.dump(), {}))["value"];
    const std::string token = in["token"], own = "Data-Users/" + in["account"].get<std::string>();
    int id = 0;
    const auto print = [&](const char* what, double limit, const char* answer, Json question) {
        constexpr int times = 50;
        const std::string after = std::string(R"("is":")") + answer;
        double seconds = 0;
        for (int i = 0; i < times; ++i) {
            question["id"] = std::to_string(++id);
            const std::string text = question.dump();
            seconds += Seconds([&] { if (service.Answer(text, token).find(after) == std::string::npos) std::printf("not %s: ", answer); });
        }
        Print(what, seconds * 1000 / times, limit, "ms");
    };
    constexpr int saveBytes = 53'000, muchText = 10'000'000;
    print("storing a save online", 5, "done", {{"do", "write"}, {"path", own}, {"value", {{"text", std::string(saveBytes, 'a')}}}});
    print("reading it", 5, "value", {{"do", "read"}, {"path", own}});
    print("entering a ranking", 5, "value", {{"do", "enter-room"}, {"with", {{"ranking", "rank-campaign-test"}, {"points", 0}}}});
    print("refusing what is another's", 100, "refused", {{"do", "write"}, {"path", "Data-Users/another"}, {"value", Json::object()}});
    print("refusing 10 MB of text", 100, "refused", {{"do", "write"}, {"path", own}, {"value", std::string(muchText, 'a')}});
}

static void MeasureBuilds() {
    const std::string folder = "/tmp/orbitfall-benchmark", build = "CCACHE_DISABLE=1 tools/build " + folder + " play drive -DASSETS_DIR=" ORBITFALL_ASSETS " > /dev/null";
    const auto run = [](const std::string& command) { if (std::system(command.c_str())) std::puts("failed: it has to run in the project's folder"); };
    run("rm -rf " + folder);
    Print("clean build", Seconds([&] { run(build); }), 240, "s");
    run("touch game/ui/popup.cpp");
    Print("build after one changed file", Seconds([&] { run(build); }), 10, "s");
    run("rm -rf " + folder);
}

int main(int count, char** words) {
    StartOptions options;
    options.assets = ORBITFALL_ASSETS;
    options.isHeadless = true;
    options.size = {1080, 1920};
    std::unique_ptr<Driver> game;
    Print("start to the first screen", Seconds([&] { game = std::make_unique<Driver>(options), Application::Draw(); }), 1, "s");
    Print("entering a battle", Seconds([] { ScenesManager::LoadScene(ScenesManager::Game); Frames::Run(); Application::Draw(); }), 0.3, "s");
    MeasureBattle(*game);
    game.reset();
    MeasureMap();
    MeasureList();
    MeasureQuestions();
    MeasureService();
    MeasureSave();
    Print("a frame with 1,000 bullets, 60 enemies, 300 effects", MillisecondsOfAFrame(1000), 0.7, "ms");
    Print("a frame with 20,000 bullets", MillisecondsOfAFrame(20000), 6, "ms");

    Frames::Restart();
    Scenes::Root().AddChild({}, {0, 0, -100}).Add<Camera>();
    Fill(5000, WorldLayer, 0, 0);
    double list = 0;
    Painter::Cost cost;
    for (int i = 0; i < 50; ++i) {
        for (const Ref<Node>& node : Scenes::Root().Children()) node->SetAngle(node->Angle() + 3);
        cost = Painter::Collect();
        list += cost.listMilliseconds / 50;
    }
    Print("list for 5,000 turned sprites", list, 1, "ms");
    Print("draw calls for it", cost.calls, 5, "");
    if (count > 1 && !std::strcmp(words[1], "--builds")) MeasureBuilds();
}
