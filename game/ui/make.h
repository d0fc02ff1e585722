// The bricks of which boards and popups are made. `at` is {x, y} or {x, y, depth} under the parent, in units.
#pragma once

#include "engine/draw/label.h"
#include "engine/draw/sprite.h"
#include "game/ui/button_events.h"

namespace orbitfall {

Node& Holder(Node& under, At at = {});
Sprite& Picture(Node& under, std::string_view picture, At at, Vec2 size = {});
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

// What the scene below must not be touched through.
Node& Cover(Node& under, Colour colour, float depth);

}  // namespace orbitfall
