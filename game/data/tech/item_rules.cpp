#include "game/data/tech/item_rules.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/text_language.h"
#include "engine/store/store.h"
#include "game/data/game_datas.h"
#include "game/data/price.h"
#include "game/data/ships/droid_data_balance.h"
#include "game/framework/base/language_manager.h"

namespace orbitfall {

struct DropItemStat {
    int firstCost;
    std::array<float, 6> amounts{};  // up to the first 0
    int perPoint = 0, more = 0;      // the price of later points; none: there is but one point
};

// By item (1 to 3, then the droids) and stat.
static constexpr DropItemStat dropItemStats[6][5] = {
    {{90, {8}}, {100}, {600}, {80, {14, 16, 18, 19, 20}, 55, 40}, {900, {30}}},
    {{100, {5}}, {35, {6, 8, 10, 11, 12}, 25, 15}, {500}, {80, {8, 9, 10, 11, 12}, 55, 40}, {900}},
    {{120, {8}}, {300}, {65, {8, 10, 12, 14, 15}, 40, 30}, {80, {12, 14, 16, 17, 18}, 60, 50}, {900}},
    {{80},
     {35, {30, 60, 90, 120, 150, 15}, 25, 15},
     {45, {2.5f, 5, 7.5f, 10, 12.5f}, 35, 20},
     {60, {10, 20, 30, 40, 50}, 45, 25},
     {80, {20, 40, 60, 80, 100}, 60, 50}},
    {{100}, {50, {15, 30, 45, 60, 75, 15}, 33, 23}, {65, {15, 30, 45, 60, 75}, 50, 40}, {600}, {900}},
    {{120}, {50, {15, 30, 45, 60, 75, 15}, 40, 30}, {65, {15, 30, 45, 60, 75}, 50, 40}, {600}, {900}},
};

static const DropItemStat* FindDropItemStat(int item, int stat) {
    if (stat < 0 || stat > 4) return nullptr;
    if (item >= 1 && item <= ItemRules::NumberItemNormal) return &dropItemStats[item - 1][stat];
    if (item >= 101 && item <= 100 + ItemRules::NumberDroid) return &dropItemStats[item - 101 + ItemRules::NumberItemNormal][stat];
    return nullptr;
}

int ItemRules::GetStatPoints(int item, int stat) {
    const int points = Store::Get(Key("DROPITEMS_POINTS", item, "_", stat), 0);
    if (stat != 0 || item <= 100 || points == 1 || !Droid_Data_Balance::IsBought(item)) return std::clamp(points, 0, 1'000'000);
    SetStatPoints(item, 0, 1);
    return 1;
}
void ItemRules::SetStatPoints(int item, int stat, int points) { Store::Set(Key("DROPITEMS_POINTS", item, "_", stat), points); }

std::span<const float> ItemRules::AllStatAmounts(int item, int stat) {
    const DropItemStat* found = FindDropItemStat(item, stat);
    if (!found) return {};
    const auto& amounts = found->amounts;
    return {amounts.begin(), std::find(amounts.begin(), amounts.end(), 0.0f)};
}

// A sixth amount is the gain of each point beyond the fifth.
static float AmountAt(std::span<const float> amounts, int points) {
    if (points < 1 || amounts.empty()) return 0;
    if (amounts.size() == 6 && points > 5) return amounts[4] + amounts[5] * float(points - 5);
    return amounts[std::min(size_t(points), amounts.size()) - 1];
}

float ItemRules::GetStatValue(int item, int stat) { return AmountAt(AllStatAmounts(item, stat), GetStatPoints(item, stat)); }

int ItemRules::GetCostUpgrade(int item, int stat, int points) {
    const DropItemStat* found = FindDropItemStat(item, stat);
    if (!found) return 0;
    if (points <= 0) return found->firstCost;
    return found->perPoint * (item > 100 ? std::min(points, 19) : points) + found->more;
}

int ItemRules::GetVipUnlock(int tab, int stat) {
    static constexpr std::array<int, 5> levels = {0, 1, 2, 4, 6};
    if (stat < 0 || stat > 4) return 0;
    return tab == 0 && stat == 0 ? 1 : levels[size_t(stat)];
}

std::string ItemRules::GetItemName(int item) {
    switch (item) {
        case 1: return Say("txt_item_powerup");
        case 2: return Say("txt_item_superpower");
        case 3: return Say("txt_item_gainhp");
        case 101: case 102: case 103: return Say(Key("txt_dropitem_name_", item));
    }
    return "Item";
}

bool ItemRules::IsGraded(int item, int stat) {
    const DropItemStat* found = FindDropItemStat(item, stat);
    return found && found->perPoint > 0;
}

int ItemRules::GetGrade(int item, int stat) { return AllStatAmounts(item, stat).size() == 6 ? GetStatPoints(item, stat) / 5 : 0; }
int ItemRules::GetPips(int item, int stat) { return std::min(GetStatPoints(item, stat) - 5 * GetGrade(item, stat), 5); }

ItemRules::Next ItemRules::NextOf(int item, int stat) {
    const int points = GetStatPoints(item, stat), place = int(std::ranges::find(items, item) - items.begin());
    const bool isEndless = AllStatAmounts(item, stat).size() == 6;
    if (points >= (IsGraded(item, stat) ? 5 : 1) && !isEndless) return Next::Nothing;
    if (points > 0) return Next::Point;
    if (stat > 0 && GetStatPoints(item, stat - 1) < 1) return Next::Order;
    return GameDatas::PlayerVipLevel() < GetVipUnlock(place, stat) ? Next::Vip : Next::Point;
}

bool ItemRules::Buy(int item, int stat) {
    const int points = GetStatPoints(item, stat);
    if (NextOf(item, stat) != Next::Point || !Pay({.WingCoins = GetCostUpgrade(item, stat, points)})) return false;
    SetStatPoints(item, stat, points + 1);
    if (item > 100 && stat == 0 && !Droid_Data_Balance::IsBought(item)) Droid_Data_Balance::SetBought(item);
    return true;
}

std::string ItemRules::GetItemInfo(int item, int stat) {
    const int points = GetStatPoints(item, stat);
    const std::span<const float> amounts = AllStatAmounts(item, stat);
    const std::string text = Say(Key("txt_dropitem_info_", item, "_", stat + 1)), next = Say("txt_item_upgrade") + ": ";
    if (amounts.empty()) return points < 1 ? next + text : text;
    const bool isDone = NextOf(item, stat) == Next::Nothing;
    float value = AmountAt(amounts, isDone ? points : points + 1);
    if ((item == 2 && stat == 1) || (item == 3 && stat == 2)) value *= 5;  // so much of the wait is gone
    const std::string percent = PercentText(value);
    return isDone ? Format(text, percent) : next + Format(text, "<color=#6ff0b0>" + percent + "</color>");
}

}  // namespace orbitfall
