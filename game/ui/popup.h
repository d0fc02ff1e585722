// Panels over a board. A board shows and hides them itself; they are no boards and never on the stack.
//   void BuildMine(Node& node) {
//       node.Add<Popup_Mine>();
//       Node& panel = BuildPopup(node, {8.4, 6}, "txt_mine");
//       TextButton(panel, "btn_ok", "txt_ok", "gold", {0, -2, -0.1}, {4, 1.3}, &Popup_Mine::OnOk);
//   }
#pragma once

#include "engine/motion/clips.h"
#include "engine/scene/templates.h"
#include "game/framework/popup_order.h"
#include "game/ui/make.h"

namespace orbitfall {

// What the close button, the back key and the clip "Hide" need of a popup.
class PopupPanel : public Component, public IPopup {
public:
    Ref<Clips> anim;    // none: it closes at once
    Ref<Node> btnExit;  // the back key does the same; none, or hidden: only an answer closes it
    Ref<Node> home;     // where the player finds it again: it shrinks into that when it closes

    virtual void OnPressedButtonExit() { PlayHide(); }
    virtual void OffBoard() { node.Hide(); }  // the end of "Hide"
    void Escape() override;
    void Dismiss() override { OffBoard(); }
    void Hidden() override;

protected:
    void PlayHide();

private:
    Routine FlyHome();
    bool isFlying = false;
};

class Popup : public PopupPanel {
public:
    Call<> animEventCallback;  // when it has closed
    void OffBoard() override;
};

// A board that opens over another one, which comes back when it closes.
class PopupBoard : public PopupPanel, public IBoard {
public:
    void OpenBoard() override { node.Show(); }
    void CloseBoard() override { node.Hide(); }
    void Escape() override { PopupPanel::Escape(); }
    void OffBoard() override;
};

// --- how they are made; `node` has its popup component already

// A hidden one over a board, from its builder.
template <class T>
T& AddPopup(Node& board, const Builder& build) { return *board.MakeHidden(build).Get<T>(); }

// One that stands there already.
template <class T>
T* FindPopup(Node& board) {
    for (const Ref<Node>& child : board.Children())
        if (T* popup = child->Get<T>()) return popup;
    return nullptr;
}

// The same, or a new one: from its template, or as `add` makes it.
template <class T>
T& PopupOver(Node& board, std::string_view path) {
    T* popup = FindPopup<T>(board);
    return popup ? *popup : *Templates::MakeHidden(path, board)->Get<T>();
}
template <class T>
T& PopupOver(Node& board, T& (*add)(Node&)) {
    T* popup = FindPopup<T>(board);
    return popup ? *popup : add(board);
}

// The way all panels come in whenever `shown` is, be game time running or standing still. Until they stand, they take no press.
Clips& AddEntrance(Node& shown, Node& panel);
// The same for popups, with "Hide", which ends in the popup's OffBoard, and with their place in front of others.
Clips& AddPopupClips(Node& popup, Node& panel);

// Cover, panel, title and close button, with these clips; what the popup holds goes on the panel that it gives.
// A press beside it closes it, too, where there is a close button.
Node& BuildPopup(Node& node, Vec2 size, std::string_view header, bool hasExit = true);

// The board that a node belongs to; in a scene without boards, the scene.
Node& BoardOf(Node& node);

// Light that turns behind something worth having.
void AddRays(Node& under, At at, float size);

// A popup that is made when it is first wanted, under the board that asks; hidden until that board shows it.
template <class T>
class LazyPopup {
public:
    explicit LazyPopup(std::string_view path) : path(path) {}
    T& In(Node& board) {
        if (!popup) popup = Templates::MakeHidden(path, board)->Get<T>();
        return *popup;
    }

private:
    std::string_view path;
    Ref<T> popup;
};

}  // namespace orbitfall
