#include "game/home/base/menu_bar.h"

#include <algorithm>

#include "game/data/daily/login_rules.h"
#include "game/data/daily/quest_rules.h"
#include "game/data/game_datas.h"
#include "game/data/offers/energy_shop_rules.h"
#include "game/data/offers/vip_rules.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/board_manager.h"
#include "game/ui/focus_system.h"
#include "game/ui/screen/camera_scaler.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

// --- one button

void Button_Menu::SetButton(bool newIsChoose, float scaleX, float posX) {
    isChoose = newIsChoose;
    box->SetBox({scaleX, 2}, {0, 1});
    target = {.scale = isChoose ? 1.3f : 1, .height = isChoose ? 0.75f : 0.3f, .light = isChoose ? 1.f : 0.f, .width = scaleX, .x = posX};
    moving.Stop();
    moving = Start(MoveButton(now));
    SetFocus(false);
}

Routine Button_Menu::MoveButton(Pose from) {
    constexpr int frames = 6;
    for (int i = 1; i <= frames; ++i) {
        const float share = float(i) / frames;
        const auto between = [&](float Pose::*value) { return Mix(from.*value, target.*value, share); };
        Apply({between(&Pose::scale), between(&Pose::height), between(&Pose::light), between(&Pose::width), between(&Pose::x)});
        co_await NextFrame();
    }
}

void Button_Menu::Apply(const Pose& pose) {
    now = pose;
    node.SetLocalPosition(Vec2{pose.x, 0});
    parentScale->SetLocalScale(pose.scale);
    parentScale->SetLocalPosition(Vec2{0, 1.74f + pose.height});
    lightRenderer->look.tint.a = pose.light;
    lightRenderer->size.x = pose.width;
    text->look.tint = Mix(Colour(0xaab6eau), White, pose.light);
}

void Button_Menu::SetFocus(bool focus) { ShowDot(iconRenderer->node, focus && !isChoose); }

void Button_Menu::LockButton() {
    lockObject->Show();
    iconRenderer->look.grey = 1;
}

// --- the bar

struct MenuBoard {
    BoardID board;
    int button;  // -1: the choice stays
};
static constexpr MenuBoard menuBoards[] = {{BoardID::BoardCombo, Menu_Bar::Packs},  {BoardID::BoardDropItems, Menu_Bar::DropItems},
                                           {BoardID::BoardHome, Menu_Bar::Home},    {BoardID::BoardQuest, Menu_Bar::Quests},
                                           {BoardID::BoardShopBig, Menu_Bar::Shop}, {BoardID::BoardVip, -1},
                                           {BoardID::BoardLogIn, -1}};

static const MenuBoard* FindMenuBoard(BoardID board) {
    const auto found = std::find_if(std::begin(menuBoards), std::end(menuBoards), [&](const MenuBoard& row) { return row.board == board; });
    return found == std::end(menuBoards) ? nullptr : found;
}

static bool HasMenu(BoardID board) {
    switch (board) {
        case BoardID::BoardDropItems:  // its price stands there
            return false;
        case BoardID::BoardLogIn:
            return LoginWay::defaultTab != LoginWay::TimeRewards;
        case BoardID::BoardShopBig:
            return ShopWay::HasMenu();
        default:
            return FindMenuBoard(board);
    }
}

void Menu_Bar::Created() {
    Listen<EventID::OpenBoard>(*this, &Menu_Bar::OnBoardOpened);
}

void Menu_Bar::Shown() {
    if (GameDatas::StarCount < starsOfDropItems) allButtons[DropItems]->LockButton();
    Start(RefreshDots());
}

// In front of the top board, behind its popups.
void Menu_Bar::Late() { node.SetDepth(BoardManager::TopDepth() - 3); }

void Menu_Bar::OnBoardOpened(BoardEvent opened) {
    if (opened.id != BoardID::BoardVip && opened.id != BoardID::BoardShopEnergy)  // they lie over others, whose way back may stand there
        parentMenu->Show(HasMenu(opened.id));
    const MenuBoard* row = FindMenuBoard(opened.id);
    if (parentMenu->IsShown() && row && row->button >= 0) OnSelectButton(row->button);
}

void Menu_Bar::OnSelectButton(int indexChoose) {
    const float width = 2 * CameraScaler::Size() * Camera::Aspect(), slot = width / (float(ButtonCount) + 0.3f);
    for (int i = 0; i < ButtonCount; ++i) {
        const float extra = i < indexChoose ? 0 : i == indexChoose ? 0.15f : 0.3f;
        allButtons[size_t(i)]->SetButton(i == indexChoose, i == indexChoose ? 1.3f * slot : slot, slot * (float(i) + 0.5f + extra) - width / 2);
    }
}

Routine Menu_Bar::RefreshDots() {
    while (true) {
        allButtons[Shop]->SetFocus(Focus_System::IsHasFocusShop());
        allButtons[Packs]->SetFocus(Focus_System::IsHasFocusPacks());
        allButtons[Quests]->SetFocus(QuestRules::IsFocus());
        co_await Seconds(1);
    }
}

void Menu_Bar::OnPressedButton(int button) {
    const auto row = std::find_if(std::begin(menuBoards), std::end(menuBoards), [&](const MenuBoard& one) { return one.button == button; });
    if (allButtons[size_t(button)]->IsLocked()) {
        popupDroidComingSoon->SetPopup(Say("txt_commingsoon"), Say("txt_droid_commingsoon", starsOfDropItems));
        return;
    }
    if (button == Shop) ShopWay::tab = ShopTab::Sale, ShopWay::backBoard = BoardID::BoardHome;
    if (row->board != BoardManager::currentBoard) Post<EventID::OpenBoard>({row->board, LoadBoardMode::Single});
}

}  // namespace orbitfall
