#pragma once

#include "engine/motion/skeleton.h"
#include "game/enemies/enemy_appear.h"

namespace orbitfall {

// The entrance of every boss: an alarm, then its music. Until it is over the boss waits above the field, at the start of its
// first clip.
class Boss_Appear : public Enemy_Appear {
public:
    Own<Skeleton> animatorParent;
    float quiet = 0;  // seconds before the alarm
    float pace = 1;   // of its clips
    void Appear(const Call<>& appeared) override;

protected:
    virtual void HasAppeared() {}  // the fight begins
    int alarmShakes = 150;
    float alarmSeconds = 3;

private:
    Routine WarningBossAppear();
    Call<> onAppeared;
};

}  // namespace orbitfall
