#pragma once

#include <span>
#include <vector>

#include "game/online/line/rank_struct.h"
#include "game/ui/lists/list_filler.h"
#include "game/ui/make.h"

namespace orbitfall {

class Popup_Profile;

// A sign across the list, before a place: what the places below it win, or who rises and falls.
struct RankSign {
    enum Kind { Wins, Up, Down };
    int place;                  // from 1
    std::string text;
    Kind kind = Wins;
    std::string picture = {};   // beside the text
};

// The places of a room, the best first, with signs between them. It opens at the player's own line; a press shows that pilot's profile:
//   board.ranks = AddRankList(node, frame.List(top));
//   board.ranks->Show(entries, signs);
class RankList : public Component {
public:
    Own<ListFiller> list;
    Own<Popup_Profile> popupProfile;
    bool isTime = false;        // scores are seconds

    void Show(std::vector<Rankings::RankStruct> newEntries, const std::vector<RankSign>& newSigns);
    int OwnPlace() const;       // from 1; 0: not in it
    void ShowLine(Node& cell, int index);
    void OnPressedLine(int index);

    // From the service's answer to a list of lines.
    static std::vector<Rankings::RankStruct> Read(const nlohmann::json& lines);

private:
    struct Line {
        int entry;              // -1: a sign
        RankSign sign;
    };
    std::vector<Rankings::RankStruct> entries;
    std::vector<Line> lines;
};
RankList& AddRankList(Node& board, ScrollView& view);

// "Place 2~3: <sprite=0> 200,000" for each class of places
std::vector<RankSign> SignsOfClasses(std::span<const int> firstPlaces, std::span<const int> rewards, int lastPlace, std::string_view icon);

}  // namespace orbitfall
