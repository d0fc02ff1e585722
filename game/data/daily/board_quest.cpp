#include "game/data/daily/board_quest.h"

namespace orbitfall {

// There are no daily quests yet that could make progress.
void Board_Quest::OnUpdateQuestValue(int, int) {}

}  // namespace orbitfall
