#include "game/ui/widgets/tab_manager.h"

#include <algorithm>

#include "engine/motion/easing.h"
#include "engine/time/time.h"
#include "game/ui/popup.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

constexpr Colour TabTextOff{0xaab6eau};

void Tab_Manager::SetPages(std::initializer_list<Ref<Node>> pages) {
    for (size_t i = 0; i < pages.size(); ++i) {
        const Ref<Node>& page = pages.begin()[i];
        allTabs[i].page = page;
        allTabs[i].home = page->LocalPosition().x;
        page->Show(int(i) == current);
    }
}

void Tab_Manager::SetLock(int index, bool isLocked) {
    Tab& tab = allTabs[size_t(index)];
    tab.isLocked = isLocked;
    ShowLock(*tab.button, isLocked);
}

void Tab_Manager::SetFocus(int index, bool hasFocus) {
    Tab& tab = allTabs[size_t(index)];
    tab.hasFocus = hasFocus;
    ShowDot(*tab.button, hasFocus && index != current);
}

void Tab_Manager::OnPressedButtonMenu(int index) {
    if (allTabs[size_t(index)].isLocked && onLocked) onLocked(index);
    else OpenTabIndex(index);
}

void Tab_Manager::OpenTabIndex(int index) {
    const int before = std::exchange(current, index);
    if (before != index) {
        Move(1);
        for (int i = 0; i < int(allTabs.size()); ++i) {
            const Tab& tab = allTabs[size_t(i)];
            if (tab.text) tab.text->look.tint = i == index ? White : TabTextOff;
            if (tab.page) tab.page->Show(i == index);
            SetFocus(i, tab.hasFocus);
        }
        start = chosen->LocalPosition().x;
        side = before < index ? 1.f : -1.f;
        Move(before >= 0 && node.IsActive() ? 0.f : 1.f);
    }
    onTabIndexOpen(index);
}

void Tab_Manager::Frame() {
    constexpr float seconds = 0.15f;
    if (share < 1) Move(std::min(share + Time::FrameLength / seconds, 1.f));
}

void Tab_Manager::Move(float newShare) {
    share = newShare;
    if (current < 0 || current >= int(allTabs.size())) return;
    const Tab& open = allTabs[size_t(current)];
    const float way = Eased(Ease::OutQuad, share);
    chosen->SetLocalPosition(Vec2{Mix(start, open.button->LocalPosition().x, way), chosen->LocalPosition().y});
    if (!open.page) return;
    open.page->SetLocalPosition(Vec2{open.home + 0.6f * side * (1 - way), open.page->LocalPosition().y});
    open.page->opacity = way;
}

Tab_Manager& TabBar(Node& under, At at, Vec2 size, std::initializer_list<std::string_view> names) {
    Node& node = Holder(under, at);
    node.name = "tabs";
    Tab_Manager& tabs = node.Add<Tab_Manager>();
    const float step = size.x / float(names.size());
    const Vec2 plate{step - 0.08f, size.y};
    for (const std::string_view name : names) {
        const int index = int(tabs.allTabs.size());
        const bool isText = name.starts_with("txt_");
        ButtonEvents& button = Button(node, "ui_tab_off", {step * (float(index) + 0.5f) - size.x / 2, 0}, plate,
                                      &Tab_Manager::OnPressedButtonMenu, index);
        button.node.name = "btn_tab_" + std::to_string(index);
        Tab_Manager::Tab tab{button.node};
        if (isText) {
            Label& text = Heading(button.node, name, {0, 0.02, -0.2}, {plate.x - 0.5f, size.y - 0.3f}, 0.36f);
            text.isLeaning = false;
            text.look.tint = TabTextOff;
            tab.text = text;
        } else {
            Fit(Picture(button.node, name, {0, 0, -0.2}), name, size.y * 0.75f);
        }
        tabs.allTabs.push_back(tab);
    }
    tabs.chosen = Picture(node, "ui_tab_on", {tabs.allTabs[0].button->LocalPosition().x, 0.04, -0.1}, plate + Vec2{0, 0.08f}).node;
    return tabs;
}

}  // namespace orbitfall
