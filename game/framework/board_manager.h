#pragma once

#include <map>
#include <vector>

#include "engine/draw/sprite.h"
#include "game/framework/base/board.h"
#include "game/framework/base/events.h"

namespace orbitfall {

// Keeps the stack of open boards of a scene. Nobody calls it: boards are opened and closed by events.
class BoardManager : public Component {
public:
    Own<Node> parentBoards;
    Own<Sprite> loading;                              // covers a board's first opening

    static BoardID currentBoard;                      // the top of the stack
    static bool isReady;                              // this scene's manager has started
    static bool interactable;                         // false: the back key reaches no board
    static const std::vector<BoardID>& BoardsOpened();  // bottom first
    static bool IsOpenBoard(BoardID id);
    Call<> onEscape;                                  // the back key, while neither a board nor a popup is open
    static BoardID GetPreviousBoard();
    static float TopDepth() { return topDepth; }      // where the top board stands

    static std::string TemplateOf(BoardID id);        // under "Boards/"; empty: it is never opened
    static std::string_view NameOf(BoardID id);

    IBoard* GetBoard(BoardID id);                     // made at its first use; none without a template

    void Shown() override;
    void Started() override;

private:
    void OpenBoard(BoardEvent event);
    void CloseBoard(BoardID id);
    void Escape();
    void SetBoardActive(BoardActiveEvent event);
    bool CheckFade(BoardID id) const;
    void Enter(BoardEvent event);
    void FadeOff();
    Routine FadeLoading(float from, float to, float delta, BoardEvent opened);
    static void Forget(BoardID id);
    void SetTop(BoardID id);

    struct Entry {
        Ref<Node> node;
        Ref<IBoard> board;
    };
    std::map<BoardID, Entry> listBoards;
    static inline float topDepth = 0;
    Running fading;
    bool isOpening = false;                           // the cover waits to open a board
};

}  // namespace orbitfall
