#include <algorithm>

#include "engine/motion/glide.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/field/gp_states.h"
#include "game/battle/field/ship_wreck.h"
#include "game/data/gp_setup.h"
#include "game/data/stages/challange_rules.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/events.h"
#include "game/waves/mission_objects.h"

namespace orbitfall {

void ShipProtect::Shown() {
    hpMax = hpCrt = (1 + 0.6f * float(ChallangeRules::GetChallangeLevel(0))) * 5000;
    SetHpBar(1);
    animator->Play("Idle");
    const int look = GP_Setup::stageIndex() / 6;  // each kind of branch comes once in six
    for (size_t i = 0; i < hitableRenderers.size(); ++i) hitableRenderers[i]->node.Show(int(i) == look % int(hitableRenderers.size()));
    listZoneInvisible.clear();
    physicsScript->onHit = {*this, &ShipProtect::TakeHit};
    Start(ShipMove());
    Start(AutoHeal());
}

// --- its health

void ShipProtect::TakeHit(float damage) {
    if (hpCrt <= 0 || GP_States::IsPaused()) return;
    hpCrt = std::clamp(hpCrt - damage, 0.f, hpMax);
    SetHpBar(hpCrt / hpMax);
    OnHit();
    if (hpCrt > 0) return;
    ShipWreck::Show(*hitableRenderers[0]->node.Parent(), Gold, true);
    PoolingManager::PoolObject(&node);
    Post<EventID::ChallangeFailedEvent>();
}

void ShipProtect::Flash(float strength) {
    for (const Ref<Sprite>& look : hitableRenderers) look->look.flash = strength;
}

void ShipProtect::OnHit() {
    AudioManager::PlayOften(AllClipName::Sfx_Destroy20, 1, 0.25f);
    Flash(0.5f);
    Cancel(&ShipProtect::OffHitEffect);
    After(0.05f, &ShipProtect::OffHitEffect);
}

void ShipProtect::SetHpBar(float amount) {
    const bool isDamaged = amount > 0 && amount < 1;
    hpProgressBarRenderer->node.Parent()->Show(isDamaged);
    if (isDamaged) hpProgressBarRenderer->size = {size.x * amount, size.y};
}

void ShipProtect::GainHealth(float amount) {
    if (hpCrt >= hpMax) return;
    hpCrt = std::min(hpCrt + amount, hpMax);
    SetHpBar(hpCrt / hpMax);
    fxHeal->Play();
}

Routine ShipProtect::AutoHeal() {
    while (true) {
        GainHealth(hpMax * 0.01f);
        co_await Seconds(1);
    }
}

void ShipProtect::Step() {
    const bool isLow = hpCrt < hpMax * 0.3f;
    if (isLow != (animator->Playing() == "Warning")) animator->Play(isLow ? "Warning" : "Idle");
}

// --- the player's zones hide it, and heal it as long as it is in one

void ShipProtect::SetInvisible(Ref<Node> zone, bool invisible, bool) {
    std::erase_if(listZoneInvisible, [&](const Ref<Node>& known) { return !known || known == zone; });
    if (invisible) listZoneInvisible.push_back(zone);
    if (listZoneInvisible.empty()) healing.Stop();
    else if (!healing.IsOn()) healing = Start(IEHealInZoneInvisible());
    physicsScript->ActiveCollider(listZoneInvisible.empty());
}

Routine ShipProtect::IEHealInZoneInvisible() {
    while (true) {
        co_await Seconds(1);
        GainHealth(hpMax * 0.1f);
    }
}

// --- its way: in from below, then to and fro

Routine ShipProtect::ShipMove() {
    if (Node* sign = PoolingManager::GetObject(MissionObject::EscortSign, {0, 6, 2})) sign->Show();
    const Vec2 post{Random::Float(-2, 2), -5.5f};
    node.SetPosition(Vec2{post.x, -18});
    while (Distance(Vec2(node.Position()), post) > 0.01f) {
        node.SetPosition(Mix(Vec2(node.Position()), post, std::min(1.f, 3 * Time::Delta())));
        co_await NextFrame();
    }
    while (true) {
        const bool isCalm = Random::Int(0, 10) < 7;
        const float speed = isCalm ? 0.15f : Random::Float(0.2f, 0.4f), away = isCalm ? Random::Float(-0.3f, 0.3f) : Random::Float(1.8f, 3.5f);
        const float x = isCalm || Random::Int(0, 2) ? away : -away;
        const float pause = isCalm ? Random::Float(0.3f, 0.5f) : Random::Float(0, 0.2f);
        co_await Seconds(pause);
        co_await MoveTo(node, {x, post.y}, speed);
    }
}

}  // namespace orbitfall
