#include "game/meta/daily/events/popup_exchange.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/text_language.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/rewards/resource_bar.h"

namespace orbitfall {

void Popup_Exchange::SetPopup(const EventRewards& newReward, int newLeft, int newCoins, std::string_view coinIcon,
                              const Call<int>& newBuy) {
    reward = newReward;
    left = newLeft;
    coins = newCoins;
    icon = coinIcon;
    buy = newBuy;
    textCoins->SetText(Format("<sprite={0}> {1}", icon, Resource_Bar::GetLongNumber(coins)));
    parentSlider->Show(left > 1);
    slider->maxValue = float(std::max(left - 1, 1));
    slider->step = 1;
    node.Show();
    slider->Show(0);
    OnChange(0);
}

void Popup_Exchange::OnChange(float value) {
    if (!reward.number) return;
    count = std::clamp(int(std::lround(value)) + 1, 1, std::max(left, 1));
    const std::string picture = reward.id ? DataShopPack::IconOf(reward.kind, reward.id) : std::string(DataShopPack::allSpriteRewards[size_t(reward.kind)]);
    boxReward->SetInfo(DataShopPack::GetBoxSpriteGeneral(reward.kind), picture,
                       reward.number * count, reward.id > 0);
    textStock->SetText(Format("{0}: {1}/{2}", Say("txt_stock"), count, left));
    textCost->SetText(Format("{0} <sprite={1}> {2}", UpperCase(Say("txt_buy")), icon, Resource_Bar::GetLongNumber(count * reward.price)));
    btnBuy->Get<Sprite>()->picture = &Pictures::Get(IsPayable() ? "ui_button_gold" : "ui_button_slate");
}

void Popup_Exchange::OnPressedButtonStep(int by) { slider->SetValue(std::clamp(slider->value + float(by), 0.f, slider->maxValue)); }

void Popup_Exchange::OnPressedButtonBuy() {
    if (!IsPayable() || anim->Playing() == "Hide") return;
    PlayHide();
    buy(count);
}

static void BuildExchange(Node& node) {
    Popup_Exchange& popup = node.Add<Popup_Exchange>();
    Node& panel = BuildPopup(node, {9.4, 10.8}, "txt_exchange");
    Picture(panel, "ui_pill", {0, 4.2, -0.1}, {2.8, 0.7});
    popup.textCoins = Text(panel, "", {0, 4.2, -0.2}, 0.42f);
    AddRays(panel, {0, 2, 0.05}, 6);
    popup.boxReward = RewardBox(panel, {0, 2, -0.2});
    popup.boxReward->node.SetLocalScale(1.85f);
    popup.textStock = Text(panel, "", {0, -0.2, -0.1}, 0.38f);
    Node& steps = Holder(panel, {0, -1.3, -0.1});
    popup.parentSlider = steps;
    popup.slider = SliderBar(steps, {0, 0}, 5.2f);
    popup.slider->onChange.Add(popup, &Popup_Exchange::OnChange);
    Caption(Button(steps, "btn_less", "ui_button_red", {-3.9, 0}, {1.16, 1.12}, &Popup_Exchange::OnPressedButtonStep, -1), "-", 0.8f);
    Caption(Button(steps, "btn_more", "ui_button_green", {3.9, 0}, {1.16, 1.12}, &Popup_Exchange::OnPressedButtonStep, 1), "+", 0.8f);
    ButtonEvents& buy = Button(panel, "btn_exchange", "ui_button_gold", {0, -3.7, -0.1}, {5.8, 1.54}, &Popup_Exchange::OnPressedButtonBuy);
    popup.btnBuy = buy.node;
    popup.textCost = Caption(buy, "", 0.56f);
}

Popup_Exchange& AddExchange(Node& board) { return AddPopup<Popup_Exchange>(board, BuildExchange); }

}  // namespace orbitfall
