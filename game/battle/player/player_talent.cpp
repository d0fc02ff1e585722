#include "game/battle/player/player_talent.h"

#include <algorithm>

#include "engine/store/store.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/field/gp_datas.h"
#include "game/battle/field/gp_states.h"
#include "game/bullets/bullet.h"
#include "game/data/game_mode.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/stages/stage_datas.h"
#include "game/data/tech/tech_datas.h"
#include "game/framework/audio_manager.h"

namespace orbitfall {

void Player_Talent::Started() {
    HideGroup();
    Listen<EventID::GameStartedEvent>(*this, &Player_Talent::OnGameStarted);
    Listen<EventID::OnReborn>(*this, &Player_Talent::OnReborn);
    Listen<EventID::OnPlayerDie>(*this, &Player_Talent::HideGroup);
    Listen<EventID::OnVictory>(*this, &Player_Talent::HideGroup);
}

void Player_Talent::OnGameStarted() {
    constexpr int stageUnlockTalents = 2;
    talentIndex = TalentChoice::GetTalentIndex;
    if (Stage_Datas::StageTarget() < stageUnlockTalents || talentIndex < 0 || GameMode::playMode == PlayMode::TryPlayer) return Enable(false);
    Listen<EventID::OnHold>(*this, &Player_Talent::OnHold);
    Listen<EventID::AddCoin>(*this, &Player_Talent::AddCoin);
    isStarted = true;
    ShowPoints();
    ShowGroup(true);
}

void Player_Talent::AddCoin() {
    points += GP_Datas::coinCount - std::exchange(spendCoins, GP_Datas::coinCount);
    if (points < coinPerPoint) return;
    pointCount = std::min(pointCount + points / coinPerPoint, maxPoints);
    points %= coinPerPoint;
    ShowPoints();
}

void Player_Talent::ShowPoints() {
    Post<EventID::OnPlayerChangeTalentPoint>(pointCount);
    for (int i = 0; i < parentTalentPoints->ChildCount(); ++i) parentTalentPoints->Child(i).Show(i < pointCount);
}

void Player_Talent::OnHold(IntAndFloat touches) {
    if (touches.intVal == 2) Use("First_TouchTwoFingersUseTalent");
}

void Player_Talent::Use(const char* firstUse) {
    if (!isStarted || duration > Time::Now() || pointCount < 1 || GP_Locks::lockTalent || !GP_States::IsPlaying()) return;
    if (Store::Get("TUT_TOUCH_SKILL", 0) == 0) Store::Set(firstUse, 1);
    OnActiveTalent();
}

void Player_Talent::OnActiveTalent() {
    --pointCount;
    ++GP_Datas::countUseTalent;
    if (countBurstTut++ == 0) Post<EventID::OnTouchBurst>();
    ShowPoints();
    duration = Time::Now() + 0.2;
    using enum AllClipName;
    static constexpr struct { int object; AllClipName sound; } talents[TalentChoice::Count] = {
        {94001, None}, {0, None}, {94003, Sfx_EnemyShoot19}, {94004, Sfx_Whoosh3}, {94005, Sfx_BossLaser4}, {94006, Sfx_Destroy6},
        {94007, Sfx_Whoosh3}};
    const auto& [object, sound] = talents[talentIndex];
    AudioManager::PlayOneShot(sound);
    const int stat = Tech_Talent::startIndex + talentIndex;
    if (stat == TechStat::Rockets) Start(RocketStream(pointCount));
    else if (stat == TechStat::Camouflage || stat == TechStat::HealingField) OpenZone(object);
    else if (Node* placed = PoolingManager::GetObject(object, node.Position())) placed->Show();
}

Routine Player_Talent::RocketStream(int point) {
    const int sign = std::min(point, parentTalentPoints->ChildCount() - 1);
    for (int i = Player_Get_Datas::GetMaxCountRockets(); i > 0; --i) {
        AudioManager::PlayOften(AllClipName::Sfx_EnemyShoot10, 1, 0.1f);
        Fire({.bullet = 80005, .from = parentTalentPoints->Child(sign).Position(), .angle = float(Random::Int(-15, 15)), .speed = 18, .lifetime = 8,
              .force = BulletForceType::Ally, .onCollision = {*this, &Player_Talent::OnRocketCollided}});
        co_await Seconds(0.02f);
    }
}

void Player_Talent::OnRocketCollided(Ref<Node> struck, Vec3) { Hurt(struck.Get(), Player_Get_Datas::GetTalentRocketDamage()); }

// --- zones that hide ships

void Player_Talent::OpenZone(int id) {
    Node* object = PoolingManager::GetObject(id, node.Position());
    Talent_Invisible* zone = object ? object->GetBelow<Talent_Invisible>() : nullptr;
    if (!zone) return;
    Zones& all = zones[zone->heals];
    zone->poolCallback = {*this, &Player_Talent::OnZoneEnded};
    zone->listObjects.clear();
    const GP_Datas* datas = GP_Datas::Instance();
    for (const Ref<Node>& ship : {Ref<Node>(node), datas ? datas->ship : Ref<Node>()}) {
        if (!ship) continue;
        if (std::find(all.ships.begin(), all.ships.end(), ship) == all.ships.end()) all.ships.push_back(ship);
        zone->listObjects.push_back({ship});
    }
    all.live.push_back(*zone);
    object->Show();
}

void Player_Talent::OnZoneEnded(Ref<Talent_Invisible> zone) {
    std::erase(zones[zone->heals].live, zone);
    for (const Talent_Invisible::Watched& watched : zone->listObjects) Report(watched.object, zone->node, false, zone->heals);
}

void Player_Talent::Frame() {
    if (!isStarted || GP_Locks::lockTalent) return;
    for (const bool heals : {false, true}) {
        const Zones& all = zones[heals];
        for (const Ref<Talent_Invisible>& zone : all.live)
            if (zone)
                for (const Talent_Invisible::Watched& watched : zone->listObjects) Report(watched.object, zone->node, watched.isTouching, heals);
        if (all.live.empty())
            for (const Ref<Node>& ship : all.ships) Report(ship, {}, false, heals);
    }
}

void Player_Talent::Report(const Ref<Node>& ship, const Ref<Node>& zone, bool invisible, bool heal) {
    Obj_Collider* hit = ship ? ship->GetBelow<Obj_Collider>() : nullptr;
    if (IInvisible* hidden = hit ? hit->GetIInvisible() : nullptr) hidden->SetInvisible(zone, invisible, heal);
}

}  // namespace orbitfall
