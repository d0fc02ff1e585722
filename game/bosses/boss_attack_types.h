// Bosses whose attacks are records: the clips of the body start and stop them by name.
#pragma once

#include <map>
#include <string>

#include "game/bosses/attack_data.h"

namespace orbitfall {

// On the boss's body, for its clips. Names that nobody knows are nobody's attacks.
class BossAnimationEvents : public Component {
public:
    using Actions = std::map<std::string, Signal<>, std::less<>>;
    Call<> onStateExit;
    Actions allStartAttackActions, allStopAttackActions;

    void OnStateExit() { onStateExit(); }
    void OnStartAttack(std::string_view animName) { Tell(allStartAttackActions, animName); }
    void OnStopAttack(std::string_view animName) { Tell(allStopAttackActions, animName); }
    void Vibrate();

private:
    static void Tell(Actions& actions, std::string_view name);
};

class Boss_AttackTypes : public Component {
public:
    Own<BossAnimationEvents> animationEvents;
    std::vector<DataAttackFixed> allDataFixedAttack;
    std::vector<DataAttackAuto> allDataAttackAuto;
    std::vector<DataAttackAutoCircle> allDataAttackAutoCircle;
    std::vector<DataAttackArrangePosition> allDataAttackArrangePosition;
    std::vector<DataAttackRandomPositionX> allDataAttackRandomPositionX;

    virtual void RegisterEvents();  // at the start of every entrance
    virtual void Stop() { StopRoutines(); }

    // By the attack's own name or, without such a one, by its event's. The same attack ends when it starts anew.
    void StartAttackFixed(std::string_view key) { StartAttack(Fixed, allDataFixedAttack, key); }
    void StartAttackCheck(std::string_view key) { StartAttack(Aimed, allDataAttackAuto, key); }
    void StartAttackCircle(std::string_view key) { StartAttack(Circle, allDataAttackAutoCircle, key); }
    void StartAttackArrangeX(std::string_view key) { StartAttack(Row, allDataAttackArrangePosition, key); }
    void StartAttackRandomPositionX(std::string_view key) { StartAttack(RandomX, allDataAttackRandomPositionX, key); }
    void OnStopAttackByName(std::string_view attack);

protected:
    void CheckStartCoroutine(std::string_view attack, const Running& run);

private:
    enum Kind { Fixed, Aimed, Circle, Row, RandomX };
    template <class Data>
    void Bind(const std::vector<Data>& all, void (Boss_AttackTypes::*start)(std::string_view));
    template <class Data>
    void StartAttack(Kind kind, const std::vector<Data>& all, std::string_view key);
    const DataAttack& DataOf(Kind kind, int index) const;
    int CountOf(Kind kind, int index) const;
    void Shoot(Kind kind, int index, int shot, Vec2 centre, float turn);
    Routine IEAttack(Kind kind, int index, float turn);  // turns of bursts of bullets
    Routine IEGunAttackAutoCircle(int index);            // rings, one after the other

    std::map<std::string, Running, std::less<>> allAttackCoroutines;
};

}  // namespace orbitfall
