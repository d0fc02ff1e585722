#include "game/home/base/menu_bar.h"
#include "game/ui/screen/camera_scaler.h"
#include "game/ui/screen/ui_object_anchors.h"

namespace orbitfall {

static constexpr struct {
    std::string_view icon, text;
} menuButtons[Menu_Bar::ButtonCount] = {{"icon_gift", "txt_menu_packs"},
                                        {"icon_rapid", "txt_menu_items"},
                                        {"icon_home", "txt_menu_base"},
                                        {"icon_scroll", "txt_menu_quests"},
                                        {"icon_cart", "txt_menu_shop"}};

static Button_Menu& BuildMenuButton(Node& bar, int index) {
    ButtonEvents& events =
        Button(bar, menuButtons[index].text.substr(4), "ui_button_blue", {0, 0, -0.1}, {2.6, 2.14}, &Menu_Bar::OnPressedButton, index);
    events.type = ButtonType::None;
    Button_Menu& button = events.node.Add<Button_Menu>();
    button.box = *events.node.Get<Shape>();
    Sprite& light = *events.node.Get<Sprite>();
    light.anchor = {0.5f, -0.06f};
    button.lightRenderer = light;
    Node& group = Holder(events.node, {0, 0, -0.1});
    button.parentScale = group;
    button.iconRenderer = Picture(group, menuButtons[index].icon, {0, -0.78}, {0.94, 0.94});
    button.text = Heading(group, menuButtons[index].text, {0, -1.47}, {1.75, 0.5}, 0.32f);
    button.text->isLeaning = false;
    Node& lock = Picture(group, "icon_lock", {0.42, -0.98, -0.1}, {0.52, 0.52}).node;
    lock.Hide();
    button.lockObject = lock;
    return button;
}

void BuildMenu(Node& node) {
    node.layer = InterfaceLayer;
    Menu_Bar& menu = node.Add<Menu_Bar>();
    Node& bar = Anchored(node, {0, -9.6f}, Anchor::Bottom);
    menu.parentMenu = bar;
    const float screen = 2 * CameraScaler::Size() * Camera::Aspect();
    constexpr float height = 5;  // most of it lies below the screen
    Picture(bar, "ui_foot", {0, 2.38f - height / 2}, {screen, height});
    for (int i = 0; i < Menu_Bar::ButtonCount; ++i) menu.allButtons[size_t(i)] = BuildMenuButton(bar, i);
    bar.Hide();
    menu.popupDroidComingSoon = AddNotice(node);
}

}  // namespace orbitfall
