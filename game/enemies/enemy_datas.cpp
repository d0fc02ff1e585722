#include "game/enemies/enemy_datas.h"

#include "game/data/enemies/enemy_get_datas.h"
#include "game/framework/pooling_manager.h"

namespace orbitfall {

void Enemy_Datas::Init() {
    const ObjectPool* pool = node.Get<ObjectPool>();
    const int id = pool ? pool->id : 0;
    const float known = Enemy_Get_Datas::GetStartHealthPoint(id);
    StartHpPoint = CurrentHealthPoint = Enemy_Get_Datas::GetHealthPowered(id, known > 0 ? known : StartHealthPoint);
    IsAlive = true;
    IsInvisible = false;
}


}  // namespace orbitfall
