#pragma once

#include <vector>

#include "engine/motion/clips.h"
#include "game/framework/base/board.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/land_window.h"
#include "game/ui/widgets/progress_bar.h"

namespace orbitfall {

// One chapter: its lands, and its stars or what opens it.
class ChapterCard : public Component {
public:
    int chapter = 0;
    Own<Label> textHeader, textStatus;
    Own<ProgressBar> stars;
    Own<Node> lockObject, arrow;
    Own<Node> ship;             // of the player, over the chapter of the next stage
    Own<LandWindow> land;
    Own<Clips> anim;

    void Shown() override;
};

// The campaign's chapters; the map shows the one that is picked.
class Board_Chapters : public Board, public ChaptersWay {
public:
    std::vector<Own<ChapterCard>> cards;
    Own<ProgressBar> allStars;

    void OpenBoard() override;
    void CloseBoard() override;

    void OnPressedButtonChapter(int index);
    void OnPressedButtonBack() override;
};

void AddChaptersBoard();

}  // namespace orbitfall
