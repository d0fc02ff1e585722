#include "service/rules/rivals.h"

#include <algorithm>
#include <random>

namespace orbitfall {

constexpr const char* RivalNames[] = {
    "Marlow",   "Juniper",  "Ashwin",   "Okapi",    "Sunny",    "Tamsin",   "Bolt",     "Corvina",  "Dario",    "Elsbeth",  "Fennec",
    "Gustav",   "Hoshi",    "Imani",    "Jasper",   "Kestutis", "Lumi",     "Moss",     "Nadira",   "Otis",     "Pavel",    "Quill",
    "Rosalba",  "Sparrow",  "Tobias",   "Umber",    "Vesna",    "Wren",     "Xanthe",   "Yusuf",    "Zora",     "Anouk",    "Barnaby",
    "Calypso",  "Dumpling", "Eskil",    "Falko",    "Ginger",   "Hazel",    "Ilse",     "Jolanta",  "Kumquat",  "Leander",  "Mirela",
    "Nimbus",   "Olave",    "Pepper",   "Quentin",  "Runa",     "Sorrel",   "Thorben",  "Ulla",     "Viggo",    "Waffle",   "Xaver",
    "Yarrow",   "Zelda R.", "Amaru",    "Bramble",  "Cosmo",    "Dragana",  "Emre",     "Figaro",   "Greta",    "Hollis",   "Indigo",
    "Jarek",    "Kiwi",     "Lorcan",   "Maple",    "Nikola",   "Oriole",   "Pascal",   "Radish",   "Selma",    "Tarquin",  "Ursa",
    "Valdis",   "Willow",   "Yoko M.",  "Zephyr",   "Aurelio",  "Biscuit",  "Cleo",     "Django",   "Edda",     "Fjord",    "Gwen",
    "Hector",   "Isolde",   "Jinx",     "Katya",    "Linus",    "Mango",    "Noor",     "Odin K.",  "Petra",    "Rocket",   "Saoirse",
    "Tilda",    "Urban",    "Vela",     "Winnie"};

std::string Rival::Id() const {
    return "PVP_Machine_" + std::to_string(rank) + "_" + std::to_string(map) + "_" + std::to_string(number);
}

// Each name once, then any.
std::string Rival::Name() const {
    const size_t count = std::size(RivalNames), index = size_t(Index());
    return RivalNames[index < count ? index : std::minstd_rand(unsigned(index) * 7919)() % count];
}

// The ships' levels at each league rank, from the weakest rival to the strongest.
struct RivalLevels {
    int weakest, strongest;
};
constexpr RivalLevels LevelsOfRank[] = {{1, 20},   {5, 30},   {8, 45},    {15, 70},   {30, 100},
                                        {50, 140}, {75, 190}, {100, 240}, {130, 300}, {160, 360}};
constexpr int LastLevels[] = {10, 20, 30, 60, 120, 250, 500};  // of each rank of a ship or drone

Json Rival::Profile() const {
    std::minstd_rand random(unsigned(Index()) * 104'729 + 1);
    const auto any = [&](int below) { return int((random() >> 8) % unsigned(below)); };
    const RivalLevels& levels = LevelsOfRank[rank];
    const int level = levels.weakest + (levels.strongest - levels.weakest) * number / (RivalsOfMap - 1);
    const int ships = 4 + rank * 2, drones = 2 + rank, first = any(ships), second = (first + 1 + any(ships - 1)) % ships;
    const int left = any(drones), right = (left + 1 + any(drones - 1)) % drones;

    Json owned = {{"AvatarId", any(ships)}, {"PlayerUsed0", 10001 + first}, {"PlayerUsed1", 10001 + second},
                  {"DroneUsed0", 20001 + left}, {"DroneUsed1", 20001 + right}, {"TECHLAB_LV", std::min(level / 12, 30)}};
    const auto own = [&](const char* unlocked, const char* levelled, const char* ranked, int id, int itsLevel) {
        owned[unlocked + std::to_string(id)] = 1;
        owned[levelled + std::to_string(id)] = itsLevel;
        owned[ranked + std::to_string(id)] = int(std::ranges::lower_bound(LastLevels, itsLevel) - LastLevels);
    };
    for (int ship = 0; ship < ships; ++ship)
        own("PlayerUnlocked", "PLAYER_LEVEL", "PLAYER_RANK", 10001 + ship, ship == first || ship == second ? level : level / 2 + 1);
    for (int drone = 0; drone < drones; ++drone)
        own("DroneUnlocked", "DroneLevel", "DroneRank", 20001 + drone, (drone == left || drone == right ? level : level / 2) / 2 + 1);
    for (int stat = 0; stat < 4; ++stat) owned["PlayerStatPoints" + std::to_string(stat)] = level / 3;

    const int stage = std::min(12 + level / 2, 249);
    return {{"ResourceDatas", {{"StarCount", stage * 5}, {"VipPoints", 0}}}, {"PlayerDatas", {{"StageTarget", stage}}}, {"KeyInt", owned},
            {"KeyString", {{"PlayerName", Name()}, {"UserID", Id()}}}};
}

std::array<Rival, 500> AllRivals() {
    std::array<Rival, 500> all;
    for (int index = 0; index < int(all.size()); ++index)
        all[size_t(index)] = {index / (LeagueMaps * RivalsOfMap), index / RivalsOfMap % LeagueMaps, index % RivalsOfMap};
    return all;
}

}  // namespace orbitfall
