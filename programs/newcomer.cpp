// Lets the pilot play the contests as a newcomer, with the service inside the game, and tells each day how he stands among those he meets.
//   newcomer [DAYS [LAZY]]    fourteen days without a number; from day LAZY on he takes his hands off in the arena
#include <algorithm>
#include <cstdio>
#include <cstdlib>

#include "engine/device/device.h"
#include "engine/scene/scenes.h"
#include "engine/time/clock.h"
#include "game/battle/player/player_health.h"
#include "game/data/game_datas.h"
#include "game/data/result/battle_result.h"
#include "game/data/stages/ranking_rules.h"
#include "game/data/stages/stage_datas.h"
#include "game/data/stages/survival_rules.h"
#include "game/framework/base/scenes_manager.h"
#include "game/online/arena/board_arena.h"
#include "game/online/line/arena_manager.h"
#include "game/online/rankings/board_ranks.h"
#include "game/online/survival/board_survival.h"
#include "programs/gear.h"

using namespace orbitfall;

// How far somebody is on that day who plays twelve battles a day.
static int StageOfDay(int day) {
    constexpr std::pair<int, int> stages[] = {{1, 10},  {2, 20},  {4, 30},  {5, 40},  {6, 50},
                                              {10, 60}, {14, 70}, {18, 80}, {24, 90}, {37, 100}};
    return (std::ranges::upper_bound(stages, day, {}, &std::pair<int, int>::first) - 1)->second;
}

class Newcomer {
public:
    explicit Newcomer(const StartOptions& options) : driver(options) { Device::isOnline = true; }

    void Live(int day, bool isLazy) {
        const int stage = StageOfDay(day), medals = GameDatas::ArenaMedal, gems = GameDatas::Gems, coins = GameDatas::Coins;
        Equip(driver, stage);
        Board_Arena::RequestAccess = 1;
        RankingRules::IsOpen = 1;
        RankingRules::RequestAccess = 1;
        std::printf("%3d %6d", day, stage);
        Visit<Board_Arena>("BoardArena", false);  // for what is due, and the season's map
        for (int flight = 0; flight < (isLazy ? 1 : 3); ++flight) {
            Fly("Arena", ArenaManager::MyRank, !isLazy);
            Visit<Board_Arena>("BoardArena", false);
        }
        std::printf("   %2d", int(ArenaManager::MyRank) + 1);
        Visit<Board_Arena>("BoardArena");
        for (int flight = 0; flight < 8; ++flight) Fly("Normal", std::max(0, stage - (8 * day + flight) % 30), true);
        Visit<Board_Ranks>("BoardRanks");
        for (const EndlessType type : {EndlessType::Normal, EndlessType::Obstacle}) {
            for (int flight = 0; flight < 2; ++flight) Fly("Survival", int(type), true);
            Visit<Board_Survival>(type == EndlessType::Normal ? "BoardSurvival" : "BoardObstacle");
        }
        std::printf("  %+6d %+5d %+8d\n", GameDatas::ArenaMedal - medals, GameDatas::Gems - gems, GameDatas::Coins - coins);
        std::fflush(stdout);
        Clock::Move(25 * 60 * 60);  // after a season's end the arena rests for an hour
    }

private:
    void Fly(const char* mode, int number, bool steers) {
        constexpr int longest = 60 * 60 * 20;
        Stage_Datas::ModeCurrent = 0;
        driver.Do(std::string("battle ") + mode + " " + std::to_string(number));
        driver.RunFrames(150);
        driver.Do("press btn_begin");
        driver.Do(steers ? "pilot on" : "touch 270 700");
        driver.RunFrames(60);
        for (int frame = 0; frame < longest && Player_Health::CurrentHealth > 0 && !BattleResult::isBooked; ++frame) driver.RunFrames(1);
        driver.Do("pilot off");
        for (int second = 0; second < 60 && Scenes::Current() != ScenesManager::Endgame; ++second) {
            driver.RunFrames(60);
            driver.Do("press btn_giveup");
        }
        driver.RunFrames(120);
    }

    template <class Board>
    void Visit(const char* name, bool isTold = true) {
        if (Scenes::Current() != ScenesManager::Home) {
            ScenesManager::LoadScene(ScenesManager::Home);
            driver.RunFrames(200);
        }
        driver.Do("open BoardMaps");
        driver.RunFrames(60);
        driver.Do(std::string("open ") + name);
        for (int popup = 0; popup < 3; ++popup) driver.RunFrames(200), driver.Do("press btn_collect");
        driver.RunFrames(200);
        const Board* board = Scenes::Root().GetBelow<Board>();
        const std::string room = board->textRoom->Text(), count = room.substr(room.find('>') + 1);
        if (isTold) std::printf("  %3d/%-3d", board->ranks->OwnPlace(), std::atoi(count.c_str()));
    }

    Driver driver;
};

int main(int count, char** words) {
    StartOptions start;
    start.assets = ORBITFALL_ASSETS;
    start.isHeadless = true;
    start.size = {540, 960};
    const int days = count > 1 ? std::atoi(words[1]) : 14, lazy = count > 2 ? std::atoi(words[2]) : days + 1;
    if (days < 1 || count > 3) return std::fprintf(stderr, "newcomer [DAYS [LAZY]]\n"), 2;
    Newcomer newcomer(start);
    std::printf("                  place in his room                     that day\n"
                "day  stage  rank  arena    ranking  endless  obstacles  medals  gems    coins\n");
    for (int day = 1; day <= days; ++day) newcomer.Live(day, day >= lazy);
}
