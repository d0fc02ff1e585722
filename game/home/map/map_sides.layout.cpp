#include <algorithm>

#include "game/data/daily/time_gifts.h"
#include "game/framework/base/board_id.h"
#include "game/home/map/board_maps.h"
#include "game/home/map/map_events.h"
#include "game/home/map/map_sides.h"
#include "game/ui/focus_system.h"
#include "game/ui/offers/special_offers.h"
#include "game/ui/screen/ui_object_anchors.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

struct MapSideButton {
    std::string_view name, icon, colour, text;
    BoardID board;
    void (Board_Maps::*press)();
};

static Node& BuildSideButton(Node& under, Board_Maps& board, const MapSideButton& row, At at) {
    Node& place = Holder(under, at);
    ButtonEvents& press = Button(place, row.name, "ui_button_" + std::string(row.colour), {0, 0}, {1.18, 1.1});
    press.eventClick.Add(board, row.press);
    Icon(press, row.icon, 0.86f);
    Label& name = Heading(place, row.text, {0, -0.78, -0.1}, {1.7, 0.42}, 0.27f);
    name.isLeaning = false;
    name.smallest = 0.21f;  // for one long word
    return place;
}

// New points have gone into the ranking: three stars rise from its button.
static Node& BuildRankUp(Node& button) {
    Node& effect = button.MakeHidden({}, {0, 0, -0.3});
    Clips& clips = effect.Add<Clips>();
    clips.first = "Rise";
    constexpr float apart = 0.25f, way = 1.1f;
    Clip& rise = clips.Add("Rise", 3);
    Node& light = Light(effect, "fx_glow", {0, 0}, {2.6, 2.6}, Gold).node;
    rise.Fade(light, {{0, 0}, {0.3f, 1}, {2.2f, 1}, {3, 0}});
    for (int i = 0; i < 3; ++i) {
        const float start = apart * float(i), x = 0.36f * float(i - 1);
        Node& star = Picture(effect, "icon_star", {x, 0, -0.05}, {0.44, 0.44}).node;
        rise.Move(star, {{0, {x, -0.3f}}, {start, {x, -0.3f}}, {start + 1.2f, {x, way}, Ease::OutQuad}})
            .Fade(star, {{0, 0}, {start, 0}, {start + 0.15f, 1}, {start + 0.8f, 1}, {start + 1.2f, 0}});
    }
    rise.Show(3, effect, false);
    return effect;
}

// Other battles stand at the left; what leads elsewhere stands near the thumb.
MapSides& BuildMapSides(Node& node, Board_Maps& board) {
    constexpr float aside = 4.54f, step = 1.64f, depth = 2;
    static constexpr MapSideButton modes[] = {
        {"btn_bosses", "icon_mode_bosses", "red", "txt_bosses", BoardID::BoardSelectBoss, &Board_Maps::OnPressedButtonFightBoss},
        {"btn_challenges", "icon_mode_challenges", "red", "txt_challenges", BoardID::BoardChallange, &Board_Maps::OnPressedButtonChallange},
        {"btn_survival", "icon_mode_survival", "red", "txt_survival", BoardID::BoardSurvival, &Board_Maps::OnPressedButtonSurvival},
        {"btn_obstacles", "icon_mode_obstacles", "red", "txt_obstacle", BoardID::BoardObstacle, &Board_Maps::OnPressedButtonObstacle},
        {"btn_ranks", "icon_trophy", "violet", "txt_ranks", BoardID::BoardRanks, &Board_Maps::OnPressedButtonRanks}};
    static constexpr MapSideButton chapters{"btn_chapters", "icon_mode_chapters", "blue", "txt_chapters", BoardID::BoardChapters,
                                            &Board_Maps::OnPressedButtonChapters};
    static constexpr MapSideButton lab{"btn_lab", "icon_ability_11", "blue", "txt_hangar_tech", BoardID::BoardUpgrades,
                                       &Board_Maps::OnPressedButtonUpgrade};
    static constexpr MapSideButton packs{"btn_packs", "icon_gift", "gold", "txt_menu_packs", BoardID::BoardMiniCombo,
                                         &Board_Maps::OnPressedButtonOpenCombo};

    static constexpr MapSideButton gifts{"btn_time_gifts", "icon_time", "green", "txt_header_login2", BoardID::BoardLogIn,
                                         &Board_Maps::OnPressedButtonTimeGifts};

    MapSides& sides = Holder(node).Add<MapSides>();
    Node& column = Holder(Anchored(sides.node, {-aside, 7.3, depth}, Anchor::TopLeft));
    sides.modes = column.Add<Align>();
    sides.modes->verticle = true;
    sides.modes->distance = -step;
    for (const MapSideButton& row : modes) sides.entries.push_back({BuildSideButton(column, board, row, {}), row.board, true});
    sides.effectRankUp = BuildRankUp(*sides.entries.back().button);

    Node &left = Anchored(sides.node, {-aside, -6.5, depth}, Anchor::BottomLeft),
        &right = Anchored(sides.node, {aside, -6.5, depth}, Anchor::BottomRight);
    Node& map = BuildSideButton(left, board, chapters, {});
    sides.entries.push_back({map, chapters.board, false});
    CheckUnlockNewChapter& mark = map.Add<CheckUnlockNewChapter>();
    mark.focus = Picture(map, "ui_dot", {0.54, 0.5, -0.2}).node;
    sides.entries.push_back({BuildSideButton(right, board, lab, {}), lab.board, false});
    Node& gift = BuildSideButton(right, board, packs, {0, 2 * step});
    WatchDot(gift.Child(0), &Focus_System::IsHasFocusPacks);
    sides.entries.push_back({gift, packs.board, false});
    Node& timeGifts = BuildSideButton(right, board, gifts, {0, step});
    WatchDot(timeGifts.Child(0), &TimeGifts::IsMaxTime);
    sides.entries.push_back({timeGifts, gifts.board, false});
    Node& events = Anchored(sides.node, {aside, 7.3, depth}, Anchor::TopRight);
    BuildMapEvents(events, step).below = AddSpecialOffers(events, {{0, 0}, {0, -step}, {0, -2 * step}}).node;
    board.btnFocusTarget = IconButton(left, "btn_locate", "icon_locate", "slate", {0, 1.48}, {0.96, 0.92},
                                      &Board_Maps::OnPressedButtonFocusTarget);
    return sides;
}

