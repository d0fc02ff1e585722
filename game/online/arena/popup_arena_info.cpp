#include "game/online/arena/popup_arena_info.h"

#include <array>

#include "engine/draw/text_language.h"
#include "game/framework/base/language_manager.h"
#include "game/online/arena/popup_arena_rewards.h"
#include "game/online/contests/place_table.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/screen/board_frame.h"
#include "game/ui/widgets/marks.h"
#include "service/rules/arena.h"

namespace orbitfall {

constexpr float heightOfRank = 3.9f;

// One rank: its emblem, and a line for each class of places.
class RankPrizes : public Component {
public:
    Own<Sprite> ground, emblem;
    Own<Label> textName;
    struct Line {
        Own<Label> place, medals, gems;
    };
    std::array<Line, ArenaClasses> lines;
};

void Popup_ArenaInfo::ShowRank(int rank) {
    ownRank = rank;
    node.Show();
    list->SetCount(int(ArenaRanks.size()));
    list->MoveTo(rank);
}

void Popup_ArenaInfo::FillRank(Node& cell, int rank) {
    RankPrizes& prizes = *cell.GetBelow<RankPrizes>();
    prizes.ground->picture = &Pictures::Get(rank == ownRank ? "ui_row_mine" : "ui_row");
    Fit(*prizes.emblem, ArenaEmblem(rank), 2.3f);
    prizes.textName->SetText(UpperCase(ArenaRankName(rank)));
    const std::string place = Say("txt_reward_for_place");
    for (size_t i = 0; i < prizes.lines.size(); ++i) {
        const ArenaReward& reward = ArenaRankAt(rank).rewards[i];
        prizes.lines[i].place->SetText(Format("{0} {1}", place, PlacesOf(ArenaFirstPlaces, i, ArenaRoomSize)));
        prizes.lines[i].medals->SetText("<sprite=icon_medal_arena> " + Resource_Bar::GetLongNumber(reward.medals));
        prizes.lines[i].gems->SetText("<sprite=icon_gem> " + Resource_Bar::GetLongNumber(reward.gems));
    }
}

static void BuildRankPrizes(Node& node) {
    RankPrizes& prizes = node.Add<RankPrizes>();
    prizes.ground = Picture(node, "ui_row", {0, 0}, {10.3, heightOfRank - 0.14f});
    prizes.emblem = Picture(node, "arena_0", {-3.7, 0.35, -0.1});
    prizes.textName = Heading(node, "", {-3.7, -1.35, -0.1}, {2.5, 0.6}, 0.42f);
    for (size_t i = 0; i < prizes.lines.size(); ++i) {
        const float y = 0.58f * (2.5f - float(i));
        const auto text = [&](float x, float width) -> Label& {
            Label& label = Text(node, "", {x, y, -0.1f}, 0.38f);
            label.side = Label::Side::Left;
            label.box = {width, 0.5f};
            label.smallest = 0.2f;
            return label;
        };
        prizes.lines[i] = {text(-0.75f, 2.9f), text(1.85f, 1.9f), text(3.9f, 1.8f)};
    }
}

static std::string ArenaRules() {
    struct Rule {
        int number;
        std::string value;
    };
    const Rule rules[] = {{6, {}}, {1, {}}, {5, std::to_string(ArenaRoomSize)}, {2, std::to_string(ArenaSummaryTime / Minutes) + " " + Say("txt_timemin")},
                          {3, std::to_string(ArenaFewest) + ")"}, {4, {}}};
    std::string text;
    for (const Rule& rule : rules) text += "- " + Say("txt_rule_desc" + std::to_string(rule.number), rule.value) + "\n";
    return text;
}

Popup_ArenaInfo& BuildArenaInfo(Node& board) {
    return AddPopup<Popup_ArenaInfo>(board, [](Node& node) {
        Popup_ArenaInfo& popup = node.Add<Popup_ArenaInfo>();
        BoardFrame frame = BuildFullPopup(node, "txt_rules", "blue", 0.7f);
        constexpr float height = 3.9f;
        const float top = frame.room.max.y + 0.1f;
        Label& rules = Paragraph(node, ArenaRules(), {0, top - height / 2, -0.1}, {10, height}, 0.42f);
        rules.side = LineStart();
        SectionHeading(node, Say("txt_list_rewards"), {0, top - height - 0.35f, -0.1}, 10.3f);
        popup.list = FillList(frame.List(top - height - 0.8f), BuildRankPrizes, {10.3, heightOfRank});
        popup.list->fill = {popup, &Popup_ArenaInfo::FillRank};
    });
}

}  // namespace orbitfall
