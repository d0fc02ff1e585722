#pragma once

namespace orbitfall {

class GP_Tutorials {
public:
    static int IndexTutorial();          // the tutorial step; 6: all done
    static void SetIndexTutorial(int step);
    static bool IsTutTouchSkillDone();
};

}  // namespace orbitfall
