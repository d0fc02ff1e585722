#pragma once

namespace orbitfall {

// How strong enemies are: by their kind, and by the battle they appear in.
class Enemy_Get_Datas {
public:
    static constexpr int LastBeforeLeap = 190;  // from the next stage on all are twice as tough
    static bool IsBosses(int id);
    static float GetStartHealthPoint(int enemyId);  // 0: the template knows
    static float GetHealthPowered(int enemyId, float health);
    static float GetDamagePowered(float damage);
    static float GetDamage(float damage);  // of whatever enemies do: weighed, then scaled
};

}  // namespace orbitfall
