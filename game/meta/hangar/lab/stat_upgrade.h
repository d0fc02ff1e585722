#pragma once

#include "game/data/tech/lab_rules.h"
#include "game/ui/widgets/marks.h"
#include "game/ui/widgets/price_tag.h"

namespace orbitfall {

// A tech stat: its level, its points and the price of the next one. Only the chosen row has a button that buys.
class Stat_Upgrade : public Component {
public:
    int statIndex = 0;
    Own<Sprite> frame, slot, icon;
    Own<Label> textName, textLevel, textPrice, textVip;
    Own<MarkRow> points;
    Own<Node> priceParent, btnUpgrade, lock;
    Own<PriceTag> price;
    Own<Clips> anim;

    void SetInfo(bool isChosen);
    void Show(bool isChosen);    // its button slides in from the right
};

std::string PictureOfStat(int stat);
std::string PictureOfAbility(int stat, int ability);
// Its buttons call OnSelectTechStat(stat) and OnUpgradeTechStat(stat) of the board.
Stat_Upgrade& AddStatRow(Node& under, int stat, At at, float width);

}  // namespace orbitfall
