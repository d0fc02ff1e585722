/*
 * Builds the nodes of a pilot's view and hands them to ProfileView, which fills them later. The
 * avatar, the crown and the two plates hang from a holder at the top edge; the sections go into a
 * scroll list below, which must exist before they are built. The tile builders only make empty
 * tiles, and the view's fill methods find the parts by type and by child order, so that order is
 * part of the agreement between the two.
 */
#include "game/online/profile/profile_view.h"
#include "game/ui/make.h"
#include "game/ui/screen/board_frame.h"

namespace orbitfall {

// Smaller than the 1.73 by 1.78 cells of the lists, which leaves gaps of 0.15 across and 0.2 down.
constexpr float smallTile = 1.58f;

// --- who, and how far

static void BuildPilot(Node& node, ProfileView& view) {
    Light(node, "fx_glow", {-3.74, -3.18, 0.2}, {6.6, 6.6}, Colour(0x2f9cffu, 0.4f));
    // Both clips of the avatar end at this place and size, so it comes to rest where it was built.
    constexpr Vec2 place{-3.74f, -3.24f};
    constexpr float size = 1.66f;
    view.avatarRenderer = Picture(node, "avatar_0_big", Vec3(place, -0.28f));
    Node& avatar = view.avatarRenderer->node;
    avatar.SetLocalScale(size);
    view.textUserName = Heading(node, "", {-0.3, -2.72, -0.1}, {3.9, 1}, 0.84f);
    view.textUserName->side = Label::Side::Left;
    view.textUserName->foot = Colour(0xbfe0ffu);

    Node& vip = Holder(node, {3.9, -2.94});
    view.parentVipPlayers = vip;
    Light(vip, "fx_glow", {0, 0, 0.2}, {5.2, 5.2}, Colour(0xffb01fu, 0.4f));
    view.vipRenderer = Picture(vip, "vip_0", {0, 0});
    Node& crown = view.vipRenderer->node;
    crown.SetLocalScale(0.92f);
    view.textVipLvl = Heading(vip, "", {0, -1.16, -0.1}, {2.4, 0.56}, 0.46f);
    view.textVipLvl->look.tint = Colour(0xffdf6cu);

    Clips& clips = avatar.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Show";
    // The scale key at 0 restores the full size, which FlyAvatar may have changed.
    clips.Add("Show", 0.5f)
        .Move(avatar, {{0, place + Vec2{0, 3}}, {0.4f, place, Ease::OutBounce}})
        .Scale(avatar, {{0, size}})
        .Fade(avatar, {{0, 0}, {0.1f, 1}});
    // Has keys only for its end, so the flight begins wherever FlyAvatar has just put the avatar.
    clips.Add("Arrive", 0.35f).Move(avatar, {{0.35f, place, Ease::InOutSine}}).Scale(avatar, {{0.35f, size, Ease::OutBack}});
    Clips& shine = crown.Add<Clips>();
    shine.isRealTime = true;
    // Ends at 0.92, the scale that the crown was built with.
    shine.Add("Action", 0.4f).Scale(crown, {{0, 0.7f}, {0.2f, 1, Ease::OutQuad}, {0.4f, 0.92f, Ease::OutBack}});
}

// `left` is where the heading's text begins: its box is 2.8 wide and centred 1.4 further right.
// For -1.14 it reaches from -1.14 to 1.66.
static Node& BuildPlate(Node& node, float x, std::string_view text, float left) {
    Node& plate = Picture(node, "ui_panel", {x, -5.6}, {5.12, 1.56}).node;
    Label& name = Heading(plate, text, {left + 1.4f, 0.37, -0.1}, {2.8, 0.4}, 0.3f);
    name.side = Label::Side::Left;
    name.isLeaning = false;
    name.look.tint = Colour(0xaab6eau);
    name.rim = 0;
    return plate;
}

static void BuildProgress(ProfileView& view) {
    Node& node = Holder(view.node);
    // A holder of its own lets ShowContent hide both plates at once.
    view.parentProgress = node;
    Node& campaign = BuildPlate(node, -2.6f, "txt_campaign", -1.14f);
    Picture(campaign, "icon_campaign", {-1.88, 0.02, -0.1});
    view.textStageTarget = Text(campaign, "", {-1.14, -0.22, -0.1}, 0.6f);
    Fit(Picture(campaign, "icon_star", {0.6, -0.2, -0.1}), "icon_star", 0.78f);
    view.textStars = Text(campaign, "", {1.06, -0.22, -0.1}, 0.46f);
    view.textStars->look.tint = Colour(0xffdf6cu);

    Node& arena = BuildPlate(node, 2.6f, "txt_arena", -0.48f);
    view.iconRankArena = Picture(arena, "arena_0", {-1.52, 0.04, -0.1});
    view.iconRankArena->node.SetLocalScale(0.46f);
    // The box is 2.9 wide, so the rank's name begins at 0.97 - 1.45 = -0.48, right under the
    // plate's heading.
    view.textRankArena = Heading(arena, "", {0.97, -0.24, -0.1}, {2.9, 0.7}, 0.54f);
    for (Label* left : {&*view.textStageTarget, &*view.textStars, &*view.textRankArena}) left->side = Label::Side::Left;
}

// --- with what

static void BuildUnitTile(Node& node) {
    UnitCell& cell = AddUnitCell(node, {}, smallTile);
    cell.node.Get<Shape>()->Enable(false);
    // FillShip and FillDrone look for this component below the tile, and its Show writes straight
    // into the cell, so the cell has to be set here.
    cell.node.Add<Profile_Display>().cell = cell;
}

static void BuildDeviceTile(Node& node) { AddDeviceCell(node, {}, smallTile).node.Get<Shape>()->Enable(false); }

// FillStat takes the tile's own sprite as the frame and child 0 as the icon. The icon must
// therefore be made before the strip behind the text.
static void BuildStatTile(Node& node) {
    node.Add<Sprite>("ui_slot_a", Vec2{smallTile, smallTile});
    Picture(node, "white", {0, 0.14, -0.05});
    Picture(node, "white", {0, -0.49, -0.1}, {smallTile - 0.22f, 0.38}).look.tint = Ink.Faded(0.6f);
    Label& text = Text(node, "", {0, -0.49, -0.15}, 0.29f);
    text.rim = 0;
    text.box = {smallTile - 0.3f, 0.38};
    text.smallest = 0.18f;
}

// FillItem reaches the slot as child 0 and the icon as the slot's child 0, so the slot has to stay
// first. The name's box starts at 0.57 - 0.99 = -0.42, just right of the slot, which ends at
// -0.52.
static void BuildItemTile(Node& node) {
    node.Add<Sprite>("ui_row", Vec2{3.38, 1.26});
    Node& slot = Picture(node, "ui_slot_c", {-1.06, 0, -0.05}, {1.08, 1.08}).node;
    Picture(slot, "white", {0, 0, -0.05});
    Label& name = Paragraph(node, "", {0.57, 0, -0.05}, {1.98, 0.9}, 0.34f);
    name.isHeadline = true;
    name.smallest = 0.2f;
    name.side = Label::Side::Left;
}

struct SectionRow {
    std::string_view heading;
    Builder build;
    Vec2 cellSize;
    int columns;
};

static void BuildSections(ProfileView& view, Node& list) {
    constexpr Vec2 small{1.73f, 1.78f}, wide{3.47f, 1.38f};
    // Must follow the order of ProfileView::Section, as one index picks the row here and the tab
    // there. Six small cells take 10.38 and three wide ones 10.41, so all sections are about
    // equally broad.
    const SectionRow rows[] = {{"txt_hangar_tech", BuildStatTile, small, 6},
                               {"txt_hangar_ships", BuildUnitTile, small, 6},
                               {"txt_hangar_drones", BuildUnitTile, small, 6},
                               {"txt_menu_items", BuildItemTile, wide, 3},
                               {"txt_hangar_devices", BuildDeviceTile, small, 6}};
    // Headings and lists all start at the origin; ShowSections moves them once the number of tiles
    // is known.
    for (size_t i = 0; i < view.allTabs.size(); ++i) {
        view.allTabs[i].textCount = SectionHeading(list, rows[i].heading, {0, 0}, 10.32f);
        view.allTabs[i].parentItems = FillList(*view.scrollView, rows[i].build, rows[i].cellSize, rows[i].columns, {});
    }
    view.textObjNoUse = Paragraph(list, "txt_profile_nodevices", {0, 0}, {9, 0.8}, 0.4f);
    view.textObjNoUse->look.tint = Colour(0xaab6eau);
}

ProfileView& BuildProfileView(Node& board, float top, float low) {
    // The plates are centred at -5.6 and are 1.56 high, so they end at -6.38, a little above where
    // the list starts.
    constexpr float height = 6.54f;
    Node& node = Holder(board, {0, top});
    ProfileView& view = node.Add<ProfileView>();
    view.parentUser = node;
    BuildPilot(node, view);
    BuildProgress(view);
    const float first = top - height;
    // Spans the room from `first` down to `low`: with top 9 and low -9, first is 2.46, and the
    // list is 11.46 high and centred at -3.27.
    view.scrollView = ScrollList(board, {0, (first + low) / 2}, {10.8f, first - low});
    // The fade is 0.7 high and centred 0.35 above `low`, so its lower edge meets the end of the
    // list.
    Picture(board, "ui_fade", {0, low + 0.35f, -0.4}, {10.4, 0.7}).look.tint = Colour(0x141236u);
    BuildSections(view, *view.scrollView->parentView);
    return view;
}

}  // namespace orbitfall
