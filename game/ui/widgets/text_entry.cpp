#include "game/ui/widgets/text_entry.h"

#include <cmath>

#include "engine/draw/text_language.h"
#include "engine/input/touches.h"
#include "engine/input/typing.h"
#include "engine/time/time.h"
#include "game/ui/make.h"

namespace orbitfall {

void TextEntry::SetText(std::string_view newText) {
    const bool isNew = text != newText;
    text = newText;
    Draw();
    if (isNew) eventChange(text);
}

void TextEntry::Begin() {
    isTyping = true;
    Typing::Begin();
    Draw();
}

void TextEntry::End() {
    if (!std::exchange(isTyping, false)) return;
    Typing::End();
    Draw();
}

void TextEntry::Frame() {
    if (!isTyping) return;
    Read(Typing::Take());
    if (isTyping && Pointer::WentDown()) End();
    Draw();
}

// What a label would take for a tag is left out.
void TextEntry::Read(std::u16string_view typed) {
    const Ref<TextEntry> self = *this;
    std::u16string letters = Utf16(text);
    bool isConfirmed = false;
    for (const char16_t letter : typed) {
        const auto isHalf = [&] { return !letters.empty() && (letters.back() & 0xfc00) == 0xd800; };  // the first of two that make one sign
        if (letter == Typing::Confirm) {
            isConfirmed = true;
        } else if (letter == Typing::Erase) {
            if (!letters.empty()) letters.pop_back();
            if (isHalf()) letters.pop_back();
        } else if (letter >= u' ' && letter != u'<' && (int(letters.size()) < most || isHalf())) {
            letters += letter;
        }
    }
    if (!letters.empty() && (letters.back() & 0xfc00) == 0xd800) letters.pop_back();
    SetText(Utf8(letters));
    if (!isConfirmed || !self) return;
    End();
    eventConfirm();
}

void TextEntry::Draw() {
    const bool isCaretLit = isTyping && std::fmod(Time::Real(), 1.0) < 0.55;
    label->SetText(isTyping ? text + (isCaretLit ? "|" : " ") : text);
    hint->Enable(text.empty() && !isTyping);
}

TextEntry& AddTextEntry(Node& under, At at, Vec2 size, std::string_view hint) {
    ButtonEvents& button = Button(under, "input", "ui_pill", at, size);
    TextEntry& entry = button.node.Add<TextEntry>();
    const Vec2 room{size.x - 0.7f, size.y * 0.6f};
    entry.label = Paragraph(button.node, "", {0, 0.02, -0.1}, room, size.y * 0.45f);
    entry.hint = Paragraph(button.node, hint, {0, 0.02, -0.1}, room, size.y * 0.38f);
    entry.hint->look.tint.a = 0.6f;
    button.eventClick.Add(entry, &TextEntry::Begin);
    return entry;
}

}  // namespace orbitfall
