/*
 * Scrolls through the places of a ranking with signs between them. RankLines merges both into one
 * row of lines and turns a line's index back into a place before it calls fill or onPressed.
 * RankList sits on top: it holds the entries of a room, fills the rows and opens the profile of a
 * pressed player. Places count from 0 in the lines and entries, but from 1 in the signs and in
 * OwnPlace.
 */
#include "game/online/contests/rank_list.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "game/framework/base/language_manager.h"
#include "game/online/line/data_user.h"
#include "game/online/profile/item_rank.h"
#include "game/online/profile/popup_profile.h"
#include "game/ui/rewards/resource_bar.h"

namespace orbitfall {

using Rankings::ItemRank;
using Rankings::RankStruct;

constexpr float heightOfSign = 0.84f;

// Between two places.
class RankSignLine : public Component {
public:
    Own<Sprite> ground, picture;
    Own<Label> text;
    Own<Node> line;
    void Show(const RankSign& sign) {
        // Picked by the sign's kind, so the order here must follow that of the kinds in RankSign.
        constexpr std::string_view grounds[] = {"ui_tag_gold", "ui_button_green", "ui_button_red"};
        const bool isZone = sign.kind != RankSign::Wins;
        ground->picture = &Pictures::Get(grounds[sign.kind]);
        ground->size = {isZone ? 10.3f : 5.8f, 0.66f};
        line->Show(!isZone);
        text->SetText(sign.text);
        picture->node.Show(!sign.picture.empty());
        if (!sign.picture.empty()) Fit(*picture, sign.picture, 0.74f);
    }
};

void AddRankSign(Node& node) {
    Node& sign = Holder(node);
    RankSignLine& line = sign.Add<RankSignLine>();
    Sprite& thread = Picture(sign, "white", {0, 0, 0.05}, {10.3, 0.03});
    thread.look.tint = Gold.Faded(0.45f);
    line.line = thread.node;
    line.ground = Picture(sign, "ui_tag_gold", {0, 0}, {5.8, 0.66});
    line.text = Text(sign, "", {0, 0, -0.1}, 0.36f);
    line.text->box = {5.2, 0};
    line.text->smallest = 0.22f;
    line.picture = Picture(sign, "white", {-1.9, 0, -0.1});
}

// --- lines

RankLines& AddRankLines(Node& board, ScrollView& view, const Builder& buildLine, float heightOfRow) {
    RankLines& ranks = Holder(board).Add<RankLines>();
    ranks.list = FillList(view, buildLine, {10.4, heightOfRow});
    // The list speaks in line indexes. Whoever adds the lines sets their own fill and onPressed,
    // which get places, before Show is called.
    ranks.list->fill = {ranks, &RankLines::ShowLine};
    ranks.list->onPressed = {ranks, &RankLines::OnPressedLine};
    return ranks;
}

void RankLines::Shown() {
    // The list belongs to the scroll view and not to this node, so it is shown and hidden by hand.
    // It is set only after the component has been added, hence the test.
    if (list) list->list->node.Show();
}
void RankLines::Hidden() {
    if (list) list->list->node.Hide();
}

void RankLines::Show(int places, const std::vector<RankSign>& signs, int ownPlace) {
    lines.clear();
    int ownLine = -1;
    // Runs one step past the last place, so that a sign can stand below the last row; a Wins sign
    // is left out there, as no row would follow it. With 3 places a zone sign at place 4 is shown,
    // while one at place 5 is dropped.
    for (int place = 0; place <= places; ++place) {
        for (const RankSign& sign : signs)
            if (sign.place == place + 1 && (place < places || sign.kind != RankSign::Wins)) lines.push_back({-1, sign});
        if (place == places) break;
        // Taken before the push, when the size is the index this line will get. An ownPlace of -1
        // matches nothing, and the list is not moved.
        if (place == ownPlace) ownLine = int(lines.size());
        lines.push_back({place, {}});
    }
    // Set before the count, so that the new lines are measured by it: signs are lower than rows.
    list->lengthOf = [this](int line) { return lines[size_t(line)].place < 0 ? heightOfSign : list->cellSize.y; };
    list->SetCount(int(lines.size()));
    if (ownLine >= 0) list->MoveTo(ownLine);
}

Node* RankLines::RowOf(int place) const {
    // Asked for with places from 0 on only, as sign lines carry -1. Null if the place is not in
    // the list or has no cell.
    const auto line = std::ranges::find(lines, place, &Line::place);
    Node* cell = line == lines.end() ? nullptr : list->CellOf(int(line - lines.begin()));
    return cell ? &cell->Child(0) : nullptr;
}

void RankLines::ShowLine(Node& cell, int index) {
    const Line& line = lines[size_t(index)];
    // Child 0 is the row and child 1 the sign, in the order in which the line was built. A cell
    // may have held the other kind before, so both are switched.
    cell.Child(0).Show(line.place >= 0);
    cell.Child(1).Show(line.place < 0);
    if (line.place < 0) cell.Child(1).Get<RankSignLine>()->Show(line.sign);
    else fill(cell.Child(0), line.place);
}

void RankLines::OnPressedLine(int index) {
    // A press on a sign does nothing.
    if (const int place = lines[size_t(index)].place; place >= 0) onPressed(place);
}

// --- a room

static void BuildLine(Node& node) {
    // The row must come first and the sign second: ShowLine and RowOf find them by their index.
    Rankings::BuildItemRank(Holder(node));
    AddRankSign(node);
}

RankList& AddRankList(Node& board, ScrollView& view) {
    constexpr float heightOfRow = 1.2f;
    RankList& ranks = Holder(board).Add<RankList>();
    ranks.lines = AddRankLines(board, view, BuildLine, heightOfRow);
    ranks.lines->fill = {ranks, &RankList::ShowRow};
    ranks.lines->onPressed = {ranks, &RankList::OnPressedRow};
    ranks.popupProfile = AddPopup<Popup_Profile>(board, BuildPopupProfile);
    return ranks;
}

std::vector<RankStruct> RankList::Read(const nlohmann::json& lines) {
    std::vector<RankStruct> found;
    // Anything but an array gives an empty list. Below, each line must be a pair whose second part
    // can be read as an entry; others are skipped.
    if (!lines.is_array()) return found;
    for (const nlohmann::json& line : lines)
        if (RankStruct entry; line.is_array() && line.size() == 2 && entry.Read(line[1])) found.push_back(entry);
    // The highest score comes first, and equal scores keep the order in which they arrived.
    std::ranges::stable_sort(found, std::greater{}, &RankStruct::score);
    return found;
}

void RankList::Show(std::vector<RankStruct> newEntries, const std::vector<RankSign>& signs) {
    entries = std::move(newEntries);
    // The entries are in place by now, as OwnPlace searches them. It gives 0 for a player who is
    // not listed, which becomes -1 here: no own line.
    lines->Show(int(entries.size()), signs, OwnPlace() - 1);
}

int RankList::OwnPlace() const {
    const auto own = std::ranges::find(entries, DataUser::userID.Get(), &RankStruct::userID);
    return own == entries.end() ? 0 : int(own - entries.begin()) + 1;
}

// Place counts from 0 and OwnPlace from 1, hence the 1 added for the comparison.
void RankList::ShowRow(Node& row, int place) { row.Get<ItemRank>()->Setup(entries[size_t(place)], place, place + 1 == OwnPlace(), isTime); }
void RankList::OnPressedRow(int place) { popupProfile->SetProfile(entries[size_t(place)].userID); }

// Needs a first place for each reward. With first places 1, 2, 6 and lastPlace 20, the second sign
// stands above place 2 and names the places "2~5".
std::vector<RankSign> SignsOfClasses(std::span<const int> firstPlaces, std::span<const int> rewards, int lastPlace, std::string_view icon) {
    std::vector<RankSign> signs;
    const std::string place = Say("txt_position");
    for (size_t i = 0; i < rewards.size(); ++i) {
        const std::string places = PlacesOf(firstPlaces, i, lastPlace);
        signs.push_back({firstPlaces[i], Format("{0} {1}: <sprite={2}> {3}", place, places, icon, Resource_Bar::GetLongNumber(rewards[i]))});
    }
    return signs;
}

std::string RoomText(int room, int players, int of, bool isEnough) {
    const std::string_view colour = isEnough ? "#8ff0a8" : "#ff8a7a";
    return Format("{0} {1}:  <color={2}>{3}/{4}</color> <sprite=icon_people>", Say("txt_room"), room, colour, players, of);
}

}  // namespace orbitfall
