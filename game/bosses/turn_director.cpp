#include "game/bosses/turn_director.h"

namespace orbitfall {

void TurnDirector::Appear(const Call<>& appeared) {
    for (const auto& guns : turnGuns) ShowAll(guns, false);
    Director::Appear(appeared);
}

Routine TurnDirector::Fight(int turn) {
    constexpr std::string_view openings[] = {"Appear", "PreAttack2", "PreAttack3"}, clips[] = {"Attack1", "Attack2", "Attack3"};
    co_await animatorParent->Played(openings[turn]);
    OpenTurn(turn);
    for (const BossPart& part : allHpParents)
        if (part.turn == turn) ShowAll(part.guns);
    ShowAll(turnGuns[size_t(turn)]);
    animatorParent->Play(clips[turn]);
    TurnBegins(turn);
}

void TurnDirector::TurnEnded(int turn) {
    ShowAll(turnGuns[size_t(turn)], false);
    const bool flees = turn == 0 && bossLevel == 0;
    if (!flees && turn + 1 < Turns()) {
        attackRoutine = Start(Fight(turn + 1));
        return;
    }
    StopRoutines();
    AudioManager::PlayMusic(AllClipName::None);
    Start(flees ? RunAway() : Fall());
}

Routine TurnDirector::Fall() {
    return BreakUp({.shakes = 200, .force = 0.1f, .blastDepth = -0.5f, .burns = 0.7f, .sound = AllClipName::Sfx_Destroy12, .rest = 1.6f});
}

Routine TurnDirector::RunAway() {
    parentDestroy->OnBusrtItems();  // it drops all that it carries
    co_await animatorParent->Played("RunAway");
    parentDestroy->OnDefeated();
}

}  // namespace orbitfall