// --- a new mode

void BuildCrowd(Node& node, BoardID board) {
    struct Guest {
        std::string_view picture;
        float size;
    };
    struct Crowd {
        BoardID board;
        Guest left, middle, right;
    };
    static constexpr Crowd crowds[] = {
        {BoardID::BoardSelectBoss, {"map_boss_gravelmaw", 3.2f}, {"map_boss_thresher", 5}, {"map_boss_ossuary", 3.4f}},
        {BoardID::BoardChallange, {"enemy_hive_wasp", 2.1f}, {"escort_freighter", 3.9f}, {"enemy_rust_nipper", 1.9f}},
        {BoardID::BoardSurvival, {"enemy_hive_beetle", 2}, {"enemy_hive_queen", 3.4f}, {"enemy_hive_wasp", 2}},
        {BoardID::BoardRanks, {"icon_medal_arena", 1.7f}, {"icon_trophy", 3}, {"icon_medal_pvp", 1.7f}},
        {BoardID::BoardArena, {"ship_bastion_1", 2.4f}, {"icon_swords", 3.4f}, {"ship_kestrel_1", 2.4f}},
        {BoardID::BoardPvP, {"icon_medal_pvp", 1.8f}, {"ship_kestrel_1", 3.2f}, {"icon_medal_pvp", 1.8f}},
        {BoardID::BoardObstacle, {"map_basalt", 2.8f}, {"ship_kestrel_1", 2.8f}, {"map_basalt", 2.8f}}};
    static constexpr Crowd gifts{BoardID::None, {"icon_chest_a", 1.8f}, {"icon_chest_ss", 3}, {"icon_chest_s", 1.8f}};
    const Crowd* found = std::ranges::find(crowds, board, &Crowd::board);
    const Crowd& crowd = found == std::end(crowds) ? gifts : *found;
    const auto put = [&](const Guest& guest, At at) { Fit(Picture(node, guest.picture, at), guest.picture, guest.size); };
    put(crowd.left, {-2.9, -0.3});
    put(crowd.right, {2.9, -0.3});
    put(crowd.middle, {0, 0.2, -0.1});
}

void BuildPopupUnlock(Node& node) {
    Popup_Unlock& popup = node.Add<Popup_Unlock>();
    constexpr float low = -1.6f;
    Node& panel = BuildPopup(node, {9.2, 6.4}, "");
    panel.SetLocalPosition(Vec2{0, low});
    popup.textHeader = *panel.Find("header")->Get<Label>();
    popup.textInfo = Paragraph(panel, "", {0, 0.85, -0.1}, {8, 2.6}, 0.44f);
    TextButton(panel, "btn_confirm", "txt_ok", "gold", {0, -1.85, -0.1}, {4.2, 1.44}, &Popup_Notices::OnPressedButtonConfirm);
    AddRays(panel, {0, Popup_Unlock::crowdHeight - low, 0.6f}, 11);
    popup.crowd = Holder(panel, {0, Popup_Unlock::crowdHeight - low, -0.15f});
}

}  // namespace orbitfall
