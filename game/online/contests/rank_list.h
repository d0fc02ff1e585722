#pragma once

#include <vector>

#include "game/online/contests/place_table.h"
#include "game/online/line/rank_struct.h"
#include "game/ui/lists/list_filler.h"
#include "game/ui/make.h"

namespace orbitfall {

class Popup_Profile;

// A sign across the list, before a place: what the places below it win, or who rises and falls.
struct RankSign {
    enum Kind { Wins, Up, Down };
    int place;                  // from 1; a zone may also end with the list
    std::string text;
    Kind kind = Wins;
    std::string picture = {};   // beside the text
};

// Places, the best first, with signs between them. What stands in a row is the board's matter:
//   static void BuildLine(Node& node) { BuildRow(Holder(node)), AddRankSign(node); }
//   popup.lines = AddRankLines(node, frame.List(top), BuildLine, 1.36f);
//   popup.lines->fill = {popup, &Popup_Mine::ShowRow};          // void ShowRow(Node& row, int place); places count from 0 here
class RankLines : public Component {
public:
    Own<ListFiller> list;
    Call<Node&, int> fill;
    Call<int> onPressed;

    void Show(int places, const std::vector<RankSign>& signs, int ownPlace);  // it opens there; -1: at the top
    Node* RowOf(int place) const;                                             // none: it is out of sight
    void Shown() override;                                                    // the list's view comes and goes with this node
    void Hidden() override;
    void ShowLine(Node& cell, int index);
    void OnPressedLine(int index);

private:
    struct Line {
        int place;              // -1: a sign
        RankSign sign;
    };
    std::vector<Line> lines;
};
RankLines& AddRankLines(Node& board, ScrollView& view, const Builder& buildLine, float heightOfRow);
void AddRankSign(Node& line);

// The places of a room. It opens at the player's own line; a press shows that pilot's profile:
//   board.ranks = AddRankList(node, frame.List(top));
//   board.ranks->Show(entries, signs);
class RankList : public Component {
public:
    Own<RankLines> lines;
    Own<Popup_Profile> popupProfile;
    bool isTime = false;        // scores are seconds

    void Show(std::vector<Rankings::RankStruct> newEntries, const std::vector<RankSign>& signs);
    int OwnPlace() const;       // from 1; 0: not in it
    void ShowRow(Node& row, int place);
    void OnPressedRow(int place);

    // From the service's answer to a list of lines.
    static std::vector<Rankings::RankStruct> Read(const nlohmann::json& lines);

private:
    std::vector<Rankings::RankStruct> entries;
};
RankList& AddRankList(Node& board, ScrollView& view);

// "Place 2~3: <sprite=0> 200,000" for each class of places
std::vector<RankSign> SignsOfClasses(std::span<const int> firstPlaces, std::span<const int> rewards, int lastPlace, std::string_view icon);

std::string RoomText(int room, int players, int of, bool isEnough);

}  // namespace orbitfall
