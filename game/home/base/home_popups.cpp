#include "game/home/base/home_popups.h"

#include "engine/device/window.h"
#include "game/framework/base/language_manager.h"
#include "game/home/map/map_sides.h"
#include "game/meta/premium/premium_parts.h"
#include "game/ui/rewards/box_rewards.h"
#include "game/ui/rewards/data_shop.h"

namespace orbitfall {

void Popup_QuitGame::OnPressedButtonQuitGame() {
    if (!std::exchange(isQuitgame, true)) Window::Leave();
}

static void BuildPopupQuitGame(Node& node) {
    node.Add<Popup_QuitGame>();
    Node& panel = BuildPopup(node, {8.8, 5.8}, "txt_quitgame");
    Paragraph(panel, "txt_quitgame_desc", {0, 0.75, -0.1}, {7.6, 2.2}, 0.42f);
    TextButton(panel, "btn_quitgame", "txt_quit", "slate", {-2.1, -1.65, -0.1}, {3.7, 1.4}, &Popup_QuitGame::OnPressedButtonQuitGame);
    TextButton(panel, "btn_stay", "txt_stay", "gold", {2.1, -1.65, -0.1}, {3.7, 1.4}, &Popup_Notices::OnPressedButtonExit);
}

static Node& BuildGiftReward(Node& panel, int kind, int number, At at) {
    AddRays(panel, {at.x, at.y, at.z + 0.1f}, 3.6f);
    Box_Rewards& box = RewardBox(panel, at);
    box.SetInfo(DataShopPack::GetBoxSpriteGeneral(kind), DataShopPack::allSpriteRewards[size_t(kind)], number);
    box.node.SetLocalScale(1.35f);
    return box.node;
}

static void BuildClaim(Node& panel, float y = -2.4f) {
    TextButton(panel, "btn_claim", "txt_claim", "gold", {0, y, -0.1}, {4.6, 1.5}, &Popup_Notices::OnPressedButtonConfirm);
}

static void BuildPopupFirstGift(Node& node) {
    Popup_FirstGiftFree& gift = node.Add<Popup_FirstGiftFree>();
    Node& panel = BuildPopup(node, {8.8, 9.2}, "txt_premiumgift", false);
    gift.textInfo = Paragraph(panel, "", {0, 2.8, -0.1}, {7.6, 1.3}, 0.44f);
    BuildGiftReward(panel, Reward::Gems, Shop_Pack::FreeGift.Gems, {-1.4, 0.95, -0.2});
    BuildGiftReward(panel, Reward::Energy, Shop_Pack::FreeGift.Energy, {1.4, 0.95, -0.2});
    constexpr int giftOfMembers = 2;
    Heading(panel, "txt_premium_header", {0, -0.54, -0.1}, {7.6, 0.5}, 0.38f).foot = Colour(0xffc94au);
    Node& everyDay = AddBenefit(panel, {0, -1.5, -0.1}, {8, 1.16}, giftOfMembers, 1.7f);
    Text(everyDay, "", {3.05, 0, -0.1}, 0.42f).SetText(Format("+ {0} <sprite=icon_gem>", Shop_Pack::PremiumDailyRewards.Gems));
    BuildClaim(panel, -3.3f);
}

static void BuildPopupSpecialGift(Node& node) {
    Popup_SpecialGift& gift = node.Add<Popup_SpecialGift>();
    Node& panel = BuildPopup(node, {8.8, 7.4}, "txt_specialgift");
    Paragraph(panel, "txt_specialgift_desc", {0, 2, -0.1}, {7.6, 1.3}, 0.4f);
    gift.pointGems = BuildGiftReward(panel, Reward::Gems, Popup_SpecialGift::gems, {-1.4, 0.05, -0.2});
    gift.pointCoins = BuildGiftReward(panel, Reward::Coins, Popup_SpecialGift::coins, {1.4, 0.05, -0.2});
    BuildClaim(panel);
}

void AddHomePopups() {
    Templates::Add("Boards/Popup_Common/Popup_QuitGame", BuildPopupQuitGame);
    Templates::Add("Boards/Popup_Common/Popup_FirstGiftFree", BuildPopupFirstGift);
    Templates::Add("Boards/Popup_Common/Popup_SpecialGift", BuildPopupSpecialGift);
    Templates::Add("Boards/Popup_Common/Popup_UnlockArena", BuildPopupUnlock);
}

}  // namespace orbitfall
