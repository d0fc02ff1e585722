// Panels over a board. A board shows and hides them itself; they are no boards and never on the stack.
//   void BuildMine(Node& node) {
//       node.Add<Popup_Mine>();
//       Node& panel = BuildPopup(node, {8.4, 6}, "txt_mine");
//       Caption(Button(panel, "ui_button_gold", {0, -2, -0.1}, {4, 1.3}, &Popup_Mine::OnOk), "txt_ok");
//   }
#pragma once

#include "engine/motion/clips.h"
#include "engine/scene/templates.h"
#include "game/ui/make.h"

namespace orbitfall {

// What the close button, the back key and the clip "Hide" need of a popup.
class PopupPanel : public Component {
public:
    Ref<Clips> anim;  // none: it closes at once

    virtual void OnPressedButtonExit() { PlayHide(); }
    virtual void OffBoard() { node.Hide(); }  // the end of "Hide"

protected:
    void PlayHide();
};

class Popup : public PopupPanel {
public:
    Call<> animEventCallback;  // when it has closed
    void OffBoard() override;
};

// The back key presses the exit button of the popup that was opened last. Boards whose own rules close a popup leave this out.
class EscapeExit : public Component {
public:
    void Created() override;
    void Shown() override;
    void Hidden() override;

private:
    void Escape();
};

// For boards that ignore the back key meanwhile.
bool HasOpenPopup(const Node& board);

// --- how they are made; `node` has its popup component already

constexpr float PopupDepth = -5;  // over its board

// The way all panels come in whenever `shown` is, be game time running or standing still.
Clips& AddEntrance(Node& shown, Node& panel);
// The same for popups, with "Hide", which ends in the popup's OffBoard.
Clips& AddPopupClips(Node& popup, Node& panel);

// Cover, panel, title and close button, with clips and the back key; what the popup holds goes on the panel that it gives.
// A press beside it closes it, too, where there is a close button.
Node& BuildPopup(Node& node, Vec2 size, std::string_view header, bool hasExit = true);

// Texts that shrink rather than leave their place. Titles and buttons are in capitals.
Label& Heading(Node& under, std::string_view text, At at, Vec2 box, float size);
Label& Caption(ButtonEvents& button, std::string_view text, float size = 0.5f);
Label& Paragraph(Node& under, std::string_view text, At at, Vec2 box, float size = 0.4f);

// A popup that is made when it is first wanted, under the board that asks; hidden until that board shows it.
template <class T>
class LazyPopup {
public:
    explicit LazyPopup(std::string_view path) : path(path) {}
    T* In(Node& board) {  // none: there is no such template
        if (!popup)
            if (Node* made = Templates::MakeHidden(path, board, {0, 0, PopupDepth})) popup = made->Get<T>();
        return popup.Get();
    }

private:
    std::string_view path;
    Ref<T> popup;
};

}  // namespace orbitfall
