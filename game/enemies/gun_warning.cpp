#include "game/enemies/gun_warning.h"

#include "engine/motion/glide.h"
#include "engine/time/random.h"
#include "game/enemies/enemy_behaviours.h"

namespace orbitfall {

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
    co_await Until([this] { return IsInReach(); });
    co_await Light();
}

void Gun_Warning::OnRound(bool) {
    if (!isCued) Start(Warn());
}

void Gun_Warning::Cue() {
    if (isCued && !IsLit() && IsInReach()) Start(Light());
}

Routine Gun_Warning::Light() {
    glow->node.SetLocalScale(0.2f);
    glow->node.Show();
    co_await ScaleTo(glow->node, 1, seconds, Ease::OutQuad);
    glow->node.Hide();
    gun->ReadyToShoot();
}

}  // namespace orbitfall
