// The bricks of which boards and popups are made. `at` is {x, y} or {x, y, depth} under the parent, in units.
#pragma once

#include "engine/draw/label.h"
#include "engine/draw/sprite.h"
#include "game/ui/button_events.h"

namespace orbitfall {

Node& Holder(Node& under, At at = {});
Sprite& Picture(Node& under, std::string_view picture, At at, Vec2 size = {});
Sprite& Light(Node& under, std::string_view picture, At at, Vec2 size = {}, Colour colour = White);  // added to what is behind it
void Fit(Sprite& sprite, std::string_view picture, float size);  // that picture, its longer side as long as this
// A key such as "txt_play" is shown in the player's language, and changes with it.
Label& Text(Node& under, std::string_view text, At at, float size = 0.38f);

// A touchable picture; its handler is a function of the nearest component of that kind above it.
ButtonEvents& Button(Node& under, std::string_view picture, At at, Vec2 size = {});
template <class T>
ButtonEvents& Button(Node& under, std::string_view picture, At at, Vec2 size, void (T::*onClick)()) {
    ButtonEvents& button = Button(under, picture, at, size);
    T* owner = under.GetAbove<T>();
    assert(owner && "no component above this button has its handler");
    button.eventClick.Add(*owner, onClick);
    return button;
}
template <class T>
ButtonEvents& Button(Node& under, std::string_view picture, At at, Vec2 size, void (T::*onClick)(int), int number) {
    ButtonEvents& button = Button(under, picture, at, size);
    T* owner = under.GetAbove<T>();
    assert(owner && "no component above this button has its handler");
    button.eventClick.Add(*owner, onClick, number);
    return button;
}

// The same with a name, by which tests, lessons and the driver know it.
template <class... Press>
ButtonEvents& Button(Node& under, std::string_view name, std::string_view picture, At at, Vec2 size, Press... press) {
    ButtonEvents& button = Button(under, picture, at, size, press...);
    button.node.name = name;
    return button;
}

// Texts that shrink rather than leave their place. Titles and buttons are in capitals.
Label& Heading(Node& under, std::string_view text, At at, Vec2 box, float size);
Label& Paragraph(Node& under, std::string_view text, At at, Vec2 box, float size = 0.4f);
Label::Side LineStart();  // of long texts, in the player's language
Label& Caption(ButtonEvents& button, std::string_view text, float size = 0);  // 0: as the button is high
Sprite& Icon(ButtonEvents& button, std::string_view picture, float size = 0);

// A button of that colour with nothing but a text or a picture on it.
template <class... Press>
Node& TextButton(Node& under, std::string_view name, std::string_view text, std::string_view colour, At at, Vec2 size, Press... press) {
    ButtonEvents& button = Button(under, name, "ui_button_" + std::string(colour), at, size, press...);
    Caption(button, text);
    return button.node;
}
template <class... Press>
Node& IconButton(Node& under, std::string_view name, std::string_view icon, std::string_view colour, At at, Vec2 size, Press... press) {
    ButtonEvents& button = Button(under, name, "ui_button_" + std::string(colour), at, size, press...);
    Icon(button, icon);
    return button.node;
}

// Another colour and other words for such a button, as what it does has changed. Slate ones are not worth a press now.
void SetButton(Node& button, std::string_view colour, std::string_view text);

// A title on its plate, which is as wide as the text needs; its node is called "header".
class Ribbon : public Component {
public:
    Own<Sprite> plate;
    Own<Label> text;
    void Late() override;
};
Ribbon& TitleRibbon(Node& under, std::string_view text, At at, float widest, std::string_view colour = "violet");

// What the scene below must not be touched through.
Node& Cover(Node& under, Colour colour, float depth);

}  // namespace orbitfall
