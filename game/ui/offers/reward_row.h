#pragma once

#include <vector>

#include "game/data/grant.h"
#include "game/ui/make.h"

namespace orbitfall {

// A bundle as a row of tiles, with gems before coins. It is centred on the node, or begins there.
class RewardRow : public Component {
public:
    float width = 4, tile = 1.22f;  // the room, and the side of a tile that has enough of it
    bool isCentred = false;
    int most = 5;                   // tiles; another row follows
    float lineStep = 0;             // down to it; 0: as far as the tiles are apart

    void Show(const Shop_Pack& pack, bool isKnown = true);
    void Show(const std::vector<Granted::Item>& items, bool isKnown = true);
    void SetTaken(bool on);         // the player has had them
    Node* TileOf(int kind) const;   // none: it is not among them

private:
    std::vector<int> kinds;
};
RewardRow& AddRewardRow(Node& under, At at, float width, float tile = 1.22f, bool isCentred = false);

std::vector<Granted::Item> ItemsOf(const Shop_Pack& pack);  // in the order of their tiles
void PutGemsFirst(std::vector<Granted::Item>& items);       // before coins

}  // namespace orbitfall
