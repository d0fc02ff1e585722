#pragma once

#include "engine/scene/component.h"
#include "game/data/enemies/enemy_get_datas.h"

namespace orbitfall {

class Enemy_Datas : public Component {
public:
    float StartHealthPoint = 0;       // of kinds that the common table does not know
    float StartHpPoint = 0, CurrentHealthPoint = 0;
    bool IsAlive = false;             // once it has appeared
    bool IsInvisible = false;         // dead: nothing hits it any more
    bool IsBringItems = false;
    bool IsCanAttack = true;          // and can be hurt: false until it is on the screen

    void Init();
    static bool IsBosses(int id) { return Enemy_Get_Datas::IsBosses(id); }
};

}  // namespace orbitfall
