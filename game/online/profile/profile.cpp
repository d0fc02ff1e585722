#include "game/online/profile/profile.h"

#include <algorithm>

#include "game/data/game_datas.h"
#include "game/data/ships/unit_progress.h"
#include "game/data/ships/unit_rules.h"
#include "game/data/tech/tech_datas.h"
#include "game/online/accounts/data_struct.h"
#include "game/online/line/pilot_name.h"

namespace orbitfall {

// --- reading the record

static int NumberOf(const std::map<std::string, int>& numbers, const std::string& key, int fallback = 0) {
    const auto found = numbers.find(key);
    return found == numbers.end() ? fallback : found->second;
}

static std::string TextOf(const ProfileStruct& profile, const std::string& key) {
    const auto found = profile.KeyString.find(key);
    return found == profile.KeyString.end() ? "" : found->second;
}

static Profile::Stat ReadStat(const ProfileStruct& profile, int stat, int vip, int labLevel) {
    const std::string number = std::to_string(stat);
    const int points = std::max(NumberOf(profile.KeyInt, "PlayerStatPoints" + number), 0);
    const bool isTalent = stat >= Tech_Talent::startIndex;
    const bool isPaid = points > 0 || NumberOf(profile.KeyInt, "STAT_UNLOCKED" + number) == 1;
    const bool isFree = Tech_Datas::CostUnlockStats[size_t(stat)] < 1;
    return {stat, std::min(points / 10, labLevel) + 1, isTalent ? Tech_Talent::IsUnlocked(stat, vip) : isFree || isPaid};
}

static std::vector<Profile::Stat> ReadStats(const ProfileStruct& profile, int vip, int labLevel) {
    std::vector<Profile::Stat> stats;
    for (int stat = 0; stat < Tech_Talent::startIndex; ++stat) stats.push_back(ReadStat(profile, stat, vip, labLevel));
    for (const TalentSort& talent : Tech_Talent::allTalentSort()) stats.push_back(ReadStat(profile, talent.indexTalent, vip, labLevel));
    return stats;
}

struct UnitKeys {
    const char *unlocked, *rank, *level;
};

static std::vector<Profile::Unit> ReadUnits(const ProfileStruct& profile, bool areDrones) {
    const UnitKeys keys = areDrones ? UnitKeys{"DroneUnlocked", "DroneRank", "DroneLevel"}
                                    : UnitKeys{"PlayerUnlocked", "PLAYER_RANK", "PLAYER_LEVEL"};
    std::vector<Profile::Unit> units;
    for (const int id : UnitRules::GetOrder(areDrones)) {
        if (!UnitRules::IsActived(id)) continue;
        const auto read = [&](const char* key) { return NumberOf(profile.KeyInt, key + std::to_string(id)); };
        Profile::Unit unit{id, read(keys.unlocked) == 1, UnitProgress::LowestRank, 0};
        if (unit.isOwned) {
            unit.rank = std::clamp(read(keys.rank), 0, UnitProgress::MAX_RANK_INDEX);
            unit.level = std::clamp(read(keys.level), 0, UnitProgress::MaxLevelPerRanks.back());
        }
        units.push_back(unit);
    }
    return units;
}

static std::vector<Profile::Item> ReadItems(const ProfileStruct& profile) {
    std::vector<Profile::Item> items;
    for (const int item : ItemRules::items) {
        int stat = 4;
        while (stat > 0 && NumberOf(profile.KeyInt, "DROPITEMS_POINTS" + std::to_string(item) + "_" + std::to_string(stat)) < 1) --stat;
        items.push_back({item, stat});
    }
    return items;
}

static std::vector<Profile::Gear> ReadDevices(const ProfileStruct& profile) {
    constexpr int none = -1;
    const std::vector<gear::Device> all = Device_Saved_Data::GetAllDevices(TextOf(profile, Device_Saved_Data::key));
    std::vector<Profile::Gear> devices;
    for (const int slot : {0, 1}) {
        const int ship = NumberOf(profile.KeyInt, "PlayerUsed" + std::to_string(slot));
        if (ship < ShipId::Kestrel || ship > ShipId::Kraken) continue;
        for (int place = 0; place < 4; ++place) {
            const int worn = NumberOf(profile.KeyInt, "PLAYER_DEVICE_" + std::to_string(ship) + "_" + std::to_string(place), none);
            const auto found = std::ranges::find(all, worn, &gear::Device::instanceId);
            if (worn != none && found != all.end() && found->IsKnown()) devices.push_back({*found, ship});
        }
    }
    return devices;
}

Profile::Profile(const ProfileStruct& profile)
    : name(PilotName::Shown(TextOf(profile, "PlayerName"))),
      id(PilotName::Shown(TextOf(profile, "UserID"))),
      avatar(NumberOf(profile.KeyInt, "AvatarId")),
      vip(GameDatas::GetVipLevel(NumberOf(profile.ResourceDatas, "VipPoints"))),
      stageTarget(std::max(NumberOf(profile.PlayerDatas, "StageTarget"), 0)),
      stars(std::max(NumberOf(profile.ResourceDatas, "StarCount"), 0)),
      labLevel(std::clamp(NumberOf(profile.KeyInt, "TECHLAB_LV"), 0, Tech_Datas::MAX_LV_TECHLAB)),
      stats(ReadStats(profile, vip, labLevel)),
      ships(ReadUnits(profile, false)),
      drones(ReadUnits(profile, true)),
      items(ReadItems(profile)),
      devices(ReadDevices(profile)) {}

Profile Profile::Player() {
    ProfileStruct profile;
    profile.GetDataFromDisk();
    return Profile(profile);
}

int Profile::CountOwned(const std::vector<Unit>& units) { return int(std::ranges::count(units, true, &Unit::isOwned)); }

}  // namespace orbitfall
