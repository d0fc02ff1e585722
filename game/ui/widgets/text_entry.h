#pragma once

#include "engine/draw/label.h"
#include "engine/scene/signal.h"

namespace orbitfall {

// A line that the player types into. A touch begins, or moves the caret; confirming, the back key, a touch beside it or its board's end
// finishes it.
//   TextEntry& code = AddTextEntry(panel, {0, 1}, {6, 0.9f}, "txt_giftcode_status_typing");
//   code.eventChange.Add(board, &BoardGiftCode::OnChangeText);
class TextEntry : public Component {
public:
    Own<Label> label, hint;        // the hint stands there while it is empty
    int most = 20;                 // letters
    Signal<std::string> eventChange;
    Signal<> eventConfirm;

    const std::string& Text() const { return text; }
    void SetText(std::string_view newText);
    void Begin();                  // behind the last letter
    void End();
    void OnPressed();              // begins, or moves the caret to the finger
    void Frame() override;
    void Hidden() override { End(); }

private:
    void Read(std::u16string_view typed);
    void Draw();
    std::string text;
    size_t caret = 0;              // the letter behind it
    bool isTyping = false;
};

TextEntry& AddTextEntry(Node& under, At at, Vec2 size, std::string_view hint);

}  // namespace orbitfall
