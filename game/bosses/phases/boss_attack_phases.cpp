#include "game/bosses/phases/boss_attack_phases.h"

#include "engine/time/random.h"
#include "game/data/enemies/enemy_get_datas.h"

namespace orbitfall {

void Boss_AttackPhases::Appear(const Call<>& appeared) {
    attackTypes->RegisterEvents();
    const float hurts = Enemy_Get_Datas::GetDamage(damage);
    const auto set = [&](auto& attacks) {
        for (DataAttack& attack : attacks) attack.damageBullet = hurts;
    };
    set(attackTypes->allDataFixedAttack);
    set(attackTypes->allDataAttackAuto);
    set(attackTypes->allDataAttackAutoCircle);
    set(attackTypes->allDataAttackArrangePosition);
    set(attackTypes->allDataAttackRandomPositionX);
    Director::Appear(appeared);
}

void Boss_AttackPhases::Hidden() {
    attackTypes->Stop();
    Director::Hidden();
}

Routine Boss_AttackPhases::IEAttackRound(int number) {
    const Round& round = rounds[size_t(number)];
    co_await animatorParent->Played(round.mix);
    OpenTurn(number);
    std::string_view clip;
    for (size_t next = 0;; ++next) {
        const size_t count = round.clips.size(), place = next % (count + !round.ends.empty());
        const bool hasRested = clip == "Idle";
        clip = place < count ? round.clips[place] : Random::Pick(round.ends);
        while (round.isRandom && (clip = Random::Pick(round.clips)) == "Idle" && hasRested) {}
        co_await animatorParent->Played(clip);
    }
}

void Boss_AttackPhases::TurnEnded(int turn) {
    attackTypes->Stop();
    SendHome();
    if (turn < 2) {
        attackRoutine = Start(IEAttackRound(turn + 1));
    } else {
        StopRoutines();
        Start(BreakUp({.shakes = 50, .sound = AllClipName::Sfx_Destroy12}));
    }
}

}  // namespace orbitfall
