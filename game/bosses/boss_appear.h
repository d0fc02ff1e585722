#pragma once

#include "engine/motion/skeleton.h"
#include "game/data/waves/boss_waves.h"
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
    const BossWave* Kind() const;    // none: it is in no wave
    bool IsHere() const { return isHere; }
    static inline Call<> hasEntered;  // of each boss, just before its music

protected:
    virtual void HasAppeared() {}  // the fight begins
    int alarmShakes = 150;
    float alarmSeconds = 3;

private:
    Routine WarningBossAppear();
    bool isHere = false;
    Call<> onAppeared;
};

}  // namespace orbitfall
