#pragma once

namespace orbitfall {

// How far the player is in the guidance: steps 0 to 2 are the first battles, 3 to 5 the first steps at home, 6 is its end.
struct DataTutorials {
    static constexpr int LastStep = 6;
    static constexpr int MaxIndexTutorial = 4;  // up to here home points at nothing else
    static inline bool inTutorial = false;      // nobody leaves this battle yet
    static int IndexTutorial();
    static void SetIndexTutorial(int step);
    static void AdvanceTutorial();              // for those who went on without it
    static bool IsNewPlayer();                  // then the next lesson's battle is prepared
    static bool IsTutTouchSkillDone();
    static bool IsTutMainSkillDone();

    // --- which of the first stages' lessons is due
    static bool hasTutStage1(), hasTutStage2(), hasTutStage3(), hasTutStage4();
    static bool IsFirstStages();                // of the campaign: what players do there for the first time is noted
};

}  // namespace orbitfall
