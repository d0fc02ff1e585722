#pragma once

#include "engine/scene/signal.h"

namespace orbitfall {

// The lessons of the first battles, and how far the player is with them. The lessons themselves are still to come.
class GP_Tutorials : public Component {
public:
    static constexpr int MaxIndexTutorial = 4;  // up to this step nothing else calls for attention
    static int IndexTutorial();          // 0 to 2: the first battles; 6: all done
    static void SetIndexTutorial(int step);
    static bool IsTutTouchSkillDone();

    void GameStarted(const Call<int>& progress);  // tells the battle what it may show; -1: everything
};

}  // namespace orbitfall
