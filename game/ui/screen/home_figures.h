// Ships and drones as home shows them: large, hovering over their flames.
//   Templates::Make("Prefabs/HomePlayers/Player_10001", holder)->Get<HomeShip>()->SetSkin(2);
#pragma once

#include "engine/draw/sprite.h"

namespace orbitfall {

class HomeShip : public Component {
public:
    Own<Sprite> hull, glow;
    Ref<Sprite> ring;  // of the one ship that has one
    int index = 0;  // ship id - 10001

    void SetSkin(int skin);  // 1 to 5
};

HomeShip& AddHomeShip(Node& under, int id, At at, float scale, int skin);
void ShowHomeUnit(Node& place, int id, int skin = 0);  // alone there; no id: nobody; no skin: the one that it wears
void AddHomeFigures();

}  // namespace orbitfall
