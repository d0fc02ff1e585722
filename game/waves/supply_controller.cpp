#include <utility>

#include "engine/time/time.h"
#include "game/battle/field/gp_datas.h"
#include "game/waves/mission_objects.h"

namespace orbitfall {

constexpr float supplyStep = 0.02f, supplySinking = 1.1f, supplyLostBelow = -12;

void Supply_Controller::Shown() {
    isSupplying = isBreak = isSuccess = false;
    supplyTime = 0;
    Post<EventID::OnSpawnEnemy>(node);  // the battle waits for it
}

void Supply_Controller::Step() {
    const GP_Datas* datas = GP_Datas::Instance();
    if (isSuccess || !datas || !datas->player) return;
    node.Translate({0, -supplySinking * supplyStep});
    if (node.Position().y < supplyLostBelow) return Leave();
    const Vec2 here = node.Position(), ship = datas->player->Position();
    Link(Distance(here, ship) <= radius);
    circleLoader->look.sweep = supplyTime / timeGetSupply;
    if (isSupplying || isBreak) lineRenderer->points = {ship, here};
    else lineRenderer->points.clear();
}

void Supply_Controller::Link(bool isNear) {
    if (isSupplying && isNear) {
        supplyTime += supplyStep;
        if (supplyTime < timeGetSupply) return;
        isSuccess = true;
        isSupplying = false;
        anim->Play("Done");
        rotateScript->SetToAngle(0, {*this, &Supply_Controller::Deliver});
    } else if (isSupplying) {
        isBreak = true;
        isSupplying = false;
        breakTime = Time::Now() + timeBreak;
        anim->Play("PreBreak");
    } else if (isNear) {
        isSupplying = true;
        if (!std::exchange(isBreak, false)) anim->Play("Touch");
    } else if (isBreak && breakTime < Time::Now()) {
        isBreak = false;
        supplyTime = 0;
        anim->Play("Break");
    }
}

void Supply_Controller::Deliver() {
    if (Node* effect = PoolingManager::GetObject(MissionObject::Delivery, node.Position())) effect->Show();
    Leave();
    Post<EventID::GetSupply>();
}

void Supply_Controller::Leave() {
    PoolingManager::PoolObject(&node);
    Post<EventID::OnPoolEnemy>(node);
}

}  // namespace orbitfall
