#include "game/bosses/turnkey/mothership.h"

#include "engine/motion/glide.h"
#include "engine/scene/scenes.h"
#include "engine/time/time.h"
#include "game/bosses/turnkey/demo_player8.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/framework/base/events.h"
#include "game/weapons/flame_particles.h"

namespace orbitfall {

void Mothership::Created() {
    for (const Ref<Node>& flame : flames) flame->Get<FlameParticles>()->collisionCallback.AddOnce(*this, &Mothership::OnFlame);
}

// One captive is enough, held or free.
void Mothership::Shown() {
    for (const DemoPlayer8* captive : Scenes::Root().AllBelow<DemoPlayer8>())
        if (!captive->node.IsUnder(node)) return node.Destroy();
    hpParent->Show();
    hpParent->Get<IAlive>()->SetDieCallback({*this, &Mothership::OnGunDie});
    Post<EventID::OnSpawnEnemy>(*hpParent);  // the battle waits for it
    Start(Visit());
}

void Mothership::OnFlame(Ref<Node> struck) { Hurt(struck.Get(), Enemy_Get_Datas::GetDamage(fireDamage)); }

void Mothership::OnGunDie(Ref<Node>) {
    for (const Ref<Node>& gun : allGuns)
        if (gun->IsActive()) gun->Get<IDamageable>()->Destroyed();
    Release();
    node.SetPosition(body->Position());
    animator->Play("Free");
}

void Mothership::Release() {
    if (!player || !player->IsUnder(node)) return;
    player->MoveUnder(Scenes::Root());
    player->Get<DemoPlayer8>()->Enable();
    shield->Show();
    objText->Show();
    objTextHelp->Hide();
    objLock->Hide();
}

// Down, for as long as it has patience, and up again with its prisoner.
Routine Mothership::Visit() {
    constexpr Vec2 post{0, 4.6f}, away{0, 14};
    constexpr float speed = 3, patience = 40;
    node.SetPosition(away);
    co_await MoveTo(node, post, speed);
    const double end = Time::Now() + patience;
    const Wait over = Until([this, end] { return Time::Now() > end || !hpParent->IsShown(); });
    co_await over;
    if (hpParent->IsShown()) {
        co_await MoveTo(node, away, speed);
        Post<EventID::OnPoolEnemy>(*hpParent);
    } else {
        co_await Until([this] { return animator->Playing() != "Free"; });
    }
    node.Destroy();
}

}  // namespace orbitfall
