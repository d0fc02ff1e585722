#pragma once

#include "game/data/offers/free_supplies_rules.h"
#include "game/ui/make.h"

namespace orbitfall {

class RewardRow;

// The four cards that are free twice a day, on a card of their own.
class FreeSupplies : public Component, public TimeFreeRewardPack {
public:
    static constexpr Vec2 Size{10.36f, 2.56f};

    Own<RewardRow> allBoxRewards;
    Own<ButtonEvents> collect;
    Own<Label> textTimer;

    void Shown() override;
    void OnCollect();

private:
    void Refresh();
};
FreeSupplies& AddFreeSupplies(Node& under, At at);

}  // namespace orbitfall
