// Lets the pilot fly the matches of all generated opponents, with their own ships, and prints how each went. For whoever changes how
// strong matches or ships are:
//   rivals > service/rules/flights.cpp
#include <cstdio>
#include <string>

#include "engine/scene/scenes.h"
#include "game/data/game_mode.h"
#include "game/data/leagues/match.h"
#include "game/driver/driver.h"
#include "service/rules/rivals.h"

using namespace orbitfall;

static StartOptions Headless() {
    StartOptions options;
    options.assets = ORBITFALL_ASSETS;
    options.isHeadless = true;
    options.size = {540, 960};
    return options;
}

static std::string Fly(const Rival& rival) {
    Driver driver(Headless());
    const auto set = [&](const std::string& key, const Json& value) { driver.Do("set " + key + " " + value.dump()); };
    for (const char* done : {"TUT_TOUCH_SKILL", "TutSettings", "BeginPlayAbilityCount"}) set(done, 1);
    set("TUTORIAL", 6), set("StageTarget", 60);
    const Json profile = rival.Profile();
    for (const auto& owned : profile["KeyInt"].items()) set(owned.key(), owned.value());
    driver.Do("battle PVP " + std::to_string(rival.rank));
    while (Scenes::Name() != "Game") driver.RunFrames(1);
    GameMode::pvpMapIndex = rival.map;  // the room has chosen one, but no wave has come yet
    driver.Do("pilot on");
    const MatchRecording& flight = Match::recordDatas;
    while (flight.Length() < MatchRecording::samplesOfMatch && flight.At(flight.Length()).life > 0) driver.RunFrames(1);
    return flight.Datas();
}

int main() {
    std::printf("// Printed by programs/rivals.\n#include \"service/rules/rivals.h\"\n\nnamespace orbitfall {\n\n"
                "static constexpr const char* RivalFlights[] = {\n");
    for (const Rival& rival : AllRivals()) {
        if (rival.map + rival.number == 0) std::printf("    // rank %d\n", rival.rank);
        std::printf("    \"%s\",\n", Fly(rival).c_str());
    }
    std::printf("};\n\nconst char* Rival::Flight() const { return RivalFlights[Index()]; }\n\n}  // namespace orbitfall\n");
}
