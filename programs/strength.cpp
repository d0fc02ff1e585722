// What each ship, drone and droid takes from others in a second, at the beginning, fully grown, and at rank SS with 90 points for the main
// cannon: from one large enemy close ahead, and from a field of twenty. A table for whoever balances the game; with --pictures FOLDER it
// saves how the ships fire instead.
#include <cstdio>
#include <cstring>
#include <string>

#include "engine/scene/scenes.h"
#include "game/battle/field/damage.h"
#include "game/battle/field/gp_datas.h"
#include "game/data/game_mode.h"
#include "game/data/ships/drone_get_datas.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/ships/ship_ids.h"
#include "game/driver/driver.h"
#include "game/framework/base/layers.h"
#include "game/waves/map_controller.h"
#include "game/weapons/player_attack.h"
#include "game/weapons/player_ingame.h"

using namespace orbitfall;

static double taken = 0;

// Counts, and never dies.
struct Target : Sub_Character {
    float GetStartHealth() const override { return 1e9f; }
    float GetCurrentHealth() const override { return 1e9f; }
    void GainHealth(float) override {}
    void GainHealth(float, float, float) override {}
    bool IsAlive() const override { return true; }
    void SetDieCallback(const Call<Ref<Node>>&) override {}
    void TakeDamage(const Damager& damager, bool) override { taken += damager.damage; }
    void Destroyed() override {}
};

static void Place(Vec2 at, float radius) {
    Node& node = Scenes::Root().AddChild("target", {at.x, at.y, GameLayer::layerEnemy});
    node.layer = EnemyLayer;
    node.Add<ObjectPool>(30001);
    node.Add<Obj_Collider>(node);
    node.Add<Shape>().SetCircle(radius);
    node.Add<Target>();
}

enum Growth { First, Grown, Ranked };

static void Begin(Driver& driver, int id, Growth growth, bool isField) {
    const std::string ship = std::to_string(id > 20000 || id < 1000 ? int(ShipId::Kestrel) : id), number = std::to_string(id),
        level = growth == First ? "1" : "100";
    const auto set = [&](const std::string& what) { driver.Do("set " + what); };
    for (const char* done : {"TUTORIAL 6", "TUT_TOUCH_SKILL 1", "TutSettings 1", "StageTarget 60", "ZoneUnlocked 6", "PlayerStatPoints1 1",
                             "PlayerStatPoints4 1", "BeginPlayAbilityCount 9"})
        set(done);
    set("PlayerUnlocked" + ship + " 1"), set("PLAYER_LEVEL" + ship + " " + level), set("PlayerUsed0 " + ship),
        set("PlayerUsed1 " + std::to_string(ship == "10002" ? 10001 : 10002));
    if (growth == Ranked) set("PLAYER_RANK" + ship + " 4"), set("DroneRank" + number + " 4"), set("PlayerStatPoints1 90");
    if (id > 20000) set("DroneUnlocked" + number + " 1"), set("DroneLevel" + number + " " + level), set("DroneUsed0 " + number);
    if (id < 1000)
        for (const char* stat : {"1", "2", "3", "4"}) set("DROPITEMS_POINTS" + number + "_" + stat + (growth == First ? " 0" : " 5"));
    driver.Do("battle Normal 10");
    driver.RunFrames(200);
    driver.Do("press btn_begin");
    driver.RunFrames(30);
    MapController::instance->node.Hide();
    set("AutoChangePlayer 0");
    driver.Do("touch 540 1500");
    if (isField)
        for (int i = 0; i < 20; ++i) Place({float(i % 5 - 2) * 1.8f, 4 - float(i / 5) * 2}, 0.45f);
    else Place({0, -2}, 1.5f);
    if (id > 20000 || id < 1000) Player_Ingame::Instance()->currentPlayer->StopAttack();
    if (id < 1000)
        if (Node* droid = PoolingManager::GetObject(id, {0, -6, 0})) droid->Show();
}

static const StartOptions headless{.assets = ORBITFALL_ASSETS, .size = {540, 960}, .isHeadless = true};

static double Measure(int id, Growth growth, bool isField) {
    Driver driver(headless);
    Begin(driver, id, growth, isField);
    driver.RunFrames(120);
    taken = 0;
    const int seconds = id < 1000 ? 8 : 36;  // a droid leaves soon; some main cannons wait for 12 s
    driver.RunFrames(60 * seconds);
    return taken / seconds;
}

// At each third power level, in super mode, twice with its main cannon, and with the skill.
static void Save(int ship, const std::string& folder) {
    Driver driver(headless);
    Begin(driver, ship, Grown, true);
    int number = 0;
    const auto shoot = [&](int frames) {
        driver.RunFrames(frames);
        driver.Do("shot " + folder + "/" + std::to_string(ship) + "-" + std::to_string(number++) + ".png");
    };
    Player_Attack& weapon = *Player_Ingame::Instance()->currentPlayer;
    for (int level = 0; level <= Player_Attack::maxLv(); level += 3) {
        Player_Ingame::SetLevel(level);
        weapon.OnResetSuperPowerUp();
        shoot(70);
    }
    weapon.SuperPowerUp();
    shoot(70);
    driver.RunFrames(360);
    weapon.StartAttack(true);
    shoot(25), shoot(35);
    Post<EventID::OnPlayerAddOverdrive>(1);
    driver.Do("press btn_skill");
    shoot(60);
}

int main(int count, char** words) {
    if (count == 3 && !std::strcmp(words[1], "--pictures")) {
        for (const int ship : Player_Get_Datas::GetListAllIdPlayers()) Save(ship, words[2]);
        return 0;
    }
    std::printf("%-8s %12s %12s %12s %12s %12s %12s\n", "", "one, first", "one, grown", "one, SS", "20, first", "20, grown", "20, SS");
    const auto print = [](int id) {
        std::printf("%-8d", id);
        for (const bool isField : {false, true})
            for (const Growth growth : {First, Grown, Ranked}) std::printf(" %12.0f", Measure(id, growth, isField));
        std::printf("\n");
    };
    for (const int ship : Player_Get_Datas::GetListAllIdPlayers()) print(ship);
    for (int drone = 0; drone < Drone_Get_Datas::CountDrones; ++drone) print(Drone_Get_Datas::FirstId + drone);
    for (const int droid : {101, 102, 103}) print(droid);
}
