// Lets the pilot fly the matches of all generated opponents, with their own ships, and prints how each went. For whoever changes how
// strong matches or ships are:
//   rivals > service/rules/flights.cpp
#include <algorithm>
#include <cstdio>
#include <string>

#include "engine/time/time.h"
#include "game/battle/field/gp_datas.h"
#include "game/driver/driver.h"
#include "service/rules/rivals.h"

using namespace orbitfall;

constexpr int MatchSeconds = 160, SampleSeconds = 10, LifeCosts = 1500;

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
    driver.Do("battle PVP " + std::to_string(rival.rank) + " " + std::to_string(rival.map));
    driver.Do("pilot on");

    const double start = Time::Now();
    std::string flight = "0:3";
    for (int lives = GP_Datas::pvpLife, next = SampleSeconds; next < MatchSeconds && lives;) {
        driver.RunFrames(1);
        if (GP_Datas::pvpLife < lives && GP_Datas::pvpLife) GP_Datas::arenaPoints = std::max(0, GP_Datas::arenaPoints - LifeCosts);
        lives = GP_Datas::pvpLife;
        if (lives && Time::Now() - start < next) continue;
        flight += "," + std::to_string(GP_Datas::arenaPoints) + ":" + std::to_string(lives);
        next += SampleSeconds;
    }
    return flight;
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
