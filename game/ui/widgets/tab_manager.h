#pragma once

#include <initializer_list>
#include <vector>

#include "engine/draw/label.h"
#include "game/ui/button_events.h"

namespace orbitfall {

// A row of tabs, one of which is open. What they switch can be left to it:
//   board.tabs = TabBar(node, {0, 7.64}, {10.32f, 0.84f}, {"txt_tab_basics", "txt_tab_talents"});
//   board.tabs->SetPages({basics, talents});
//   board.tabs->onTabIndexOpen = {board, &Board_TechLab::OnTab};
class Tab_Manager : public Component {
public:
    struct Tab {
        Ref<Node> button, page;
        Ref<Label> text;        // none: a picture stands there
        float home = 0;         // of the page, which comes in from the side
        bool isLocked = false, hasFocus = false;
    };
    std::vector<Tab> allTabs;
    Own<Node> chosen;           // the lit plate
    Call<int> onTabIndexOpen;   // also for the tab that is open already
    Call<int> onLocked;         // instead, for a locked one; none: it opens like others
    int current = -1;

    void SetPages(std::initializer_list<Ref<Node>> pages);
    void SetLock(int index, bool isLocked);
    void SetFocus(int index, bool hasFocus);  // a red dot, while it is closed
    void OpenTabIndex(int index);
    void OnPressedButtonMenu(int index);

    void Frame() override;
    void Hidden() override { Move(1); }

private:
    void Move(float newShare);
    float share = 1, start = 0, side = 0;     // of the way to the open tab
};

// Names are texts, or pictures if they do not begin with "txt_".
Tab_Manager& TabBar(Node& under, At at, Vec2 size, std::initializer_list<std::string_view> names);

}  // namespace orbitfall
