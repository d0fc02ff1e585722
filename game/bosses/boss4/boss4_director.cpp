#include "game/bosses/boss4/boss4_director.h"

#include "game/ui/screen/vibrate_camera.h"

namespace orbitfall {

void Boss4_Director::Appear(const Call<>& appeared) {
    turretAttackScript->Hide();
    bigLaser->node.Hide();
    Director::Appear(appeared);
}

void Boss4_Director::Hidden() {
    OffBigPlasma();
    Director::Hidden();
}

Routine Boss4_Director::Attack(int turn) {
    constexpr std::string_view openings[] = {"Appear", "PreAttack2", "PreAttack3", "PreAttack4"},
        clips[] = {"Attack1", "Attack2", "Attack3", "Attack4"};
    co_await animatorParent->Played(openings[turn]);
    OpenTurn(turn);
    for (const BossPart& part : allHpParents)
        if (part.turn == turn) ShowAll(part.guns);
    turretAttackScript->Show(turn == 3);
    animatorParent->Play(clips[turn]);
}

void Boss4_Director::PartLost(BossPart& part) {
    if (part.turn < 2) Start(FallOff(part.pieces.front()));
}

void Boss4_Director::TurnEnded(int turn) {
    OffBigPlasma();
    if (turn < 3) {
        if (turn == 2)
            for (const std::string_view half : objShield) Start(FallOff(half));
        attackRoutine = Start(Attack(turn + 1));
        return;
    }
    StopRoutines();
    turretAttackScript->Hide();
    Start(BreakUp({.shakes = 50, .force = 0.2f}));
}

// --- the great beam

void Boss4_Director::OnBigPlasma() {
    bigLaser->CheckLaserStart();
    VibrateCamera::ActionVibrateStatic(VibrateCamera::Endless, 0.15f);
    if (!sfxLaser) sfxLaser = AudioManager::GetAudioSource(node, AllClipName::Sfx_BossLaser1);
    sfxLaser->Play();
}

void Boss4_Director::OffBigPlasma() {
    if (!bigLaser->node.IsShown()) return;
    bigLaser->node.Hide();
    VibrateCamera::StopVibrateStatic();
    if (sfxLaser) sfxLaser->Stop();
}

}  // namespace orbitfall
