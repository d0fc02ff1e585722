// Lets the pilot fly for all generated opponents, with their own ships, and writes down what came of it: matches of the leagues, and
// scores in the arena, the endless battles and the campaign. For whoever has changed how strong battles or ships are:
//   rivals service/rules/flights.cpp
#include <algorithm>
#include <cstdio>
#include <fstream>
#include <sstream>
#include <string>
#include <vector>

#include "engine/scene/scenes.h"
#include "engine/store/store.h"
#include "game/battle/player/player_health.h"
#include "game/data/devices/device.h"
#include "game/data/game_mode.h"
#include "game/data/leagues/match.h"
#include "game/data/result/battle_result.h"
#include "game/data/stages/ranking_rules.h"
#include "game/data/stages/stage_datas.h"
#include "game/data/stages/survival_rules.h"
#include "game/driver/driver.h"
#include "game/framework/base/scenes_manager.h"
#include "game/online/accounts/data_struct.h"
#include "game/online/line/arena_manager.h"
#include "programs/all_cores.h"
#include "service/rules/arena.h"
#include "service/rules/rivals.h"

using namespace orbitfall;

// A game in which that rival plays.
struct Game : Driver {
    explicit Game(const Rival& rival)
        : Driver({.assets = ORBITFALL_ASSETS, .size = {540, 960}, .isHeadless = true, .seed = uint64_t(rival.Index() + 1)}) {
        for (const char* done : {"TUT_TOUCH_SKILL", "TutSettings", "BeginPlayAbilityCount"}) Store::Set(done, 1);
        Store::Set("TUTORIAL", 6);
        ProfileStruct profile;
        profile.Read(rival.Profile());
        profile.ReplaceDatas();
        Device_Saved_Data::RefreshDatas();
    }
    void Begin(const char* battle, int number) {
        Do("battle " + std::string(battle) + " " + std::to_string(number));
        while (Scenes::Current() != ScenesManager::Game) RunFrames(1);
    }
    void FlyToTheEnd() {
        constexpr int longest = 60 * 60 * 30;
        Do("pilot on");
        RunFrames(150);
        for (int frame = 0; frame < longest && Player_Health::CurrentHealth > 0 && !BattleResult::isBooked; ++frame) RunFrames(1);
    }
};

static std::string FlyMatch(const Rival& rival) {
    Game game(rival);
    game.Begin("PVP", rival.rank);
    GameMode::pvpMapIndex = rival.map;  // the room has chosen one, but no wave has come yet
    game.Do("pilot on");
    const MatchRecording& flight = Match::recordDatas;
    while (flight.Length() < MatchRecording::samplesOfMatch && flight.At(flight.Length()).life > 0) game.RunFrames(1);
    return flight.Datas();
}

static int FlyArena(const Rival& rival, int map) {
    Game game(rival);
    ArenaManager::RankMapsIndex = map;
    game.Begin("Arena", rival.rank);
    game.FlyToTheEnd();
    return BattleResult::Score();
}

static int FlyEndless(const Rival& rival, EndlessType type) {
    Game game(rival);
    game.Begin("Survival", int(type));
    game.FlyToTheEnd();
    return BattleResult::Score();
}

// The next stage, or one of a harder mode.
static int FlyStage(const Rival& rival, int mode) {
    Game game(rival);
    RankingRules::IsOpen = 1;
    RankingRules::RequestAccess = 1;
    Stage_Datas::ModeCurrent = mode;
    game.Begin("Normal", rival.Stage());
    game.FlyToTheEnd();
    return BattleResult::isBooked ? BattleResult::rankPoints : 0;
}

// --- what is written down

using Flights = std::vector<std::function<std::string()>>;

static std::vector<std::string> FlyAll(const char* contest, const Flights& flights) {
    std::fprintf(stderr, "%s: %d flights\n", contest, int(flights.size()));
    std::vector<std::string> all = OnAllCores(flights.size(), [&](size_t number) { return flights[number](); });
    if (std::ranges::count(all, "")) throw std::runtime_error("A flight has crashed.");
    return all;
}

static void WriteMatches(std::ostream& out) {
    Flights flights;
    for (const Rival& rival : AllRivals()) flights.push_back([rival] { return FlyMatch(rival); });
    out << "static constexpr const char* RivalMatches[] = {\n";
    for (const std::string& flight : FlyAll("matches", flights)) out << "    \"" << flight << "\",\n";
    out << "};\n";
}

// For each rank, and in the arena for each of its maps, what flights of all strengths have brought.
template <class Fly>
static void WriteScores(std::ostream& out, const char* contest, const Fly& fly, bool hasMaps = false) {
    const auto mapsOf = [&](int rank) { return hasMaps ? ArenaRankAt(rank).maps : 1; };
    Flights flights;
    for (int rank = 0; rank < RivalRanks; ++rank)
        for (int map = 0; map < mapsOf(rank); ++map)
            for (int flight = 0; flight < int(ScoreRow().size()); ++flight) {
                const Rival rival{rank, (2 * map + flight / RivalsOfMap) % LeagueMaps, flight % RivalsOfMap};
                flights.push_back([=] { return std::to_string(fly(rival, map)); });
            }
    const std::vector<std::string> all = FlyAll(contest, flights);
    auto next = all.begin();
    out << "    {  // " << contest << "\n";
    for (int rank = 0; rank < RivalRanks; ++rank)
        for (int map = 0; map < mapsOf(rank); ++map) {
            ScoreRow row;
            for (int& score : row) score = std::stoi(*next++);
            std::ranges::sort(row);
            out << (map ? "         {" : "        {{");
            for (const int& score : row) out << score << (&score == &row.back() ? "}" : ", ");
            out << (map + 1 < mapsOf(rank) ? ",\n" : "},\n");
        }
    out << "    },\n";
}

int main(int count, char** words) {
    if (count != 2) return std::fprintf(stderr, "rivals service/rules/flights.cpp\n"), 2;
    std::ostringstream out;
    out << "// Written by programs/rivals.\n#include \"service/rules/rivals.h\"\n\nnamespace orbitfall {\n\n";
    WriteMatches(out);
    out << "const char* Rival::Flight() const { return RivalMatches[Index()]; }\n\n"
           "static constexpr ScoreRow RivalScores[][RivalRanks][MostArenaMaps] = {\n";
    WriteScores(out, "arena", FlyArena, true);
    WriteScores(out, "endless battles", [](const Rival& rival, int) { return FlyEndless(rival, EndlessType::Normal); });
    WriteScores(out, "obstacles, in seconds", [](const Rival& rival, int) { return FlyEndless(rival, EndlessType::Obstacle); });
    WriteScores(out, "stages of the campaign", [](const Rival& rival, int) { return FlyStage(rival, std::max(rival.number % 5 - 2, 0)); });
    out << "};\nconst ScoreRow& ScoresOf(Contest contest, int rank, int map) { return RivalScores[int(contest)][rank][map]; }\n\n"
           "}  // namespace orbitfall\n";
    std::ofstream(words[1]) << out.str();
}
