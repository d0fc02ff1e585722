#include <algorithm>

#include "engine/scene/templates.h"
#include "game/home/hunt/board_select_boss.h"
#include "game/home/stage/inrerest_watch.h"
#include "game/ui/screen/board_frame.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

struct BossCard {
    static constexpr float height = 3.02f, gap = 0.16f, rise = 0.4f;  // a boss rises above its card
    static constexpr float figure = 4, text = 4.02f;                  // where its land ends, and where the texts begin
};

// The land goes over into the night, in which the texts stand.
static void BuildPoster(Node& node, Tab_Boss& tab, Vec2 size) {
    constexpr float dusk = 2.6f;
    constexpr Colour night{0x141236u};
    const float left = -size.x / 2, dark = left + BossCard::figure + 0.2f;
    tab.land = Holder(node, {0, 0, 0.5}).Add<LandWindow>(size, std::vector<std::string_view>{"map_mesa"});
    Sprite& fade = Picture(node, "ui_fade", {dark - dusk / 2, 0, 0.45}, {size.y - 0.12f, dusk});
    fade.node.SetLocalAngle(90);
    fade.look.tint = night;
    tab.cover = Holder(node, {0, 0, 0.4}).Add<LandWindow>(size, std::vector<std::string_view>());
    tab.cover->veil = 1;
    tab.cover->dawn = (dark - left) / size.x;
    tab.cover->night = night;

    tab.room = {BossCard::figure - 0.3f, size.y + BossCard::rise - 0.06f};
    Node& stand = Holder(node, {left + BossCard::figure / 2, BossCard::rise / 2 + 0.03f, 0.3});
    tab.glow = Picture(stand, "fx_glow", {0, -0.2, 0.05}, {4.6, 4.2});
    tab.glow->look.isLight = true;
    stand.Add<ClipArea>(Vec2{BossCard::figure + 0.3f, tab.room.y});
    Node& place = Holder(stand);
    tab.figure = Picture(place, "white", {0, 0});
    tab.figure->anchor = {0.5f, 0.5f};
    Clips& clips = place.Add<Clips>();
    tab.anim = clips;
    clips.isRealTime = true;
    clips.first = "Breathe";
    Node& figure = tab.figure->node;
    clips.Add("Breathe", 2.8f).MoveBy(figure, {{0, {0, 0}}, {1.4f, {0, 0.07f}, Ease::InOutSine}, {2.8f, {0, 0}, Ease::InOutSine}}).Loop();
    tab.bossLock = Holder(node);
    Node& lock = Picture(*tab.bossLock, "icon_lock", {left + BossCard::figure / 2, -0.24, 0.1}, {1.1, 1.22}).node;
    clips.Add("Locked", 0.4f).TurnBy(lock, {{0, 0}, {0.06f, 12}, {0.16f, -12}, {0.26f, 8}, {0.34f, -4}, {0.4f, 0}});
}

static float WidthOfCards() { return std::min(2 * CameraScaler::Size() * Camera::Aspect() - 0.44f, 12.f); }

static void BuildTab(Node& cell) {
    const float width = WidthOfCards();
    const Vec2 size{width, BossCard::height};
    ButtonEvents& press = Button(cell, "white", {0, 0}, size);
    press.ratioScale = 0.98f;
    Node& node = press.node;
    node.Get<Sprite>()->look.tint.a = 0;
    Tab_Boss& tab = cell.Add<Tab_Boss>();
    tab.button = node;
    BuildPoster(node, tab, size);

    constexpr float button = 2.06f;
    const float left = BossCard::text - width / 2, right = width / 2 - 0.15f - button / 2, room = width / 2 - left - 0.3f;
    const auto line = [&](float y, float height, float letters) -> Label& {
        Label& text = Text(node, "", {left + room / 2, y, 0}, letters);
        text.side = Label::Side::Left;
        text.box = {room, height};
        text.smallest = letters * 0.6f;
        return text;
    };
    tab.textBossName = line(0.94f, 0.8f, 0.6f);
    tab.textBossName->isLeaning = true;
    tab.textBossPower = line(0.34f, 0.5f, 0.33f);
    tab.parentRewards = AddRewardRow(node, {left - 0.06f, -0.68, 0}, right - button / 2 - left, 1.14f);

    tab.btnIconRenderer = Picture(node, "ui_button_red", {right, -0.64, 0}, {button, 1.16});
    tab.bossUnlock = tab.btnIconRenderer->node;
    Heading(*tab.bossUnlock, "txt_fight", {0, 0.06, -0.05}, {button - 0.3f, 0.8}, 0.46f).isLeaning = false;
    Sprite& plate = Picture(*tab.bossLock, "ui_pill", {right, -0.64, 0}, {button, 1.04});
    tab.textCover = Text(plate.node, "", {0, 0, -0.05}, 0.3f);
    tab.textCover->box = {button - 0.2f, 0.8f};
    tab.textCover->smallest = 0.16f;
}

static void BuildBoardSelectBoss(Node& node) {
    Board_SelectBoss& board = node.Add<Board_SelectBoss>();
    const BoardFrame frame = BuildFrame(node, "txt_bosses", "red");
    board.tabs = FillList(frame.List(frame.room.max.y), BuildTab, {WidthOfCards(), BossCard::height + BossCard::gap}, 1,
                          {0, -BossCard::rise});
    board.tabs->fill = {board, &Board_SelectBoss::ShowTab};
    board.tabs->onPressed = {board, &Board_SelectBoss::OnPressedTab};

    const BoardFoot& foot = frame.foot;
    Picture(foot.node, "icon_mode_bosses", {foot.left + 0.66f, 0, -0.1}, {1.2, 1.2});
    const float room = foot.Rest() - 1.6f;
    Label& info = Paragraph(foot.node, "txt_fightbossunlockedinfo", {foot.left + 1.5f + room / 2, 0, -0.1}, {room, 1.2}, 0.34f);
    info.side = Label::Side::Left;
    node.Add<InrerestWatch>();
}

void AddSelectBossBoard() { Templates::Add("Boards/Board_SelectBoss", BuildBoardSelectBoss); }

}  // namespace orbitfall
