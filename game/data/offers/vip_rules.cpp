#include "game/data/offers/vip_rules.h"

#include <algorithm>
#include <cmath>

#include "engine/store/store.h"
#include "game/data/game_datas.h"
#include "game/data/price.h"
#include "game/framework/base/language_manager.h"

namespace orbitfall {

int VipRules::ReachVip(int addPoint) {
    const int before = GameDatas::PlayerVipLevel();
    GameDatas::VipPoints += addPoint;
    const int now = GameDatas::PlayerVipLevel();
    return now > before ? now : -1;
}

int VipRules::PointsOfNext() { return listVipPointNeeds[size_t(std::min(GameDatas::PlayerVipLevel(), Levels - 1))]; }

// --- the packs

static Key BoughtKey(int index) { return Key("IsBoughtVipRewards", index); }

bool VipRules::IsDailyBought(int index) { return Store::Get(Key("VIP_DAILY_PURCHASE", index), 0) == 1; }
void VipRules::SetDailyBought(int index, bool isBought) { Store::Set(Key("VIP_DAILY_PURCHASE", index), int(isBought)); }

VipRules::PackState VipRules::StateOf(int index) {
    if (index >= GameDatas::PlayerVipLevel()) return PackState::Locked;
    if (IsDailyBought(index)) return PackState::BoughtToday;
    return Store::Get(BoughtKey(index), 0) == 1 ? PackState::ForMoney : PackState::ForGems;
}

std::optional<Granted> VipRules::BuyForGems(int index) {
    if (StateOf(index) != PackState::ForGems || !Pay({.Gems = allCostSaleVipRewards[size_t(index)]})) return {};
    Store::Set(BoughtKey(index), 1);
    return Grant(Shop_Pack::allVipRewards[size_t(index) + 1]);
}

Purchase VipRules::PurchaseOf(int index) {
    return {.pack = Shop_Pack::allVipRewards[size_t(index) + 1], .deed = "VipPack", .id = index, .value = Purchase::Today()};
}

// --- the gift

bool VipRules::HasFreeGift() { return !IsGetVipFree && GameDatas::PlayerVipLevel() > 0; }

static Granted::Item FreeMinutes(int index) { return {.kind = Reward::Item0, .amount = VipRules::TimeFreeItems[size_t(index)], .isTime = true}; }

std::vector<Granted::Item> VipRules::GiftOf(int index) {
    const Shop_Pack& pack = Shop_Pack::allVipRewardsFree[size_t(index) + 1];
    std::vector<Granted::Item> items{FreeMinutes(index)};
    for (const int kind : Shop_Pack::GetListIndexRewards(pack)) items.push_back({kind, Shop_Pack::GetValueByIndex(pack, kind)});
    return items;
}

std::optional<Granted> VipRules::ClaimFree() {
    if (!HasFreeGift()) return {};
    IsGetVipFree = 1;
    IsVipFreeItems += 1;
    const int level = GameDatas::PlayerVipLevel();
    Granted granted = Grant(Shop_Pack::allVipRewardsFree[size_t(level)]);
    granted.items.insert(granted.items.begin(), FreeMinutes(level - 1));
    return granted;
}

void VipRules::ResetVipFree() {
    for (int i = 0; i < Levels; ++i) SetDailyBought(i, false);
    IsGetVipFree = 0;
}

// --- what purchases count

std::string VipPrices::TextOf(int points) { return Say("txt_plusvippoints", points); }

int VipPrices::GetVipPoint(int index) {
    return index >= 0 && index < int(allCostProducts.size()) ? allCostProducts[size_t(index)] * multipleVipPoint : 0;
}

int VipPrices::GetPlayerVipPoint(int index, int rank) {
    if (rank < 2 || rank > 5 || index < 0 || index >= 24) return 0;
    return PlayerFakePriceForVipPoints[size_t(rank - 2)][size_t(index)] * multipleVipPoint;
}

int VipPrices::GetCostBeforeOffer(int index, int rank) {
    constexpr double multiples[][4] = {  // of the first two ships, the third, and those of odd and of even index
        {8 / 3., 2.25, 2, 1.875}, {4.125, 34 / 9., 37 / 12., 2.25}, {4, 3.75, 3, 2.25}};
    const int group = index < 2 ? 0 : index == 2 ? 1 : index % 2 ? 2 : 3;
    const double cost = GetPlayerVipPoint(index, rank) / multipleVipPoint - 0.01;
    return int(std::nearbyint(cost * multiples[std::clamp(rank - 3, 0, 2)][group]));
}

int VipPrices::GetDroneVipPoint(int index, int rank) { return index == 7 && rank == 2 ? 5 * multipleVipPoint : 0; }

}  // namespace orbitfall
