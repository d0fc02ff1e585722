/*
 * Lays out the barriers and moves them. Fit sets each one up for its columns or its side; for
 * gates, boulders and fences a routine started when they are shown does the rest. Gates and
 * boulders read there what Fit stored, so Fit has to come first. A boulder or a fence takes itself
 * away through Leave, while a gate opens and shuts without end.
 */
#include "game/enemies/barriers/barriers.h"

#include "engine/motion/glide.h"
#include "engine/time/time.h"
#include "game/enemies/enemy_destroy.h"
#include "game/enemies/enemy_movement.h"
#include "game/framework/audio_manager.h"

namespace orbitfall {

void Barrier::Leave() { node.Get<Enemy_Destroy>()->Destroy(DestroyType::WhenDone); }

void BarrierRow::Fit(int columns, bool) {
    const float first = -0.5f * float(columns - 1);
    ends[0]->SetLocalPosition(Vec2{first, 0});
    ends[1]->SetLocalPosition(Vec2{-first, 0});
    // Goes through all eight, so that those left over from a longer row are hidden. With three
    // columns the boxes are at -1, 0 and 1, and pieces with inset 0.5 at -0.5 and 0.5; the next,
    // at 1.5, is past the end.
    for (int i = 0; i < Longest; ++i) {
        const float at = first + float(i);
        boxes[size_t(i)]->SetLocalPosition(Vec2{at, 0});
        boxes[size_t(i)]->Show(i < columns);
        pieces[size_t(i)]->SetLocalPosition(Vec2{at + inset, 0});
        pieces[size_t(i)]->Show(at + inset < -first);
    }
}

// --- gates

void Gate::Fit(int columns, bool isFromRight) {
    body->SetLocalAngle(isFromRight ? 180 : 0);
    reach = 0.5f * float(columns + 1);
}

void Gate::Tell(bool isShutting) {
    open->Show(!isShutting);
    shut->Show(isShutting);
}

Routine Gate::Work() {
    constexpr float speed = 1.5f;
    leaf->SetLocalPosition(Vec2{Front, 0});
    while (true) {
        Tell(false);
        co_await Seconds(1.9f);
        // The lamp changes 0.6 seconds before the leaf moves, as a warning.
        Tell(true);
        co_await Seconds(0.6f);
        co_await MoveLocalTo(*leaf, {reach, 0.f, leaf->LocalPosition().z}, speed);
        co_await Seconds(0.5f);
        Tell(false);
        co_await MoveLocalTo(*leaf, {Front, 0.f, leaf->LocalPosition().z}, speed);
    }
}

// --- stones on rails

Routine Boulder::Roll() {
    constexpr float outside = 7.4f, speed = 3, warning = 1.1f;
    stone->SetLocalPosition(Vec2{side * outside, 0});
    rail->opacity = 0;
    co_await CountTo(rail->opacity, 1, 0.4f);
    co_await Seconds(warning);
    // Multiplying by side lets one test serve both directions: from the right the stone goes from
    // 7.4 to -7.4, about 4.9 seconds at speed 3.
    while (side * stone->LocalPosition().x > -outside) {
        const float step = -side * speed * Time::Delta();
        stone->SetLocalPosition(Vec2{stone->LocalPosition().x + step, 0});
        // Rolls without slipping: the angle is the way divided by the radius, about 62 degrees for
        // each unit.
        face->SetLocalAngle(face->LocalAngle() - Degrees(step / Radius));
        co_await NextFrame();
    }
    co_await CountTo(rail->opacity, 0, 0.4f);
    Leave();
}

void TurningBar::Fit(int, bool isFromRight) {
    constexpr float speed = 40;
    wheel->speedRotate = isFromRight ? -speed : speed;
    wheel->node.SetLocalAngle(isFromRight ? 180 : 0);
}

// --- fences

void Fence::Fit(int columns, bool) {
    constexpr float muzzle = 0.42f, width = 0.3f;
    const float end = 0.5f * float(columns - 1);
    posts[0]->SetLocalPosition(Vec2{-end, 0});
    posts[1]->SetLocalPosition(Vec2{end, 0});
    for (Line* line : {aim.Get(), beam.Get()}) line->points = {{muzzle - end, 0}, {end, 0}};
    area->SetBox({2 * end, width});
}

// Area, beam and post shapes switch together, so contact and picture agree.
void Fence::MakeSolid(bool on) {
    area->Enable(on);
    beam->Enable(on);
    for (const Own<Node>& post : posts) post->Get<Shape>()->Enable(on);
}

Routine Fence::Burn() {
    constexpr float rising = 0.3f, blinking = 0.1f, burning = 1.5f;
    MakeSolid(false);
    aim->Enable(false);
    for (const Own<Node>& post : posts) post->SetLocalScale(0);
    for (const Own<Node>& post : posts) co_await ScaleTo(*post, 1, rising);
    do {
        // Eight steps of 0.1 seconds warn for 0.8; the last index is odd, so the aim is off when
        // the beam comes on.
        for (int i = 0; i < 8; ++i) {
            aim->Enable(i % 2 == 0);
            co_await Seconds(blinking);
        }
        MakeSolid(true);
        AudioManager::PlayOneShot(AllClipName::Sfx_BossLaser1, 0.4f);
        co_await Seconds(burning);
        MakeSolid(false);
    } while (node.Get<Enemy_Movement>()->IsFixedToWay());  // one that comes down burns again and again
    for (const Own<Node>& post : posts) co_await ScaleTo(*post, 0, rising);
    Leave();
}

}  // namespace orbitfall
