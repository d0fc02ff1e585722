#include "game/data/offers/gem_shop_rules.h"

#include "engine/store/store.h"
#include "engine/time/random.h"
#include "game/data/stages/stage_datas.h"
#include "game/data/start_counts.h"
#include "game/framework/base/my_library.h"

namespace orbitfall {

constexpr const char *keyActive = "TIME_FIRST_PURCHASE_ACTIVE", *keyWaiting = "TIME_FIRST_PURCHASE_INACTIVE";
constexpr const char *keyActiveLife = "TIME_RANDOME_RESET_SALE_GEMPACK", *keyWaitingLife = "TIME_RANDOM_START_FIRST_PURCHASE";
static constexpr SavedAmount isBonusWaiting{"IsFirstPurchase"}, countActiveFirstPurchase{"COUNT_ACTIVE_FIRST_PURCHASE", 1};

// --- the bonus

// To the end of the weekend if that is near, else a day and a half.
float GemShopRules::GetRandomLifeTimeSaleGemPacks() {
    const DateTime today = DateTime::Today();
    const int day = today.DayOfWeek();
    return day >= 4 ? float((today.AddDays(8 - day) - DateTime::Now()).TotalSeconds()) : 129600;
}

void GemShopRules::SetActive(bool on) {
    isBonusWaiting = !on;
    MyLibrary::UpdateSystemTimeSaved(on ? keyActive : keyWaiting);
    if (on) {
        countActiveFirstPurchase += 1;
        Store::Set(keyActiveLife, GetRandomLifeTimeSaleGemPacks());
    } else {
        const int fewest = IsPaid ? 68 : 30;
        Store::Set(keyWaitingLife, float(Random::Int(fewest, fewest + 17)) * 3600);
    }
}

bool GemShopRules::IsFirstPurchase() {
    const char* start = isBonusWaiting ? keyWaiting : keyActive;
    double elapsed = MyLibrary::GetTotalSecondsTravelTime(start);
    if (elapsed == -1 || (isBonusWaiting && elapsed < 0)) {
        MyLibrary::UpdateSystemTimeSaved(start);
        elapsed = 0;
    }
    const float life = isBonusWaiting ? Store::Get(keyWaitingLife, 108000.f) : Store::Get(keyActiveLife, GetRandomLifeTimeSaleGemPacks());
    if (elapsed < -1 || elapsed >= double(life)) SetActive(isBonusWaiting);
    return !isBonusWaiting && StartCounts::OpenGameCount() >= 5 && Stage_Datas::StageTarget() > 14;
}

double GemShopRules::BonusSecondsLeft() {
    return IsFirstPurchase() ? std::max(0., double(Store::Get(keyActiveLife, GetRandomLifeTimeSaleGemPacks())) - MyLibrary::GetTotalSecondsTravelTime(keyActive)) : 0;
}

void GemShopRules::EndFirstPurchase() { SetActive(false); }

void GemShopRules::CountPurchase() {
    const bool hadBonus = IsFirstPurchase();
    IsPaid = 1;
    if (hadBonus) EndFirstPurchase();
    specials[IsHasFirstSpecialPacks() ? 0 : 1].CountPurchase();
}

float GemShopRules::FirstPurchaseAmount() { return IsPaid || countActiveFirstPurchase % 3 ? 1.5f : 2; }

// --- special packs

int GemShopRules::Special::Left() const { return std::max(0, stock - Store::Get(bought, 0)); }

double GemShopRules::Special::SecondsLeft() const {
    return MyLibrary::IsSaved(start) ? std::max(0., seconds - MyLibrary::GetTotalSecondsTravelTime(start)) : 0;
}

void GemShopRules::Special::CountPurchase() const { Store::Set(bought, Store::Get(bought, 0) + 1); }

bool GemShopRules::IsHasFirstSpecialPacks() {
    return specials[0].Left() > 0 && (!MyLibrary::IsSaved(specials[0].start) || specials[0].SecondsLeft() > 0);
}

bool GemShopRules::IsCheckFirstSpecialPacks() {
    if (!MyLibrary::IsSaved(specials[0].start)) MyLibrary::UpdateSystemTimeSaved(specials[0].start);
    return IsHasFirstSpecialPacks();
}

bool GemShopRules::IsCheckSaleSpecialPacks() {
    if (!IsHasSalePacks) {
        IsHasSalePacks = 1;
        MyLibrary::UpdateSystemTimeSaved(specials[1].start);
    }
    return specials[1].Left() > 0 && specials[1].SecondsLeft() > 0;
}

void GemShopRules::DailyReset() { IsHasSalePacks = 0; }

}  // namespace orbitfall
