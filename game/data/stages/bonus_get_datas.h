// Rewards that the campaign map shows and pays when the gate of a zone opens.
#pragma once

#include <algorithm>
#include <array>

namespace orbitfall {

enum class BonusType { Coin, Gem, Energy, Device, DroneExp, DroneCard, Video };

struct Bonus {
    BonusType bonusType;
    int number;
    bool hasTag = false;
    int id = 0;
};

class Bonus_Get_Datas {
public:
    using Pair = std::array<Bonus, 2>;
    static constexpr std::array<Pair, 4> listAllFortificationBonus = {{
        {{{BonusType::Coin, 15000}, {BonusType::Gem, 600}}},
        {{{BonusType::Coin, 20000}, {BonusType::Gem, 600}}},
        {{{BonusType::Coin, 30000}, {BonusType::Gem, 600}}},
        {{{BonusType::Coin, 50000}, {BonusType::Gem, 600}}},  // and of all later gates
    }};
    static const Pair& GetFortificationBonus(int gate) { return listAllFortificationBonus[size_t(std::clamp(gate, 0, 3))]; }
};

}  // namespace orbitfall
