#include "game/data/offers/gift_code_rules.h"

#include <algorithm>
#include <charconv>

#include "engine/store/store.h"
#include "game/data/devices/device.h"
#include "game/data/game_datas.h"
#include "game/data/offers/premium_rules.h"
#include "game/data/ships/drone_saved_datas.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"

namespace orbitfall {

static std::vector<std::string_view> SplitGift(std::string_view text, char mark) {
    std::vector<std::string_view> parts;
    for (size_t end; (end = text.find(mark)) != text.npos; text.remove_prefix(end + 1)) parts.push_back(text.substr(0, end));
    parts.push_back(text);
    return parts;
}

template <class T>
static bool ReadGift(std::string_view text, T& number) {
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size();
}

// --- what is given

void GiftCodeRules::SetPremium(int days) {
    if (days) return PremiumRules::Extend(86400.0 * days);
    GameDatas::ClearPremium();
    GameDatas::SetIsCollectPremiumDailyGift(false);
    Post<EventID::UpdatePremium>();
}

void GiftCodeRules::OpenZone(int value) { Stage_Datas::ZoneUnlocked = std::clamp(value, 0, Stage_Datas::MAX_ZONE_INDEX); }
void GiftCodeRules::OpenMap(int value) { Stage_Datas::SetStageTarget(std::clamp(value, 0, Stage_Datas::MAX_STAGE_INDEX)); }
void GiftCodeRules::SetStars(int value) { Stage_Datas::SetStarCheat(Stage_Datas::StageTarget(), Stage_Datas::ZoneUnlocked, std::clamp(value, 0, 3)); }

static void DoGift(std::string_view name, int value, Shop_Pack& pack) {
    // in the order of the kinds of rewards
    static constexpr std::string_view amounts[] = {
        "Gcoins", "Gems", "Item0", "Item1", "Item2", "Item3", "Overdrive", "Energy", "DeviceC", "DeviceB", "DeviceA", "DeviceS", "DeviceSS",
        "DroneExp", "DroneCards", "PlayerCards", "Key0", "Key1", "Key2", "WingCoins", "VipPoint", "TimeRewards"};
    static constexpr std::pair<std::string_view, void (*)(int)> deeds[] = {{"Premium", &GiftCodeRules::SetPremium},
                                                                          {"OpenZone", &GiftCodeRules::OpenZone},
                                                                          {"OpenMap", &GiftCodeRules::OpenMap},
                                                                          {"OpenStars", &GiftCodeRules::SetStars}};
    if (const auto* amount = std::ranges::find(amounts, name); amount != std::end(amounts)) pack.At(int(amount - amounts)) = value;
    for (const auto& [deed, run] : deeds)
        if (deed == name) run(value);
}

// What is the same stands together.
static void AddGifts(std::vector<Granted::Item>& items, const Granted& more) {
    for (const Granted::Item& item : more.items) {
        const auto isSame = [&](const Granted::Item& other) { return other.kind == item.kind && other.id == item.id; };
        if (const auto same = std::ranges::find_if(items, isSame); same != items.end()) same->amount += item.amount;
        else items.push_back(item);
    }
}

Granted GiftCodeRules::HandleAction(std::string_view action) {
    reloadScene = false;
    Granted granted;
    Shop_Pack pack;
    for (const std::string_view entry : SplitGift(action, ';')) {
        const size_t colon = entry.find(':');
        if (colon == entry.npos) continue;
        const std::string_view name = entry.substr(0, colon), value = entry.substr(colon + 1);
        int number = 0;
        if (name.starts_with('~')) AddGifts(granted.items, Repair(name, value));
        else if (ReadGift(value, number)) DoGift(name, number, pack);
    }
    const Granted given = Grant(pack, {.most = 6, .isAnyDrone = true, .isAnyShip = true});
    AddGifts(granted.items, given);
    granted.vipLevel = given.vipLevel;
    return granted;
}

// --- repairs

static bool IsGiftShip(int id) { return id >= ShipId::Kestrel && id <= ShipId::Kraken; }
static bool IsGiftDrone(int id) { return id >= DroneId::Spike && id <= DroneId::Triplet; }

static Granted GiveDevices(std::string_view value) {
    std::vector<int> numbers;  // id, level, rank, count
    for (const std::string_view part : SplitGift(value, '-'))
        if (!ReadGift(part, numbers.emplace_back())) return {};
    if (numbers.size() != 4) return {};
    const gear::Device device(Format("{0}:{1}:{2}:-1", numbers[0], numbers[1], numbers[2]));
    const bool isKnown = device.Type() >= 1 && device.Type() <= 5 && device.rank >= 0 && device.rank <= 4;
    if (!isKnown || device.lv < 0 || device.lv > Device_Saved_Data::GetDeviceLevelMax()) return {};
    Granted granted;
    for (int i = std::min(numbers[3], Device_Saved_Data::MaxCount); i > 0; --i) {
        Device_Saved_Data::AddDevice(device, true);
        granted.items.push_back({Reward::DeviceC + device.rank, 1, device.id});
    }
    Device_Saved_Data::Backup();
    return granted;
}

Granted GiftCodeRules::Unlock(bool isShip, int id, int rank, int level) {
    if (isShip ? !IsGiftShip(id) : !IsGiftDrone(id)) return {};
    rank = std::clamp(rank, 0, UnitProgress::MAX_RANK_INDEX);
    isShip ? Player_Saved_Datas::SetPlayerUnlocked(id, PurchaseType::Free) : Drone_Saved_Datas::SetDroneUnlocked(id, PurchaseType::Free);
    isShip ? Player_Saved_Datas::SetPlayerRank(id, rank) : Drone_Saved_Datas::SetDroneRank(id, rank);
    if (level > 0) isShip ? Player_Saved_Datas::SetPlayerLevel(id, level) : Drone_Saved_Datas::SetDroneLevel(id, level);
    reloadScene = true;
    return {};
}

Granted GiftCodeRules::SetSaved(std::string_view kind, std::string_view key, std::string_view value) {
    int whole = 0;
    float broken = 0;
    if (kind == "SetString") Store::Set(key, value);
    else if (kind == "SetInt" && ReadGift(value, whole)) Store::Set(key, whole);
    else if (kind == "SetFloat" && ReadGift(value, broken)) Store::Set(key, broken);
    else return {};
    Device_Saved_Data::RefreshDatas();
    reloadScene = true;
    return {};
}

Granted GiftCodeRules::Repair(std::string_view name, std::string_view value) {
    const std::vector<std::string_view> fields = SplitGift(name.substr(1), '-');
    const std::string_view what = fields[0];
    if (what == "Devices") return GiveDevices(value);
    if (fields.size() > 1 && what.starts_with("Set")) return SetSaved(what, fields[1], value);

    int id = 0, rank = 0, number = 0;
    if (fields.size() < 2 || !ReadGift(fields[1], id) || !ReadGift(value, number)) return {};
    if (what == "ShipCard" && IsGiftShip(id)) return Grant(Reward::PlayerCards, number, id);
    if (what == "DroneCard" && IsGiftDrone(id)) return Grant(Reward::DroneCards, number, id);
    if (fields.size() < 3 || !ReadGift(fields[2], rank)) return {};
    if (what == "ShipUnlock" || what == "DroneUnlock") return Unlock(what == "ShipUnlock", id, rank, number);
    return {};
}

}  // namespace orbitfall
