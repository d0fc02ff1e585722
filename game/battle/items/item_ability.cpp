#include "game/battle/items/item_ability.h"

#include <array>

namespace orbitfall {

void ItemAbility::SetAbility(int ability) {
    enum Sign { Gun, EnemyGun, Missiles, Rapid, Drone, Heart, Shield, Flame, Target, Skill };
    static constexpr std::array<std::string_view, 10> pictures = {
        "icon_ability_gun_up",     "icon_ability_gun_down",  "icon_missiles",         "icon_rapid",               "icon_ability_drone_time",
        "icon_ability_heart_more", "icon_ability_shield_up", "icon_ability_flame_up", "icon_ability_target_more", "icon_overdrive"};
    static constexpr std::array<Sign, 36> signs = {Heart,  Skill,  Skill,  Gun,   Missiles, Heart, Shield, Heart,  Shield, Shield, Shield, Gun,
                                                   Gun,    Gun,    Skill,  Skill, Heart,    Gun,   Target, EnemyGun, Drone, Drone, Rapid,  Target,
                                                   Target, Drone,  Flame,  Flame, Shield,   Heart, Heart,  Target, Flame,  Shield, Flame,  Missiles};
    id = ability;
    icon->picture = &Pictures::Get(pictures[signs.at(size_t(ability))]);
}

}  // namespace orbitfall
