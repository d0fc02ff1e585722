#pragma once

#include <array>
#include <span>
#include <string>

#include "game/ui/make.h"
#include "game/ui/popup.h"
#include "service/rules/rooms.h"

namespace orbitfall {

using ClassRewards = std::array<int, RankingClasses>;

std::string PlacesOf(std::span<const int> firstPlaces, size_t index, int lastPlace);  // of a class: "2~5"

// What the places of a room win, in two columns.
class PlaceTable : public Component {
public:
    std::array<Own<Label>, RankingClasses> places, rewards;
    void Show(const Ranking& ranking, const ClassRewards& amounts, int kind);
};
PlaceTable& AddPlaceTable(Node& under, At at, float width);

// The same over a board.
class Popup_PlaceRewards : public Popup {
public:
    Own<PlaceTable> table;
};
Popup_PlaceRewards& AddPlaceRewards(Node& board);

}  // namespace orbitfall
