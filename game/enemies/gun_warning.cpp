/*
 * Holds a gun's round back until its muzzle has glowed, and, while a bell is active, until that
 * bell strikes. A round's signal starts Warn, which waits for reach and bell and then runs Light;
 * a cued gun skips Warn and is lit through Cue. Both ways end in ReadyToShoot.
 */
#include "game/enemies/gun_warning.h"

#include "engine/motion/glide.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/framework/pooling_manager.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

// --- the bell

bool Gun_Choir::MayFire() { return !instance || !instance->node.IsActive() || instance->isStriking; }

void Gun_Choir::Shown() {
    instance = *this;
    isStriking = false;
    Start(Strike());
}

Routine Gun_Choir::Strike() {
    constexpr float warning = 0.8f, stroke = 0.2f;
    // The end is checked only between cycles, so the last one runs out in full: with a pause of 5
    // and 28 seconds, six strokes fall and the bell leaves after about 30.
    for (double end = Time::Now() + lasts; Time::Now() < end;) {
        ring->SetLocalScale(0.1f);
        ring->Show();
        AudioManager::PlayOneShot(AllClipName::Sfx_Alarm1, 0.4f);
        co_await ScaleTo(*ring, 1, warning, Ease::OutQuad);
        ring->Hide();
        isStriking = true;
        co_await Seconds(stroke);
        isStriking = false;
        co_await Seconds(pause - warning - stroke);
    }
    PoolingManager::PoolObject(&node);
}

// --- the muzzle

void Gun_Warning::Created() { gun->startEvent.AddOnce(*this, &Gun_Warning::OnRound); }

void Gun_Warning::Shown() {
    isFirst = true;
    glow->node.Hide();
}

bool Gun_Warning::IsInReach() const {
    return BattleView().Holds(node.Position()) && node.Position().y > 0;
}

Routine Gun_Warning::Warn() {
    if (std::exchange(isFirst, false)) co_await Seconds(Random::Float(0, hesitation));
    // Both must hold at the same moment. A gun out of reach during the 0.2 seconds of a stroke
    // waits for the next one.
    co_await Until([this] { return IsInReach() && Gun_Choir::MayFire(); });
    co_await Light();
}

void Gun_Warning::OnRound(bool) {
    if (!isCued) Start(Warn());
}

bool Gun_Warning::Cue() {
    // IsLit keeps a second cue from starting another glow over the running one.
    const bool isReady = isCued && !IsLit() && gun->IsWaiting() && IsInReach();
    if (isReady) Start(Light());
    return isReady;
}

Routine Gun_Warning::Light() {
    glow->node.SetLocalScale(0.2f);
    glow->node.Show();
    co_await ScaleTo(glow->node, 1, seconds, Ease::OutQuad);
    glow->node.Hide();
    gun->ReadyToShoot();
}

}  // namespace orbitfall
