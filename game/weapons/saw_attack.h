#pragma once

#include "engine/draw/sprite.h"
#include "game/weapons/contact_parts.h"
#include "game/weapons/player_attack.h"

namespace orbitfall {

// A saw around the ship that follows it closely and cuts whatever it touches. During a super power-up it is larger, and also cuts bullets.
class Saw_Attack : public Player_Attack {
public:
    Own<Node> saw;                       // at scale 1 it is about a unit across
    Own<Sprite> sawRenderer;
    Own<Saw_Physics> sawPhysics;
    std::array<std::string_view, 2> sawSprites;
    float speedSawLerp = 28, smallest = 0, largest = 0, super = 0;  // sizes; a tenth more with each power level

    void Late() override;

protected:
    void Tune() override;
    void Begin() override;
    void Cease() override;

private:
    void OnCollision(Ref<Node> struck);
    float size = 0.8f;
    bool hide = true;
    Vec2 place{};
};

// Behind its ship, never more than half a unit away; it grows and shrinks smoothly.
struct SawPull {
    float lerp, size, spin;
};
void DragSaw(Node& saw, Vec2& place, Vec2 ship, const SawPull& pull, float seconds);

// The saw with its picture, as wide as `width` at that size.
void AddSaw(Saw_Attack& weapon, std::string_view picture, std::string_view superPicture, float width, float atSize);

}  // namespace orbitfall
