// Videos that are rewarded, and adverts; premium members need none.
#pragma once

#include "engine/scene/signal.h"
#include "game/data/game_datas.h"
#include "game/framework/base/saved_amount.h"

namespace orbitfall {

enum class AdPos {
    XCoins, SupplyGift, Reborn, OpenBox, QuestBonus, XTimeRewards, FreeGems, BonusDay, BattlePass, Inrerest, FreeBooster, FreeItems,
    FreeDevices, FreeCards, ShopEnergy, QuestVideo, BoardItems, BonusOpenBox,
};

struct AdsCaller {
    static constexpr SavedAmount CountThroughAds{"CountThroughAds", 0, -1, true};  // coming adverts that give way to the game's own
    static inline void (*playVideo)(const Call<bool>& onFinish) = nullptr;  // of whoever has some; none: there is never one to show
    static bool IsRewardedVideoReady() { return playVideo; }
    // Tells whether the reward is due.
    static void ShowRewardedVideo(AdPos, const Call<>& onStart, const Call<bool>& onFinish) {
        const bool isSkipped = GameDatas::IsProVersion();
        if (isSkipped || playVideo) onStart();
        if (isSkipped || !playVideo) return onFinish(isSkipped);
        playVideo(onFinish);
    }
    // After a battle. Whoever wants to be rid of adverts is shown the membership first.
    static void CallEndgameInterstitial(const Call<>& /*removeAds*/, const Call<>& onExit) { onExit(); }
};

}  // namespace orbitfall
