// What the clips of a boss's body call at their moments. The boss's director says what follows; until it has, nothing does.
// The end of a clip needs no event: directors wait for the clip itself.
#pragma once

#include "engine/scene/signal.h"

namespace orbitfall {

class Boss10_AnimationEvents : public Component {
public:
    Call<> die, on2HandAttackStartEvent, on2HandAttackEndedEvent, onAttack8StartEvent, onAttack8EndedEvent, onAttack9StartEvent, onAttack9EndedEvent;
    Call<> onKnifeLeft, onKnifeRight, onCircleAttackEvent;
    Call<bool> onHandAttackEvent, onHandAttack1Event;  // whether it is the left hand

    void OnDie() { die(); }
    void On2HandStartAttack() { on2HandAttackStartEvent(); }
    void On2HandStopAttack() { on2HandAttackEndedEvent(); }
    void AttackHandLeft() { onHandAttackEvent(true); }
    void AttackHandRight() { onHandAttackEvent(false); }
    void AttackHand1Left() { onHandAttack1Event(true); }
    void AttackHand1Right() { onHandAttack1Event(false); }
    void AttackHand5Left() { onHandAttackEvent(true); }
    void AttackHand5Right() { onHandAttackEvent(false); }
    void StartAttack8() { onAttack8StartEvent(); }
    void StopAttack8() { onAttack8EndedEvent(); }
    void StartAttack9() { onAttack9StartEvent(); }
    void StopAttack9() { onAttack9EndedEvent(); }
    void KnifeLeft() { onKnifeLeft(); }
    void KnifeRight() { onKnifeRight(); }
    void AttackCircle() { onCircleAttackEvent(); }
};

}  // namespace orbitfall
