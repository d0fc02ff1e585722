// The bricks of bosses whose clips start attacks by name. The first word of an attack's name is the clip that starts it.
#pragma once

#include "game/bosses/phases/boss_attack_phases.h"

namespace orbitfall {

struct Pattern {
    int bullet;
    float speed;
    int turns, bursts;
    float rest, pause, each = 0;  // seconds after a turn, a burst and a bullet
};

void AddFixed(Boss_AttackPhases& boss, std::string_view name, const Pattern& pattern, const std::vector<Ref<Node>>& barrels,
              float spread = 0);
void AddAimed(Boss_AttackPhases& boss, std::string_view name, const Pattern& pattern, Node& point, int count);
void AddRings(Boss_AttackPhases& boss, std::string_view name, const Pattern& pattern, Node& point, int count, int rings, float turn,
              float arc = 360, float from = 0);
void AddRow(Boss_AttackPhases& boss, std::string_view name, const Pattern& pattern, int count, float step);
void AddRain(Boss_AttackPhases& boss, std::string_view name, const Pattern& pattern, int count, float spread = 0);

Skeleton& AddPhasesBody(Boss_AttackPhases& boss, std::string_view figure);  // with its rounds and its entrance
void AddCollapse(Skeleton& s, std::span<Node* const> pieces);               // its death: they fall off one after another
Clip& AddAttack(Skeleton& s, std::string_view name, float at, float seconds);
void Sway(Clip& clip, Node& bone, float turn, float seconds, float late = 0);

}  // namespace orbitfall
