#include "game/ui/make.h"

#include <algorithm>

#include "game/ui/language_text.h"

namespace orbitfall {

Node& Holder(Node& under, At at) { return under.AddChild({}, at); }

Sprite& Picture(Node& under, std::string_view picture, At at, Vec2 size) { return under.AddChild(picture, at).Add<Sprite>(picture, size); }

void Fit(Sprite& sprite, std::string_view picture, float size) {
    sprite.picture = &Pictures::Get(picture);
    const Vec2 own = sprite.picture->size;
    sprite.size = own * (size / std::max(own.x, own.y));
}

Label& Text(Node& under, std::string_view text, At at, float size) {
    Node& node = under.AddChild("text", at);
    Label& label = node.Add<Label>(text, size);
    if (text.starts_with("txt_")) node.Add<LanguageText>(text);
    return label;
}

ButtonEvents& Button(Node& under, std::string_view picture, At at, Vec2 size) {
    Node& node = under.AddChild(picture, at);
    node.layer = InterfaceLayer;
    const Sprite& sprite = node.Add<Sprite>(picture, size);
    constexpr float fingertip = 1.1f;
    node.Add<Shape>().SetBox({std::max(sprite.Size().x, fingertip), std::max(sprite.Size().y, fingertip)}, sprite.Bounds().Centre());
    ButtonEvents& button = node.Add<ButtonEvents>();
    button.type = ButtonType::ScaleIn;
    button.ratioScale = 0.95f;
    node.Add<Button_Sound>();
    return button;
}

Node& Cover(Node& under, Colour colour, float depth) {
    Sprite& cover = Picture(under, "white", {0, 0, depth}, {40, 40});
    cover.look.tint = colour;
    cover.node.layer = InterfaceLayer;
    cover.node.Add<Shape>().SetBox({40, 40});
    return cover.node;
}

}  // namespace orbitfall
