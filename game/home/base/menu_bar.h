// The bar along the lower edge of home and its neighbours. It follows the boards: shown under some, with their button chosen.
#pragma once

#include "engine/contact/shape.h"
#include "engine/draw/label.h"
#include "engine/draw/sprite.h"
#include "game/framework/base/events.h"
#include "game/ui/popup_notices.h"

namespace orbitfall {

class Button_Menu : public Component {
public:
    Own<Shape> box;
    Own<Sprite> lightRenderer, iconRenderer;
    Own<Label> text;
    Own<Node> parentScale;  // icon and text
    Own<Node> lockObject;

    void SetButton(bool isChoose, float scaleX, float posX);
    void SetFocus(bool focus);
    void LockButton();
    bool IsLocked() const { return lockObject->IsShown(); }

private:
    struct Pose {
        float scale = 1, height = 0.3f, light = 0, width = 0, x = 0;
    };
    Routine MoveButton(Pose from);
    void Apply(const Pose& pose);

    bool isChoose = false;
    Pose now, target;
    Running moving;
};

class Menu_Bar : public Component {
public:
    enum Button { Packs, DropItems, Home, Quests, Shop, ButtonCount };
    std::array<Own<Button_Menu>, ButtonCount> allButtons;
    Own<Node> parentMenu;
    Own<Popup_Notices> popupDroidComingSoon;

    static constexpr int starsOfDropItems = 25;

    void Created() override;
    void Shown() override;
    void Late() override;
    void OnPressedButton(int button);

private:
    void OnBoardOpened(BoardEvent opened);
    void OnSelectButton(int indexChoose);
    Routine RefreshDots();
};

void BuildMenu(Node& node);

}  // namespace orbitfall
