/*
 * Leads the first boss through three turns by playing clips and by showing and hiding guns, which
 * fire while they are shown. HasAppeared starts Attack1, and each attack waits for its lead-in
 * clip before it opens its turn. TurnEnded clears away the finished turn and starts the next
 * attack, or Die after the last.
 */
#include "game/bosses/boss1/boss1_director.h"

#include "engine/motion/glide.h"
#include "game/framework/audio_manager.h"
#include "game/ui/screen/vibrate_camera.h"

namespace orbitfall {

void Boss1_Director::Appear(const Call<>& appeared) {
    // Done before the base class starts the entrance, since a gun left visible would fire during
    // it.
    for (const auto* guns : {&gun1Static, &gun1Rotate, &gun2Slots, &gun3Slots, &gun3Static}) ShowAll(*guns, false);
    gun1Head->Hide();
    for (const Ref<Node>& barrel : brl1Rotate) barrel->SetLocalAngle(-90);
    Director::Appear(appeared);
}

// --- the guns on the wings

Routine Boss1_Director::Attack1() {
    co_await animatorParent->Played("Appear");
    OpenTurn(0);
    animatorParent->Play("Attack1");
    for (;;) {
        co_await Seconds(1);
        ShowAll(gun1Static);
        Start(OffGun1Static(4));
        ShowAll(gun1Rotate);
        // The head gun fires between sweeps, so it comes out after the first and second pass but
        // not after the third.
        for (int pass = 0; pass < 3; ++pass) {
            // Reset before the two sweeps start; a 2 left from the last pass would end the wait
            // below at once.
            sweepsDone = 0;
            Start(RotateObject(0));
            Start(RotateObject(1));
            while (sweepsDone < 2) co_await NextFrame();
            if (pass == 2) break;
            gun1Head->Show();
            Start(OffGun1Head(4));
            // Together with the next call this opens the fixed guns for 2 seconds: on at 2, off at
            // 4.
            Start(OnGun1Static());
            Start(OffGun1Static(4));
        }
        ShowAll(gun1Rotate, false);
    }
}

Routine Boss1_Director::RotateObject(int barrel) {
    // The ways mirror each other around -90, and both add up to 30 + 68 + 38 = 136 degrees, so the
    // barrels finish about together.
    constexpr float ways[2][4] = {{-90, -120, -52, -90}, {-90, -60, -128, -90}};
    for (const float angle : ways[barrel]) co_await SwingLocalTo(*brl1Rotate[size_t(barrel)], angle, 16);
    ++sweepsDone;
}

Routine Boss1_Director::OffGun1Static(float duration) {
    co_await Seconds(duration);
    ShowAll(gun1Static, false);
}

Routine Boss1_Director::OffGun1Head(float duration) {
    co_await Seconds(duration);
    gun1Head->Hide();
}

Routine Boss1_Director::OnGun1Static() {
    co_await Seconds(2);
    ShowAll(gun1Static);
}

// --- what follows

Routine Boss1_Director::Attack2() {
    co_await animatorParent->Played("PreAttack2");
    OpenTurn(1);
    ShowAll(gun2Slots);
    // The routine may end here: the clip loops and the guns fire by themselves until TurnEnded.
    animatorParent->Play("Attack2");
}

Routine Boss1_Director::Attack3() {
    co_await animatorParent->Played("PreAttack3");
    OpenTurn(2);
    ShowAll(gun3Slots);
    ShowAll(gun3Static);
    animatorParent->Play("Attack3");
}

void Boss1_Director::OnStop() {
    for (const Ref<Node>& gun : gun3Static) gun->Hide(), gun->Show();
}

void Boss1_Director::TurnEnded(int turn) {
    // Has to come first, or a pending OnGun1Static could show guns again after they are hidden
    // below.
    StopRoutines();
    if (turn == 0) {
        ShowAll(gun1Static, false);
        ShowAll(gun1Rotate, false);
        gun1Head->Hide();
        Wreck({"boss_thresher_wing_l", "boss_thresher_wing_r"});
        attackRoutine = Start(Attack2());
    } else if (turn == 1) {
        ShowAll(gun2Slots, false);
        attackRoutine = Start(Attack3());
    } else {
        ShowAll(gun3Slots, false);
        ShowAll(gun3Static, false);
        Wreck({"boss_thresher_cannon"});
        Start(Die());
    }
}

Routine Boss1_Director::Die() {
    AudioManager::PlayMusic(AllClipName::None);
    VibrateCamera::ActionVibrateStatic(200, 0.1f);
    ShowBlast(node.Position() - Vec3{0, 0, 0.5f});
    co_await animatorParent->Played("Die");
    Defeat();
}

}  // namespace orbitfall
