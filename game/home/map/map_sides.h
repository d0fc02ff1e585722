#pragma once

#include <vector>

#include "game/data/stages/map_modes.h"
#include "game/ui/align.h"
#include "game/ui/popup_notices.h"

namespace orbitfall {

class Board_Maps;

// The buttons along the map's edges. They step back while the map is pulled.
class MapSides : public Component {
public:
    struct Entry {
        Ref<Node> button;
        BoardID board;
        bool isMode;     // the campaign opens it
    };
    std::vector<Entry> entries;
    Own<Align> modes;    // the column at the left
    Own<Node> effectRankUp;  // on the rankings' button

    void Refresh();
    void Introduce(const MapMode& mode);  // it flies from where the popup has shown it to its place
    void Late() override;

private:
    Routine FlyIn(Ref<Node> button);
};

// Tells of a mode that has just opened. Somebody of it looks over the popup.
class Popup_Unlock : public Popup_Notices {
public:
    static constexpr float crowdHeight = 3.9f;  // on the screen
    Own<Node> crowd;
    void Tell(BoardID board, std::string_view header, std::string_view info, const Call<>& exit);
};

MapSides& BuildMapSides(Node& node, Board_Maps& board);
void BuildPopupUnlock(Node& node);
void BuildCrowd(Node& node, BoardID board);

}  // namespace orbitfall
