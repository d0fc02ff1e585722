#include "game/battle/match/board_room_pvp.h"
#include "game/data/gp_setup.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/widgets/waiting.h"

namespace orbitfall {

constexpr Vec2 rivalCard{3.3f, 4.32f};

static void FillCard(Node& node, PVP_Player& card, Vec2 size, float portrait) {
    Node& loading = Holder(node);
    card.loadingObj = loading;
    Picture(loading, "ui_row", {0, 0}, size).look.tint = White.Faded(0.7f);
    AddWaiting(loading, {0, 0.5, -0.1});

    Node& active = Holder(node);
    card.activeObj = active;
    card.avatarRen = Picture(active, "avatar_0", {0, 0, -0.1}, {portrait, portrait});
    Clips& arrival = active.Add<Clips>();
    arrival.first = "Show";
    arrival.Add("Show", 0.4f)
        .Stretch(active, {{0, {0, 1}}, {0.25f, {1, 1}, Ease::OutQuad}})
        .Move(card.avatarRen->node, {{0, {0, 2}}, {0.2f, {0, 2}}, {0.4f, {0, 0.64f}, Ease::OutQuad}});
}

static PVP_Player& RivalCard(Node& room, Vec2 at) {
    Node& node = Holder(room, {at.x, at.y, -0.1});
    PVP_Player& card = node.Add<PVP_Player>();
    FillCard(node, card, rivalCard, 2.1f);
    Node& active = *card.activeObj;
    Picture(active, "ui_row_ready", {0, 0}, rivalCard);
    card.playerNameText = Text(active, "", {0, -0.94, -0.15}, 0.42f);
    card.emblem = LeagueEmblem(active, {-1.16, -1.64, -0.15}, 0.23f);
    card.rankText = Text(active, "", {0.3, -1.64, -0.15}, 0.32f);
    for (Label* text : {&*card.playerNameText, &*card.rankText}) text->box = {text == &*card.rankText ? 2.2f : 3, 0}, text->smallest = 0.2f;
    return card;
}

static PVP_Player& OwnCard(Node& room) {
    Node& node = Holder(room, {0, -4.46, -0.1});
    PVP_Player& card = node.Add<PVP_Player>();
    FillCard(node, card, {10.3, 4}, 2.5f);
    Node& active = *card.activeObj;
    active.Get<Clips>()->first = {};
    Picture(active, "ui_row_mine", {0, 0}, {10.3, 4});
    card.avatarRen->node.SetLocalPosition(Vec2{-3.54f, 0});
    card.playerNameText = Heading(active, "", {-0.14, 0.86, -0.15}, {3.7, 0.9}, 0.74f);
    card.playerNameText->look.tint = Gold;
    card.emblem = LeagueEmblem(active, {-1.4, -0.74, -0.15}, 0.42f);
    card.rankText = Text(active, "", {0.7, -0.7, -0.15}, 0.44f);
    card.rankText->box = {2.8, 0};
    card.rankText->smallest = 0.26f;
    for (int slot = 0; slot < 2; ++slot) {
        const float x = 2.72f + 1.5f * float(slot);
        const auto unit = [&](int id, float y, float size) {
            if (id > 0) Fit(Picture(active, "icon_coin", {x, y, -0.15}), DataShopPack::PictureOfUnit(id), size);
        };
        unit(GP_Setup::indexPlayers()[size_t(slot)], 0.52f, 1.5f);
        unit(GP_Setup::indexDrones()[size_t(slot)], -0.96f, 0.86f);
    }
    return card;
}

// Rivals, lives, seconds.
static void BuildRules(Node& content) {
    const std::pair<std::string_view, int> rules[] = {
        {"icon_people", Board_RoomPVP::rivals}, {"icon_heart", MatchRecording::pvpMaxLife}, {"icon_time", MatchRecording::timePlay}};
    float x = -3.2f;
    for (const auto& [icon, number] : rules) {
        Fit(Picture(content, icon, {x - 0.55f, -7.5, -0.1}), icon, 1);
        Label& text = Text(content, std::to_string(number), {x + 0.7f, -7.5, -0.1}, 0.66f);
        text.side = Label::Side::Left;
        text.box = {1.4f, 0};
        x += 3.2f;
    }
}

void BuildRoom(Node& scene, Node& player) {
    Node& node = Holder(scene, {0, 0, 12});
    node.layer = InterfaceLayer;
    Board_RoomPVP& room = node.Add<Board_RoomPVP>();
    room.player = player;
    Node& cover = Cover(node, Colour(0x081230u, 0.6f), 1);
    cover.Add<ButtonEvents>().eventClick.Add(room, &Board_RoomPVP::OnPressedHurry);
    cover.name = "btn_begin";
    Node& content = Holder(node);
    TitleRibbon(Holder(content, {0, 8.4}), "txt_pvp_mode_0", {0, 0}, 6);
    constexpr Vec2 places[] = {{-3.5f, 5.02f}, {3.5f, 5.02f}, {0, 5.02f}, {-3.5f, 0.4f}, {3.5f, 0.4f}};
    for (size_t i = 0; i < room.allOpponents.size(); ++i) room.allOpponents[i] = RivalCard(content, places[i]);

    Light(content, "fx_glow", {0, 0.6}, {6, 6}, Gold.Faded(0.5f));
    Picture(content, "ui_stop_on", {0, 0.6, -0.1}, {2.8, 2.8});
    Node& search = Holder(content);
    room.searching = search;
    room.textTimer = Text(search, "30", {0, 0.6, -0.2}, 1.2f);
    Clips& beat = room.textTimer->node.Add<Clips>();
    beat.Add("Beat", 0.5f).Scale(room.textTimer->node, {{0, 1.3f}, {0.5f, 1, Ease::OutQuad}});
    Paragraph(search, "txt_pvp_search", {0, -1.4, -0.1}, {3.2, 0.9}, 0.38f);
    Node& swords = Holder(content, {0, 0.6, -0.2});
    room.found = swords;
    Fit(Picture(swords, "icon_swords", {0, 0}), "icon_swords", 1.9f);
    Clips& clash = swords.Add<Clips>();
    clash.first = "Show";
    clash.Add("Show", 0.35f).Scale(swords, {{0, 2.4f}, {0.2f, 0.9f, Ease::InQuad}, {0.35f, 1}});

    room.mine = OwnCard(content);
    BuildRules(content);
    Clips& clips = node.Add<Clips>();
    room.anim = clips;
    clips.first = "Action";
    clips.Add("Action", 0.3f).Fade(content, {{0, 0}, {0.3f, 1}});
    clips.Add("Hide", 0.35f).Fade(node, {{0, 1}, {0.35f, 0}}).Scale(content, {{0, 1}, {0.35f, 1.25f}});
}

}  // namespace orbitfall
