#pragma once

#include <span>

#include "game/bosses/boss_appear.h"
#include "game/enemies/enemy_controller.h"

namespace orbitfall {

// Leads a boss through its fight: turns in which parts of it can be shot away, and the end. The turns are routines.
class Director : public Boss_Appear {
public:
    Own<Enemy_Destroy> parentDestroy;
    std::vector<Ref<Obj_Collider>> allObjColliders;  // the body's hit boxes: what strikes them hurts one of its parts
    std::vector<Ref<Node>> allHpParents;             // that part, turn by turn
    int countGunCanHit = 0;                          // parts of this turn that are left
    int countTurn = 0;                               // turns that are over

    void Appear(const Call<>& appeared) override;
    void Frame() override;

protected:
    virtual void TurnEnded(int turn) = 0;        // its last part is gone
    virtual void OnGunDie(Ref<Node> part);

    void Expose(std::span<const Ref<Node>> parts);  // they can be hurt, and the turn lasts as long as they do
    void ExposeHpParent(int turn) { Expose({&allHpParents[size_t(turn)], 1}); }
    void SetHitBoxes(bool on);
    void PointHitBoxes(int turn);
    void Defeat();

    static void ShowAll(std::span<const Ref<Node>> objects, bool on = true);
    static void ShowBlast(Vec3 at);
    void Wreck(std::initializer_list<std::string_view> pieces);  // shot to pieces, for all to see

    Running attackRoutine;
};

}  // namespace orbitfall
