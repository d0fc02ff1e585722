#include "game/bosses/mini_boss6/mb6_director.h"

#include <algorithm>

#include "engine/motion/glide.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/framework/audio_manager.h"

namespace orbitfall {

void MB6_Director::Appear(const Call<>& appeared) {
    listIndexOld = {-1, -1};
    eggs->gunType = 0;
    eggs->gunEvent->node.Hide();
    eggs->gunAction->node.Hide();
    gunSine->Hide();
    ShowAll(allClass1Guns, false);
    parentAlls->Hide();
    for (const Ref<MB6_ChildDirector>& chick : allChildDirector) chick->node.Hide();
    Director::Appear(appeared);
}

void MB6_Director::Frame() {
    constexpr float turning = 30, whirl = -50;
    Director::Frame();
    parentAlls->SetPosition(Vec3{0, 0, 5});
    parentChildDfPoints->SetLocalAngle(std::fmod(parentChildDfPoints->LocalAngle() + turning * Time::Delta(), 360.f));
    blackHole->SetLocalAngle(std::fmod(blackHole->LocalAngle() + whirl * Time::Delta(), 360.f));
}

// --- the hole

Routine MB6_Director::CallChilds() {
    co_await animatorParent->Played("Appear");
    co_await TakePath(3);
    parentAlls->Show();
    blackHole->SetLocalScale(0);
    for (const auto* helpers : {&allChildBuff, &allChildAttack})
        for (const Helper& helper : *helpers) helper.node->Hide();
    co_await CallOut(allChildBuff);
    for (const Helper& nurse : allChildBuff) {
        nurse.line->points = {nurse.node->ToWorld({0, 0.62f}), Vec2(blackHole->Position())};
        nurse.line->Enable();
    }
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot24);
    co_await ScaleTo(*blackHole, 1, 1);
    OpenTurn(0);
    co_await CallOut(allChildAttack);
    ShowAll(allClass1Guns);
    eggs->gunEvent->node.Show();
    eggs->gunAction->node.Show();
}

// Out of the nest, one after the other.
Routine MB6_Director::CallOut(std::vector<Helper> helpers) {
    constexpr float speed = 18;
    for (const Helper& helper : helpers) {
        if (helper.line) helper.line->Enable(false);
        helper.node->SetPosition(Vec2(node.Position()));
        helper.node->Show();
        co_await MoveTo(*helper.node, helper.point, speed);
    }
}

Routine MB6_Director::LeaveHole() {
    constexpr float speed = 9, outside = 8;
    for (const Helper& egg : allChildAttack) egg.node->Hide();
    for (const Helper& nurse : allChildBuff) nurse.line->Enable(false);
    co_await ScaleTo(*blackHole, 0, 0.6f);
    for (const Helper& nurse : allChildBuff)
        co_await MoveTo(*nurse.node, {std::copysign(outside, nurse.point.x), nurse.point.y + 1}, speed);
    parentAlls->Hide();
}

// --- the chicks

Routine MB6_Director::CallChild2() {
    constexpr float apart = 0.75f;
    co_await animatorParent->Played("Anger");
    OpenTurn(1);
    gunSine->Show();
    animatorParent->Play("Sweep");
    eggs->OnChangeGun();
    eggs->gunEvent->node.Show();
    for (const Ref<MB6_ChildDirector>& chick : allChildDirector) {
        chick->node.SetPosition(Vec2(node.Position()));
        chick->node.Show();
        chick->StopAttackPlayer();
    }
    for (BossPart& part : allHpParents)
        if (part.turn == BossPart::NoTurn) Open(part);
    co_await Seconds(1);
    Start(ControlChildAttack(0));
    co_await Seconds(apart);
    Start(ControlChildAttack(1));
}

Routine MB6_Director::ControlChildAttack(int index) {
    for (;;) {
        const int pick = PickChild();
        if (pick >= 0) {
            listIndexOld[size_t(index)] = pick;
            allChildDirector[size_t(pick)]->StartAttackPlayer();
            co_await Seconds(4);
        }
        co_await NextFrame();
    }
}

// One below the hen; not one that was sent last, if there is another.
int MB6_Director::PickChild() const {
    std::vector<int> low;
    for (int i = 0; i < parentChildDfPoints->ChildCount(); ++i)
        if (parentChildDfPoints->Child(i).Position().y < parentChildDfPoints->Position().y) low.push_back(i);
    if (low.size() > 1) std::erase_if(low, [this](int i) { return std::ranges::count(listIndexOld, i) > 0; });
    return low.empty() ? -1 : Random::Pick(low);
}

void MB6_Director::PartLost(BossPart& part) {
    if (part.turn == BossPart::NoTurn) part.box->node.Parent()->Hide();
}

void MB6_Director::TurnEnded(int turn) {
    StopRoutines();
    ShowAll(allClass1Guns, false);
    eggs->gunEvent->node.Hide();
    eggs->gunAction->node.Hide();
    if (turn == 0) {
        Start(LeaveHole());
        attackRoutine = Start(CallChild2());
        return;
    }
    gunSine->Hide();
    for (BossPart& part : allHpParents) Close(part);
    for (const Ref<MB6_ChildDirector>& chick : allChildDirector) chick->Flee();
    Start(BreakUp({.sound = AllClipName::Sfx_Destroy12}));
}

}  // namespace orbitfall
