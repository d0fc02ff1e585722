#pragma once

#include "game/ui/popup.h"

namespace orbitfall {

// Says something and asks for a yes:
//   popupNotice->SetPopup(GetText("txt_a"), GetText("txt_b"), {*this, &Board_Mine::Buy});
// The exit action runs on both ways out, after the confirm action where there is one.
class Popup_Notices : public PopupPanel {
public:
    Ref<Label> textHeader, textInfo;  // those that SetPopup fills
    bool exitAfterConfirm = true;  // false: it stays open, and each press confirms again
    Call<> confirmAction, exitAction;
    Signal<> onClickExit;          // once, at the exit button

    void SetPopup(const Call<>& confirm, const Call<>& exit = {}, bool closesAfterConfirm = true);
    void SetPopup(std::string_view strHeader, std::string_view strInfo, const Call<>& confirm = {}, const Call<>& exit = {},
                  bool closesAfterConfirm = true);
    void NoGems(const Call<>& exit = {});   // and the way to the shop
    void NoCoins(const Call<>& exit = {});
    void NoEnergy(const Call<>& exit = {});
    void ReachedVip(int level, const Call<>& exitCallback = {});
    void OpenShopGems();
    void OpenShopCoins();
    void OpenShopEnergy();

    virtual void OnPressedButtonConfirm();
    void OnPressedButtonExit() override;
    void OffBoard() override;
    void Dismiss() override;

private:
    void NotEnough(const std::string& text, const Call<>& open, const Call<>& exit);
    Ref<Node> crown;               // over it, for a new VIP level
    int showings = 0;
};

void BuildNotice(Node& node);  // which has its component already

// A hidden notice over a board.
template <class T = Popup_Notices>
T& AddNotice(Node& board) {
    const auto build = [](Node& node) {
        node.Add<T>();
        BuildNotice(node);
    };
    return AddPopup<T>(board, build);
}

}  // namespace orbitfall
