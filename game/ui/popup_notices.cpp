#include "game/ui/popup_notices.h"

#include "engine/draw/text_language.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/ways.h"

namespace orbitfall {

void Popup_Notices::SetPopup(const Call<>& confirm, const Call<>& exit, bool closesAfterConfirm) {
    if (node.IsShown() && anim && anim->Playing() == "Hide") OffBoard();  // the last one ends first
    ++showings;
    confirmAction = confirm;
    exitAction = exit;
    exitAfterConfirm = closesAfterConfirm;
    node.Show();
}

void Popup_Notices::SetPopup(std::string_view strHeader, std::string_view strInfo, const Call<>& confirm, const Call<>& exit,
                             bool closesAfterConfirm) {
    SetPopup(confirm, exit, closesAfterConfirm);
    std::string info(strInfo);
    for (size_t at; (at = info.find("\\n")) != info.npos;) info.replace(at, 2, "\n");
    textInfo->SetText(info);
    textHeader->SetText(UpperCase(strHeader));
}

void Popup_Notices::NoGems(const Call<>& exitCallback) {
    SetPopup(LanguageManager::GetText("txt_notenoughgems"), LanguageManager::GetText("txt_notenoughgems_desc"),
             {*this, &Popup_Notices::OpenShopGems}, exitCallback);
}

void Popup_Notices::NoCoins(const Call<>& exitCallback) {
    SetPopup(LanguageManager::GetText("txt_notenoughcoins"), LanguageManager::GetText("txt_notenoughcoins_desc"),
             {*this, &Popup_Notices::OpenShopCoins}, exitCallback);
}

void Popup_Notices::ReachedVip(int level, const Call<>& exitCallback) {
    const std::string info = Format("{0} VIP {1}", LanguageManager::GetText("txt_congratulationreachvip"), level);
    SetPopup(LanguageManager::GetText("txt_reachvip"), info, {}, exitCallback);
}

void Popup_Notices::NoEnergy(const Call<>& exitCallback) {
    SetPopup(LanguageManager::GetText("txt_notenoughenergy"), LanguageManager::GetText("txt_notenoughenergy_desc"),
             {*this, &Popup_Notices::OpenShopEnergy}, exitCallback);
}

void Popup_Notices::OpenShopGems() { ShopWay::Open(ShopTab::Gems); }
void Popup_Notices::OpenShopCoins() { ShopWay::Open(ShopTab::Coins); }
void Popup_Notices::OpenShopEnergy() { EnergyShopWay::Open(); }

void Popup_Notices::OnPressedButtonConfirm() {
    if (exitAfterConfirm) PlayHide();
    else confirmAction();
}

void Popup_Notices::OnPressedButtonExit() {
    onClickExit();
    confirmAction = {};
    onClickExit.Clear();
    PlayHide();
}

// An action may show the next notice here.
void Popup_Notices::OffBoard() {
    const Ref<Popup_Notices> self = *this;
    const int showing = showings;
    const Call<> confirm = std::exchange(confirmAction, {}), exit = std::exchange(exitAction, {});
    confirm();
    exit();
    if (self && showing == showings) node.Hide();
}

void ComingSoon(Node& board) {
    constexpr std::string_view name = "coming soon";
    Node* notice = board.Find(name);
    if (!notice) notice = &board.MakeHidden(BuildComingSoon);
    notice->name = name;
    notice->Get<Popup_Notices>()->SetPopup(LanguageManager::GetText("txt_commingsoon"), LanguageManager::GetText("txt_commingsoon_desc"));
}

}  // namespace orbitfall
