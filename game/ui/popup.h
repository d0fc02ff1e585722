#pragma once

#include "engine/motion/clips.h"

namespace orbitfall {

// A panel over a board. It closes by its clip "Hide", whose end switches it off.
class Popup : public Component {
public:
    Call<> animEventCallback;  // when it has closed
    Ref<Clips> anim;           // none: it closes at once

    virtual void OnPressedButtonExit();
    virtual void OffBoard();
};

// The way all popups open and close, while game time goes or stands still. "Hide" ends in the popup's OffBoard.
Clips& AddPopupClips(Node& popup, Node& panel);

}  // namespace orbitfall
