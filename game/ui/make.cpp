#include "game/ui/make.h"

#include <algorithm>

#include "engine/draw/text_language.h"
#include "game/ui/button_sound.h"
#include "game/ui/language_text.h"

namespace orbitfall {

Node& Holder(Node& under, At at) { return under.AddChild({}, at); }

Sprite& Picture(Node& under, std::string_view picture, At at, Vec2 size) { return under.AddChild(picture, at).Add<Sprite>(picture, size); }

Sprite& Light(Node& under, std::string_view picture, At at, Vec2 size, Colour colour) {
    Sprite& light = Picture(under, picture, at, size);
    light.look.tint = colour;
    light.look.isLight = true;
    return light;
}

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

Label& Heading(Node& under, std::string_view text, At at, Vec2 box, float size) {
    Label& label = Text(under, text, at, size);
    if (LanguageText* translated = label.node.Get<LanguageText>()) translated->toUpper = true;
    label.isLeaning = true;
    label.box = box;
    label.smallest = 0.26f;
    return label;
}

Label& Paragraph(Node& under, std::string_view text, At at, Vec2 box, float size) {
    Label& label = Text(under, text, at, size);
    label.isHeadline = false;
    label.rim = 0;
    label.box = box;
    label.smallest = 0.26f;
    return label;
}

Label::Side LineStart() { return TextLanguage::Is("ar") ? Label::Side::Right : Label::Side::Left; }

Label& Caption(ButtonEvents& button, std::string_view text, float size) {
    const Vec2 room = button.node.Get<Sprite>()->Size();
    Label& label = Heading(button.node, text, {0, 0.05, -0.1}, {room.x - 0.6f, room.y - 0.55f}, size > 0 ? size : 0.33f * room.y);
    label.isLeaning = false;
    return label;
}

Sprite& Icon(ButtonEvents& button, std::string_view picture, float size) {
    Sprite& icon = Picture(button.node, picture, {0, 0.05, -0.1});
    Fit(icon, picture, size > 0 ? size : 0.69f * button.node.Get<Sprite>()->Size().y);
    return icon;
}

void SetButton(Node& button, std::string_view colour, std::string_view text) {
    button.Get<Sprite>()->picture = &Pictures::Get("ui_button_" + std::string(colour));
    Label& label = *button.GetBelow<Label>();
    label.look.tint = colour == "slate" ? Colour(0xaab6eau) : White;
    LanguageText* translated = label.node.Get<LanguageText>();
    if (!translated) return label.SetText(text);
    if (translated->key != text) button.Get<ButtonEvents>()->Renew();
    translated->SetKey(text);
}

void Ribbon::Late() {
    constexpr float margins = 1.3f, shortest = 4.4f;
    plate->size.x = std::max(shortest, text->Bounds().Size().x + margins);
}

Ribbon& TitleRibbon(Node& under, std::string_view text, At at, float widest, std::string_view colour) {
    Label& title = Heading(under, text, at, {widest - 1.3f, 0.5f}, 0.56f);  // too low for a second line
    title.node.name = "header";
    Ribbon& ribbon = title.node.Add<Ribbon>();
    ribbon.text = title;
    ribbon.plate = Picture(title.node, "ui_header_" + std::string(colour), {0, -0.02, 0.1}, {widest, 0.94f});
    return ribbon;
}

Node& Cover(Node& under, Colour colour, float depth) {
    Sprite& cover = Picture(under, "white", {0, 0, depth}, {40, 40});
    cover.look.tint = colour;
    cover.node.layer = InterfaceLayer;
    cover.node.Add<Shape>().SetBox({40, 40});
    return cover.node;
}

}  // namespace orbitfall
