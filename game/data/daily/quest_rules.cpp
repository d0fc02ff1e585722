#include "game/data/daily/quest_rules.h"

namespace orbitfall {

// There are no daily quests yet that could make progress.
void QuestRules::OnUpdateQuestValue(int, int) {}

}  // namespace orbitfall
