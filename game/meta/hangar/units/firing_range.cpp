/*
 * Lets a ship's weapon or a drone's skill fire inside a clipped gate on a board. Showing another
 * ship, or a drone, first clears what was there, then lets the interface cameras see battle
 * layers. Late gathers the shots under the gate's node, where the clip area cuts them off and
 * Clear finds them again. Clear also ends the routine and the skill, and takes the battle layers
 * back.
 */
#include "game/meta/hangar/units/firing_range.h"

#include <algorithm>

#include "engine/scene/scenes.h"
#include "engine/scene/templates.h"
#include "game/battle/player/player.h"
#include "game/battle/player/player_ability.h"
#include "game/framework/base/layers.h"
#include "game/ui/make.h"
#include "game/weapons/player_ingame.h"

namespace orbitfall {

// In the upper edge of the gate, for weapons that fire only at somebody. It takes everything.
class RangeTarget : public Sub_Character {
public:
    float GetStartHealth() const override { return 1; }
    float GetCurrentHealth() const override { return 1; }
    void GainHealth(float) override {}
    void GainHealth(float, float, float) override {}
    bool IsAlive() const override { return true; }
    void SetDieCallback(const Call<Ref<Node>>&) override {}
    void TakeDamage(const Damager&, bool) override {}
    void Destroyed() override {}
};

constexpr unsigned battleLayers = MaskOf(WorldLayer, PlayerLayer, PlayerBulletLayer);

// Boards are seen by a camera that else shows nothing of a battle.
void FiringRange::Light(bool on) {
    // Only cameras that already draw the interface are touched. Switching off leaves them the
    // interface layer alone, so the next switch on still finds them.
    for (Camera* camera : Camera::All())
        if (camera->layers & MaskOf(InterfaceLayer)) camera->layers = on ? camera->layers | battleLayers : MaskOf(InterfaceLayer);
}

void FiringRange::ShowShip(int id, int rank) {
    // The same ship with another rank keeps its weapon, and only the rank is set anew.
    if (!weapon || weapon->id != id) {
        Clear();
        Light(true);
        // Made hidden, so that the hull is gone and demo is set before the weapon is first shown.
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
    // The routine stops before EndSkill, or RepeatSkill could start the skill once more after it.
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

FiringRange& AddFiringRange(Node& board, const Node& model, Box gate) {
    Node& node = Holder(board);
    node.Add<ClipArea>(gate.Size(), gate.Centre());
    FiringRange& range = node.Add<FiringRange>();
    range.ship = Holder(node, model.Position());
    range.ship->SetLocalScale(model.Scale());
    range.ship->Add<Player_Ingame>();
    constexpr float reach = 5.2f;  // of the shortest weapons
    for (const float x : {-1.9f, 0.f, 1.9f}) {
        // The lower of two heights counts. With the gate's top at 4 and the model at -2, that is
        // 3.2 and not 4.25, so short weapons still reach.
        Node& target = Holder(node, {x, std::min(gate.max.y + 0.25f, model.Position().y + reach)});
        target.layer = EnemyLayer;
        target.Add<RangeTarget>();
        target.Add<Obj_Collider>(target);
        target.Add<Shape>().SetCircle(0.4f);
    }
    range.skills = BuildSkillDemo(node);
    range.skills->node.SetLocalPosition(model.Position());
    return range;
}

}  // namespace orbitfall
