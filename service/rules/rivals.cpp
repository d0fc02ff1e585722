#include "service/rules/rivals.h"

#include <algorithm>
#include <random>

#include "service/rules/progress.h"

namespace orbitfall {

constexpr const char* RivalNames[] = {
    "Marlow", "Juniper", "Ashwin", "Okapi", "Sunny", "Tamsin", "Bolt", "Corvina", "Dario", "Elsbeth", "Fennec", "Gustav", "Hoshi", "Imani",
    "Jasper", "Kestutis", "Lumi", "Moss", "Nadira", "Otis", "Pavel", "Quill", "Rosalba", "Sparrow", "Tobias", "Umber", "Vesna", "Wren",
    "Xanthe", "Yusuf", "Zora", "Anouk", "Barnaby", "Calypso", "Dumpling", "Eskil", "Falko", "Ginger", "Hazel", "Ilse", "Jolanta", "Kumquat",
    "Leander", "Mirela", "Nimbus", "Olave", "Pepper", "Quentin", "Runa", "Sorrel", "Thorben", "Ulla", "Viggo", "Waffle", "Xaver", "Yarrow",
    "Zelma R.", "Amaru", "Bramble", "Cosmo", "Dragana", "Emre", "Figaro", "Greta", "Hollis", "Indigo", "Jarek", "Kiwi", "Lorcan", "Maple",
    "Nikola", "Oriole", "Pascal", "Radish", "Selma", "Tarquin", "Ursa", "Valdis", "Willow", "Yoko M.", "Zephyr", "Aurelio", "Biscuit",
    "Cleo", "Django", "Edda", "Fjord", "Gwen", "Hector", "Isolde", "Jinx", "Katya", "Linus", "Mango", "Noor", "Odin K.", "Petra", "Rocket",
    "Saoirse", "Tilda", "Urban", "Vela", "Winnie", "Abeni", "Alder", "Anselm", "Arlo", "Astrid", "Bao", "Basil", "Beatrix", "Bjarne",
    "Blanca", "Bruno", "Caspian", "Ceylan", "Chidi", "Clover", "Comet", "Dagny", "Daiki", "Delphi", "Dov", "Ebba", "Echo", "Elio", "Ember",
    "Enzo", "Fable", "Farah", "Finch", "Flora", "Freya", "Gizmo", "Goran", "Gudrun", "Hana", "Harlow", "Heron", "Hugo", "Ida", "Idris",
    "Ines", "Iris", "Ivo", "Jade", "Jonah", "Juno", "Kaito", "Kasper", "Kenji", "Lark", "Leilani", "Lotte", "Lucky", "Luka", "Mabel",
    "Magda", "Malik", "Mika", "Mirko", "Nadja", "Nilo", "Nova", "Nyx", "Olga", "Onyx", "Orla", "Pablo", "Paloma", "Pippa", "Puck", "Quinoa",
    "Raven", "Remy", "Rhea", "Rory", "Rufus", "Salem", "Sami", "Sven", "Taika", "Teo", "Thalia", "Toffee", "Truls", "Umi", "Uriel", "Veda",
    "Vito", "Wanda", "Wiggles", "Ximena", "Yael", "Yuki", "Zadie", "Zigzag", "Zola", "Alba", "Boaz"};

std::string Rival::Id() const {
    return "PVP_Machine_" + std::to_string(rank) + "_" + std::to_string(map) + "_" + std::to_string(number);
}

std::optional<Rival> Rival::Named(std::string_view id) {
    static_assert(RivalRanks <= 10 && LeagueMaps <= 10 && RivalsOfMap <= 10, "a digit each");
    if (id.size() != Rival().Id().size()) return {};
    const Rival rival{id[12] - '0', id[14] - '0', id[16] - '0'};
    return rival.Id() == id ? std::optional(rival) : std::nullopt;
}

std::string Rival::Name() const { return RivalNames[size_t(Index()) % std::size(RivalNames)]; }

// Nobody comes into a league with less than its first one asks for: ten won stages.
struct RivalStages {
    int first, last;
};
constexpr RivalStages StagesOfRank[] = {{10, 30},  {20, 60},  {35, 85},   {50, 100},  {65, 115},
                                        {75, 125}, {90, 140}, {100, 155}, {110, 175}, {125, 210}};
static_assert(std::size(StagesOfRank) == RivalRanks);

int Rival::Stage() const {
    const auto [first, last] = StagesOfRank[rank];
    return first + (last - first) * number / (RivalsOfMap - 1);
}

int RankNear(int stage) {
    int rank = 0;
    while (rank + 1 < RivalRanks && Rival{rank + 1, 0, RivalsOfMap / 2}.Stage() <= stage) ++rank;
    return rank;
}

Json Rival::Profile() const {
    constexpr int lowestRank = 2;  // of a ship or drone
    std::minstd_rand random(unsigned(Index()) * 104'729 + 1);
    const auto any = [&](int below) { return int((random() >> 8) % unsigned(below)); };
    const int ships = std::min(7 + rank * 2, 24), drones = std::min(4 + rank, 12);  // that he could own by then
    const int good = std::min(4 + rank * 2, ships), first = any(1 + any(good)), second = (first + 1 + any(good - 1)) % good;
    const int avatar = any(ships), left = any(drones), right = (left + 1 + any(drones - 1)) % drones;
    const bool hasBothDrones = Stage() >= 30;
    const Progress& now = ProgressAt(Stage());

    Json owned = {{"AvatarId", avatar},              {"PlayerUsed0", 10001 + first},         {"PlayerUsed1", 10001 + second},
                  {"DroneUsed0", 20001 + left},      {"DroneUsed1", hasBothDrones ? 20001 + right : 0}, {"TECHLAB_LV", now.lab},
                  {"PlayerStatPoints0", now.health}, {"PlayerStatPoints1", now.mainCannon}, {"PlayerStatPoints2", now.wingCannon}};
    const auto own = [&](const std::string& unit, int id, const std::string& levelKey, const std::string& rankKey, int level, int itsRank) {
        owned[unit + "Unlocked" + std::to_string(id)] = 1;
        owned[levelKey + std::to_string(id)] = level;
        owned[rankKey + std::to_string(id)] = itsRank;
    };
    std::string devices;
    for (int ship = 0; ship < ships; ++ship) {
        const bool isUsed = ship == first || ship == second;
        if (!isUsed && ship != avatar && any(2)) continue;
        own("Player", 10001 + ship, "PLAYER_LEVEL", "PLAYER_RANK", isUsed ? now.shipLevel : 1, isUsed ? now.shipRank : lowestRank);
        for (int slot = 0; isUsed && slot < 4; ++slot) {
            const std::string number = std::to_string((ship == second) * 4 + slot), type = std::to_string(2011 + now.deviceRank);
            devices += type + ":" + std::to_string(now.deviceLevel) + ":" + std::to_string(now.deviceRank) + ":" + number + "#";
            owned["PLAYER_DEVICE_" + std::to_string(10001 + ship) + "_" + std::to_string(slot)] = std::stoi(number);
        }
    }
    for (int drone = 0; drone < drones; ++drone) {
        const bool isUsed = drone == left || (drone == right && hasBothDrones);
        if (!isUsed && any(2)) continue;
        own("Drone", 20001 + drone, "DroneLevel", "DroneRank", isUsed ? now.droneLevel : 1, isUsed ? now.droneRank : lowestRank);
    }
    return {{"ResourceDatas", {{"StarCount", Stage() * 5}, {"VipPoints", Stage() * 3 / 2}}}, {"PlayerDatas", {{"StageTarget", Stage()}}},
            {"KeyInt", owned}, {"KeyString", {{"PlayerName", Name()}, {"UserID", Id()}, {"DATA_DEVICES", devices}}}};
}

std::vector<Rival> AllRivals() {
    std::vector<Rival> all;
    for (int rank = 0; rank < RivalRanks; ++rank)
        for (int map = 0; map < LeagueMaps; ++map)
            for (int number = 0; number < RivalsOfMap; ++number) all.push_back({rank, map, number});
    return all;
}

}  // namespace orbitfall
