#include "game/home/units/firing_range.h"

#include "engine/scene/scenes.h"
#include "engine/scene/templates.h"
#include "game/battle/player/player.h"
#include "game/battle/player/player_ability.h"
#include "game/framework/base/layers.h"
#include "game/ui/make.h"

namespace orbitfall {

constexpr unsigned battleLayers = MaskOf(WorldLayer, PlayerLayer, PlayerBulletLayer);

// Boards are seen by a camera that else shows nothing of a battle.
void FiringRange::Light(bool on) {
    for (Camera* camera : Camera::All())
        if (camera->layers & MaskOf(InterfaceLayer)) camera->layers = on ? camera->layers | battleLayers : MaskOf(InterfaceLayer);
}

void FiringRange::ShowShip(int id, int rank) {
    if (!weapon || weapon->id != id || weapon->node.Scale() != model->Scale()) {
        Clear();
        Light(true);
        ship->SetPosition(model->Position());
        ship->SetLocalScale(model->Scale());
        Node& made = *Templates::MakeHidden("Prefabs/Players/Player_" + std::to_string(id), *ship);
        made.Find("hull")->Hide();
        weapon = made.Get<Player_Attack>();
        weapon->demo = true;
        made.Show();
        weapon->UnlockSpecialCannon();
    }
    weapon->SetPlayerRank(rank);
}

void FiringRange::ShowDrone(int id, int rank) {
    Clear();
    Light(true);
    Start(RepeatSkill(id, rank));
}

Routine FiringRange::RepeatSkill(int id, int rank) {
    while (true) {
        skills->DemoDroneSkill(id, rank);
        co_await Seconds(5);
    }
}

void FiringRange::Clear() {
    StopRoutines();
    if (weapon) weapon->node.Destroy();
    skills->EndSkill();
    for (const Ref<Node>& shot : node.Children())
        if (shot->Get<ObjectPool>()) PoolingManager::PoolObject(shot.Get());
    Light(false);
}

// What was fired comes from the pool, which lies outside the gate.
void FiringRange::Late() {
    for (const Ref<Node>& shot : Scenes::Root().Children())
        if (const ObjectPool* pooled = shot->Get<ObjectPool>(); pooled && pooled->state == ObjectPool::Out) shot->MoveUnder(node);
}

FiringRange& AddFiringRange(Node& board, Node& model, Box gate) {
    Node& node = Holder(board);
    node.Add<ClipArea>(gate.Size(), gate.Centre());
    FiringRange& range = node.Add<FiringRange>();
    range.model = model;
    range.ship = Holder(node);
    range.skills = BuildSkillDemo(node);
    range.skills->node.SetLocalPosition(model.Position());
    return range;
}

}  // namespace orbitfall
