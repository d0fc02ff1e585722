// The vocabulary of screens: every screen is a board, kept on a stack by the board manager.
#pragma once

#include "engine/scene/component.h"

namespace orbitfall {

enum class BoardID : int;

enum class LoadBoardMode { Single, Additive, PopUp };  // in place of the top board, or over it

struct BoardEvent {
    BoardID id{};
    LoadBoardMode mode = LoadBoardMode::Single;
};

struct BoardActiveEvent {
    BoardID id{};
    bool actived = false;
};

class IBoard {
public:
    virtual ~IBoard() = default;
    virtual void OpenBoard() = 0;   // on every push, and whenever it becomes the top again
    virtual void CloseBoard() = 0;
    virtual void Escape() = 0;      // the back key, while it is the top and no popup stands in front of it

    BoardID id{};                   // None: it was not opened by the board manager
};

class IPopup {
public:
    virtual ~IPopup() = default;
    virtual void Escape() = 0;      // the back key, while it is the frontmost
    virtual void Dismiss() = 0;     // it closes at once, without an answer
};

// The usual one: shown while it is open, and the back key is its back button.
class Board : public Component, public IBoard {
public:
    void OpenBoard() override { node.Show(); }
    void CloseBoard() override { node.Hide(); }
    void Escape() override { OnPressedButtonBack(); }
    virtual void OnPressedButtonBack();  // to the board below; where there may be none, it has to open one
};

}  // namespace orbitfall
