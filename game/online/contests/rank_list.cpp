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

constexpr float heightOfRow = 1.2f, heightOfSign = 0.84f;

// Between two places.
class RankSignLine : public Component {
public:
    Own<Sprite> ground, picture;
    Own<Label> text;
    Own<Node> line;
    void Show(const RankSign& sign) {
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

static void BuildLine(Node& node) {
    Rankings::BuildItemRank(Holder(node));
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

RankList& AddRankList(Node& board, ScrollView& view) {
    RankList& ranks = Holder(board).Add<RankList>();
    ranks.list = FillList(view, BuildLine, {10.4, heightOfRow});
    ranks.list->fill = {ranks, &RankList::ShowLine};
    ranks.list->onPressed = {ranks, &RankList::OnPressedLine};
    ranks.popupProfile = AddPopup<Popup_Profile>(board, BuildPopupProfile);
    return ranks;
}

std::vector<RankStruct> RankList::Read(const nlohmann::json& lines) {
    std::vector<RankStruct> found;
    if (!lines.is_array()) return found;
    for (const nlohmann::json& line : lines)
        if (RankStruct entry; line.is_array() && line.size() == 2 && entry.Read(line[1])) found.push_back(entry);
    std::ranges::stable_sort(found, std::greater{}, &RankStruct::score);
    return found;
}

void RankList::Show(std::vector<RankStruct> newEntries, const std::vector<RankSign>& signs) {
    entries = std::move(newEntries);
    lines.clear();
    for (int place = 1; place <= int(entries.size()); ++place) {
        for (const RankSign& sign : signs)
            if (sign.place == place) lines.push_back({-1, sign});
        lines.push_back({place - 1, {}});
    }
    list->lengthOf = [this](int line) { return lines[size_t(line)].entry < 0 ? heightOfSign : heightOfRow; };
    list->SetCount(int(lines.size()));
    const auto own = std::ranges::find(lines, OwnPlace() - 1, &Line::entry);
    if (own != lines.end() && own->entry >= 0) list->MoveTo(int(own - lines.begin()));
}

int RankList::OwnPlace() const {
    const auto own = std::ranges::find(entries, DataUser::userID.Get(), &RankStruct::userID);
    return own == entries.end() ? 0 : int(own - entries.begin()) + 1;
}

void RankList::ShowLine(Node& cell, int index) {
    const Line& line = lines[size_t(index)];
    cell.Child(0).Show(line.entry >= 0);
    cell.Child(1).Show(line.entry < 0);
    if (line.entry < 0) return cell.Child(1).Get<RankSignLine>()->Show(line.sign);
    cell.Child(0).Get<ItemRank>()->Setup(entries[size_t(line.entry)], line.entry, line.entry + 1 == OwnPlace(), isTime);
}

void RankList::OnPressedLine(int index) {
    const Line& line = lines[size_t(index)];
    if (line.entry >= 0) popupProfile->SetProfile(entries[size_t(line.entry)].userID);
}

std::vector<RankSign> SignsOfClasses(std::span<const int> firstPlaces, std::span<const int> rewards, int lastPlace, std::string_view icon) {
    std::vector<RankSign> signs;
    for (size_t i = 0; i < rewards.size(); ++i) {
        if (!rewards[i]) continue;
        const int first = firstPlaces[i], last = i + 1 < firstPlaces.size() ? firstPlaces[i + 1] - 1 : lastPlace;
        const std::string places = last == first ? std::to_string(first) : Format("{0}~{1}", first, last);
        signs.push_back({first, Format("{0} {1}: <sprite={2}> {3}", LanguageManager::GetText("txt_position"), places, icon, Resource_Bar::GetLongNumber(rewards[i]))});
    }
    return signs;
}

}  // namespace orbitfall
