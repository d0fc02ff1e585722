#include "game/data/daily/key_boxes.h"

#include <algorithm>

#include "engine/device/device.h"
#include "engine/store/store.h"
#include "engine/time/random.h"
#include "game/data/offers/energy_shop_rules.h"
#include "game/data/price.h"
#include "game/framework/base/my_library.h"
#include "game/online/line/ads_caller.h"

namespace orbitfall {

static Key FreeSince(int box) { return Key("TIME_OPEN_BOX", box); }
static Key FirstFree(int box) { return Key("FIRST_FREE_BOX", box); }

int KeyBoxes::Keys(int box) { return Stock::Count(Reward::Key0 + box); }

bool KeyBoxes::BuyMissingKeys(int box) {
    const int missing = MissingKeys(box);
    if (missing == 0 || !Pay({.Gems = missing * KeyPrices[size_t(box)]})) return false;
    Stock::Add(Reward::Key0 + box, missing);
    return true;
}

// The best box has to be waited for from the beginning.
double KeyBoxes::SecondsToFree(int box) {
    if (IsFirstFree(box)) return 0;
    return std::max(0., AllTimeAds[size_t(box)] - MyLibrary::SecondsSince(FreeSince(box)));
}

bool KeyBoxes::IsFirstFree(int box) { return box < 2 && Store::Get(FirstFree(box), 0) == 0; }

bool KeyBoxes::IsFreeNow(int box) { return IsTimeAdsReady(box) && (IsFirstFree(box) || AdsCaller::CanReward()); }

bool KeyBoxes::IsFocus() {
    for (int box = 0; box < Kinds; ++box)
        if (CanOpen(box)) return true;
    return false;
}

void KeyBoxes::Restart() {
    for (int box = 0; box < Kinds; ++box) MyLibrary::UpdateSystemTimeSaved(FreeSince(box));
}

// --- opening

std::optional<Granted> KeyBoxes::OpenWithKeys(int box) {
    if (MissingKeys(box) > 0) return {};
    Stock::Add(Reward::Key0 + box, -BoxKeyCost);
    return Open(box);
}

std::optional<Granted> KeyBoxes::OpenFree(int box) {
    if (!IsTimeAdsReady(box)) return {};
    MyLibrary::UpdateSystemTimeSaved(FreeSince(box));
    if (box < 2) Store::Set(FirstFree(box), 1);
    return Open(box);
}

// How much of a kind a box brings; the table says how much where nothing is drawn.
static int DrawAmount(int box, int kind, int inTable) {
    struct Range {
        int from, before, step;
    };
    struct Amounts {
        int kind;
        std::array<Range, KeyBoxes::Kinds> byBox;  // without a step: as the table says
    };
    static constexpr Amounts drawn[] = {
        {Reward::Coins, {{{3, 10, 1000}, {10, 16, 1000}, {20, 41, 1000}}}},
        {Reward::Gems, {{{}, {3, 7, 10}, {10, 16, 20}}}},
        {Reward::Item0, {{{1, 2, 1}, {2, 5, 1}, {}}}},
        {Reward::Overdrive, {{{}, {2, 5, 1}, {3, 6, 1}}}},
        {Reward::Energy, {{{}, {3, 6, 10}, {}}}},
        {Reward::DeviceC, {{{}, {1, 4, 1}, {}}}},
        {Reward::DroneExp, {{{5, 13, 1000}, {10, 19, 2000}, {15, 21, 3000}}}},
        {Reward::DroneCards, {{{10, 21, 1}, {5, 9, 1}, {10, 21, 1}}}},
        {Reward::PlayerCards, {{{}, {1, 4, 1}, {3, 8, 1}}}},
        {Reward::WingCoins, {{{3, 9, 1}, {15, 29, 1}, {}}}},
        {Reward::VipPoint, {{{}, {2, 4, 1}, {5, 6, 1}}}}};
    if (kind == Reward::Gems && inTable > 1)  // members get gems where others get energy
        return box == 1 ? EnergyShopRules::GetExchangeGemsFromEnergy(Random::Int(3, 6) * 10) : inTable;
    if (kind == Reward::WingCoins && box == 2) return 35 + 2 * Random::Int(0, 11);
    const int row = Reward::IsItem(kind) ? int(Reward::Item0) : kind;
    for (const Amounts& amounts : drawn)
        if (const Range& range = amounts.byBox[size_t(box)]; amounts.kind == row && range.step > 0)
            return Random::Int(range.from, range.before) * range.step;
    return inTable;
}

// Each draw brings cards of one drone or ship, of any that there are.
Granted KeyBoxes::Open(int box) {
    const Shop_Pack table = Shop_Pack::BoxRewards(box);
    Granted all;
    for (const int kind : Shop_Pack::GetListIndexRandomRewards(table, NumberRewards[size_t(box)], box)) {
        Shop_Pack pack;
        pack.At(kind) = DrawAmount(box, kind, Shop_Pack::GetValueByIndex(table, kind));
        const Granted one = Grant(pack, {.most = 1, .isAnyDrone = true, .isAnyShip = true});
        all.items.insert(all.items.end(), one.items.begin(), one.items.end());
        all.vipLevel = std::max(all.vipLevel, one.vipLevel);
    }
    return all;
}

}  // namespace orbitfall
