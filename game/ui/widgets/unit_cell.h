#pragma once

#include "game/ui/button_events.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

// What a cell tells about a ship, a drone or a device.
struct UnitLook {
    std::string_view picture;      // none: an empty place
    int rank = 0;                  // the frame's colour
    float stars = 0;               // of its class
    bool isLegendary = false;      // its stars are red
    std::string level, place;      // on the upper corners, at the right and at the left
    std::string note;              // on a green strip above the stars, such as how long it is lent
    bool isOwned = true, isLocked = false, isNew = false, isChosen = false;
};

// One cell for all lists and slots of units. It is a button:
//   UnitCell& cell = AddUnitCell(row, {0, 0}, 1.86f);
//   cell.Show({.picture = info.Sprite, .rank = 3, .stars = info.Star, .level = "42", .place = "S1"});
class UnitCell : public Component {
public:
    Own<Sprite> frame, picture, strip;
    Own<MarkRow> stars;
    Own<Label> level, place, note;  // the parents are their grounds
    Own<Node> chosen;

    void Show(const UnitLook& look);
};

constexpr float UnitCellSize = 1.86f;
UnitCell& AddUnitCell(Node& under, At at = {}, float size = UnitCellSize);

}  // namespace orbitfall
