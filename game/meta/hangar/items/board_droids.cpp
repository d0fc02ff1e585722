#include "game/meta/hangar/items/board_droids.h"

#include <cmath>

#include "engine/draw/text_language.h"
#include "engine/store/store.h"
#include "game/data/game_datas.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/network.h"
#include "game/online/line/ads_caller.h"
#include "game/ui/language_text.h"
#include "game/ui/rewards/bonus_effect.h"
#include "game/ui/widgets/living_text.h"

namespace orbitfall {

constexpr std::string_view droidPictures[] = {"droid_guard", "droid_magnet", "droid_warden"};
static std::string LargeDroid(int id) { return std::string(droidPictures[size_t(id - 101)]) + "_big"; }
static std::string NameOfDroid(int id) { return Say(Key("txt_droid_name_", id)); }

// --- unlocking

void Popup_UnlockDroid::SetPopup(int droid) {
    id = droid;
    Fit(*icon, LargeDroid(id), 4);
    name->SetText(UpperCase(NameOfDroid(id)));
    stars->SetNumbers(GameDatas::StarCount, Droid_Data_Balance::GetUnlockStarCost(id));
    price->SetPrice({.Gems = Droid_Data_Balance::GetUnlockCost(id)}, Say("txt_unlocknow"));
    ShowVideo(price->node, Droid_Data_Balance::GetUnlockCost(id) == 0);
    node.Show();
}

void Popup_UnlockDroid::OnPressedButtonUnlock() {
    if (Droid_Data_Balance::IsBought(id)) return;
    if (!Droid_Data_Balance::HasStars(id)) return stars->Refuse();
    if (Droid_Data_Balance::GetUnlockCost(id) > 0) return Droid_Data_Balance::Buy(id) ? onUnlocked() : void();
    if (Network::InternetAccess() && AdsCaller::IsRewardedVideoReady())
        return AdsCaller::ShowRewardedVideo(AdPos::BoardItems, {}, {*this, &Popup_UnlockDroid::OnVideo});
    if (Network::InternetAccess())
        return popupNoVideo->SetPopup(Say("txt_unlock"), Say("txt_novideo"));
    popupNoVideo->SetPopup(Say("txt_nointernet"), Say("txt_nointernet_desc"));
}

void Popup_UnlockDroid::OnVideo(bool isDue) {
    if (!isDue) return;
    Droid_Data_Balance::SetBought(id);
    onUnlocked();
}

// --- the board

void Board_Droids::Created() {
    popupUnlock->onUnlocked = {*this, &Board_Droids::OnUnlocked};
    Listen<EventID::GRUpdate>(*this, &Board_Droids::Refresh);
}

void Board_Droids::Shown() { OnPressedButtonCell(idDroid); }
void Board_Droids::OnPressedButtonBack() { Post<EventID::OpenBoard>({BoardID::BoardDropItems, LoadBoardMode::Single}); }

void Board_Droids::OnPressedButtonCell(int id) {
    idDroid = id;
    Refresh();
}

void Board_Droids::Refresh() {
    if (!node.IsActive()) return;
    using Droids = Droid_Data_Balance;
    for (int i = 0; i < int(cells.size()); ++i) {
        const int id = 101 + i;
        UnitLook look{.picture = droidPictures[i], .rank = Droids::GetDroidRank(id), .isOwned = Droids::IsBought(id),
                      .isChosen = id == idDroid};
        if (look.isOwned) look.level = std::to_string(Droids::GetDroidLevel(id));
        else look.note = Format("<sprite=3> {0}/{1}", GameDatas::StarCount, Droids::GetUnlockStarCost(id));
        look.isNew = !look.isOwned && Droids::HasStars(id);
        cells[size_t(i)]->Show(look);
        fires[size_t(i)]->Show(look.isChosen && look.isOwned);
        cells[size_t(i)]->note->node.Parent()->Get<Sprite>()->look.tint = Droids::HasStars(id) ? Colour(0x0b6b4cu) : Ink;
    }
    const int level = Droids::GetDroidLevel(idDroid);
    const bool isOwned = Droids::IsBought(idDroid), canGrow = isOwned && level < Droids::MaxLevelUpgrade;
    Fit(*avatar, LargeDroid(idDroid), 5);
    avatar->look.grey = isOwned ? 0 : 0.8f;
    title->Show(Droids::GetDroidRank(idDroid), UpperCase(NameOfDroid(idDroid)));
    textDispLevel->SetText(LevelText(Format("{0}/{1}", level, Droids::MaxLevelUpgrade)));
    levelBar->SetAmount(float(level) / Droids::MaxLevelUpgrade);
    CountNumber(*textDispDamage, int(std::lround(Droids::GetBaseDamage(idDroid))));
    textDispInfo->SetText(Say(Key("txt_droid_info_", idDroid)) + "\n" + Say("txt_droid_tip"));
    const int gems = Droids::GetUnlockCost(idDroid);
    const std::string unlock = UpperCase(Say("txt_unlock"));
    btnUnlock->Show(!isOwned);
    btnUnlock->GetBelow<Label>()->SetText(gems > 0 ? Format("{0}  <sprite=1> {1}", unlock, gems) : unlock);
    ShowVideo(*btnUnlock, gems == 0);
    ShowDot(*btnUnlock, gems > 0 && Droids::HasStars(idDroid) && GameDatas::Gems >= gems);
    complete->Show(isOwned && !canGrow);
    btnUpByGems->node.Show(canGrow);
    btnUpByCoins->node.Show(canGrow);
    const std::string gets = "+1 " + Say("txt_lvl");
    btnUpByGems->SetPrice({.Gems = Droids::GetUpgradeCostGems(idDroid, level)}, gets);
    btnUpByCoins->SetPrice({.Gcoins = Droids::GetUpgadeCostCoins(idDroid, level)}, gets);
    if (isOwned && popupUnlock->node.IsShown()) popupUnlock->OnPressedButtonExit();
}

void Board_Droids::OnPressedButtonUpgrade(int isForGems) {
    if (!Droid_Data_Balance::AddLevel(idDroid, isForGems)) return;
    Sub_EfxGcoinExp::Spend(isForGems ? TypeEfxGcoinExp::Gem : TypeEfxGcoinExp::Gcoin, avatar->node);
    Celebrate(AllClipName::Sfx_CollectPower);
}

void Board_Droids::OnUnlocked() { Celebrate(AllClipName::Sfx_Victory); }

void Board_Droids::Celebrate(AllClipName sound) {
    AudioManager::PlayOneShot(sound);
    avatar->node.Get<Clips>()->Play("Grow");
    Refresh();
}

}  // namespace orbitfall
