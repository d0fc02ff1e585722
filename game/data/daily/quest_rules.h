#pragma once

#include "engine/store/store.h"

namespace orbitfall {

class QuestRules {
public:
    static int TotalGemSpend() { return Store::Get("TotalGemSpend", 0); }
    static void SetTotalGemSpend(int gems) { Store::Set("TotalGemSpend", gems); }
    static void OnUpdateQuestValue(int questIndex, int value);
    static bool IsFocus() { return false; }  // something can be collected
};

}  // namespace orbitfall
