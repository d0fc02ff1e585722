#include "game/bosses/mini_boss10/mb10_director.h"

namespace orbitfall {

void MB10_Director::Appear(const Call<>& appeared) {
    ShowAll(allGunAttacks, false);
    Director::Appear(appeared);
}

Routine MB10_Director::BossAttack() {
    co_await animatorParent->Played("Appear");
    OpenTurn(0);
    co_await TakePath();
    ShowAll(allGunAttacks);
    animatorParent->Play("Storm");
}

void MB10_Director::TurnEnded(int) {
    StopRoutines();
    ShowAll(allGunAttacks, false);
    Start(BreakUp({}));
}

}  // namespace orbitfall
