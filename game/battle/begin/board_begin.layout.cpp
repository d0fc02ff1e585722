#include "game/battle/begin/board_begin.h"
#include "game/battle/field/gp_datas.h"
#include "game/battle/items/item_ability.h"
#include "game/data/game_mode.h"
#include "game/ui/screen/object_scaler.h"
#include "game/ui/screen/safe_area.h"

namespace orbitfall {

// --- the machine that deals abilities

static AbilityReel& BuildReel(Node& machine, At at, int index) {
    constexpr float window = AbilityReel::cellHeight;
    Node& node = Holder(machine, at);
    AbilityReel& reel = node.Add<AbilityReel>();
    Node& light = Holder(node, {0, 0, 0.3});
    reel.light = light;
    for (const float size : {8.5f, 5.2f}) {
        Sprite& glow = Picture(light, "fx_glow", {0, 0}, {size, size});
        glow.look.tint = Gold;
        glow.look.isLight = true;
    }
    Clips& pulse = light.Add<Clips>();
    pulse.first = "Pulse";
    pulse.Add("Pulse", 1.2f).Fade(light, {{0, 1}, {0.6f, 0.5f, Ease::InOutSine}, {1.2f, 1, Ease::InOutSine}}).Loop();
    light.Hide();

    ButtonEvents& button = Button(node, "ui_reel", {0, 0}, {}, &Board_Begin::OnPressedButtonSelectAbility, index);
    button.node.name = "btn_ability_" + std::to_string(index);
    reel.frame = *button.node.Get<Sprite>();
    reel.touchArea = *button.node.Get<Shape>();
    Picture(button.node, "ui_drum", {0, 0, 0.2}, {window, window});
    Node& drum = Holder(button.node, {0, 0, 0.15});
    drum.Add<ClipArea>(Vec2(window - 0.06f));
    for (int i = 0; i < 3; ++i) reel.cells.push_back(Picture(drum, "icon_ability_0", {0, 0}, {1.75, 1.75}));
    Picture(button.node, "ui_drum_shade", {0, 0, 0.1}, {window, window});
    Sprite& cover = Picture(button.node, "white", {0, 0, 0.05}, {window, window});
    reel.cover = cover;

    Spray gold{.picture = "fx_spark", .burst = 24, .life = {0.3f, 0.6f}, .speed = {4, 9}, .size = {0.9f, 1.8f}, .radius = 1.3f, .drag = 0.7f};
    gold.colour = {Colour(0xfffbdcu), Gold, Gold.Faded(0)};
    gold.isLight = gold.isAlong = true;
    Particles& sparks = node.AddChild("sparks", {0, 0, -0.2}).Add<Particles>(gold);
    sparks.playsWhenShown = false;
    reel.sparks = sparks;

    Label& name = Text(node, "", {0, -1.86, -0.1}, 0.36f);
    name.box = {3.05, 0.84};
    name.smallest = 0.26f;
    reel.textName = name;
    Clips& clips = node.Add<Clips>();
    reel.clips = clips;
    clips.first = "Open";
    clips.Add("Open", 1 / 6.f).Tint(cover, {{0, Ink}, {1 / 6.f, Ink.Faded(0)}});
    clips.Add("Land", 0.3f)
        .Scale(button.node, {{0, 1}, {0.05f, 1.1f, Ease::OutQuad}, {0.16f, 0.97f}, {0.3f, 1}})
        .Change(*reel.frame, &Look::flash, {{0, 0.9f}, {0.3f, 0}})
        .Scale(name.node, {{0, 0.4f}, {0.14f, 1.15f, Ease::OutQuad}, {0.3f, 1}});
    clips.Add("Beckon", 0.5f)
        .Turn(button.node, {{0, 0}, {0.08f, 5}, {0.2f, -5}, {0.32f, 4}, {0.42f, -2}, {0.5f, 0}})
        .Change(*reel.frame, &Look::flash, {{0, 0.8f}, {0.25f, 0}, {0.26f, 0.8f}, {0.5f, 0}});
    return reel;
}

static void BuildMachine(Node& under, At at, Board_Begin& board) {
    Node& machine = Holder(under, at);
    board.parentSelectAbility = machine;
    Picture(machine, "ui_panel", {0, 0, 0.5}, {10.3, 5.9});
    TitleRibbon(machine, "txt_ability", {0, 2.97, 0.3}, 7);
    for (int i = 0; i < 3; ++i) board.boxes[size_t(i)] = BuildReel(machine, {3.3 * (i - 1), 0.86}, i);

    Node& picks = Picture(machine, "ui_pill", {0, -2.2}, {2.8, 0.7}).node;
    board.parentPicks = picks;
    board.textPicks = Text(picks, "", {0, -0.01, -0.1}, 0.4f);
    board.priceReset = AddPrice(Button(machine, "btn_reset", "ui_button_blue", {2.9, -2.2}, {3.7, 0.95},
                                       &Board_Begin::OnPressedButtonResetAbilities));

    Label& hint = Paragraph(machine, "txt_ability_choose", {0, -3.55}, {9.4, 0.9}, 0.4f);
    hint.rim = 0.2f;
    board.textAbiForSelect = hint;
    Node& info = Holder(machine, {0, -3.75});
    board.panelInfo = info;
    Picture(info, "ui_panel", {0, 0}, {10.3, 1.35});
    board.pointer = Picture(info, "ui_pointer", {0, 0.72, -0.1}, {0.56, 0.36}).node;
    board.textAbiSelectInfo = Paragraph(info, "", {0, 0, -0.1}, {9.5, 1.05}, 0.4f);
}

// In place of the machine, until it is there.
static void BuildPromise(Node& under, At at, Board_Begin& board) {
    Node& promise = Holder(under, at);
    board.tutObject = promise;
    Picture(promise, "ui_panel", {0, 0, 0.5}, {7.6, 3});
    constexpr std::array samples{11, 10, 16};
    for (int i = 0; i < 3; ++i) {
        Sprite& slot = Picture(promise, "ui_slot_c", {1.7 * (i - 1), 0.42, 0.2}, {1.4, 1.4});
        Sprite& icon = Picture(promise, ItemAbility::PictureOf(samples[size_t(i)]), {1.7 * (i - 1), 0.42, 0.1}, {1, 1});
        slot.look.grey = icon.look.grey = 1;
        icon.node.opacity = 0.6f;
    }
    board.textUnlock = Paragraph(promise, "", {0, -0.88}, {7, 0.8}, 0.38f);
}

// --- around it

static void BuildTop(Node& under, Board_Begin& board) {
    board.parentTopUi = under;
    Picture(under, "ui_pill", {-3.9, 8.96}, {2.4, 0.66});
    Picture(under, "icon_gem", {-4.9, 8.96, -0.1}, {0.72, 0.72});
    board.textGems = Text(under, "", {-3.7, 8.95, -0.1}, 0.4f);
    Label& title = Heading(under, "", {0, 7.2}, {9.6, 2}, 0.95f);
    title.foot = Gold;
    board.textStage = title;
    Node& held = Holder(under, {0, 7.4});
    board.parentSaveAbilities = held;
    for (int i = 0; i < 8; ++i) {
        Node& slot = Picture(held, "ui_slot_c", {1.2 * (i - 3.5), 0}, {1.08, 1.08}).node;
        board.allAbiRenderers[size_t(i)] = Picture(slot, "icon_ability_0", {0, 0, -0.1}, {0.8, 0.8});
    }
}

static void BuildTalentButton(Node& under, At at, Board_Begin& board) {
    ButtonEvents& button = Button(under, "btn_talents", "ui_button_violet", at, {1.7, 1.7}, &Board_Begin::OnPressedButtonOpenTalents);
    board.parentOpenTalents = button.node;
    board.iconBtnTalentRenderer = Icon(button, "icon_talent_none");
    Label& name = Text(button.node, "txt_talent", {0, -1.1, -0.1}, 0.34f);
    name.box = {2.4, 0.5};
    name.smallest = 0.26f;
    board.focusTalent = Picture(button.node, "ui_dot", {0.72, 0.72, -0.2}).node;
    Clips& call = board.focusTalent->Add<Clips>();
    call.first = "Call";
    call.Add("Call", 0.8f).Scale(*board.focusTalent, {{0, 1}, {0.15f, 1.35f, Ease::OutQuad}, {0.35f, 1}, {0.8f, 1}}).Loop();
}

static void BuildEventSign(Node& under, At at, Board_Begin& board) {
    ButtonEvents& button = Button(under, "btn_event", "ui_button_violet", at, {1.7, 1.7}, &Board_Begin::OnPressedButtonOpentPopupEvent1);
    AbilityEvent1& sign = button.node.Add<AbilityEvent1>();
    board.abilityEvent = sign;
    Picture(button.node, "icon_trophy", {0, 0.2, -0.1}, {0.95, 0.95});
    sign.textTimer = Text(button.node, "", {0, -0.5, -0.2}, 0.28f);
    sign.textLevel = Text(button.node, "", {0, -1.1, -0.1}, 0.34f);
    for (int slot = 0; slot < AbilityEvent1::Slots; ++slot) {
        Sprite& icon = Picture(button.node, "icon_ability_0", {0.62 * (slot - 1), 1.22, -0.1}, {0.58, 0.58});
        ItemAbility& ability = icon.node.Add<ItemAbility>();
        ability.icon = icon;
        sign.allIconAbility[size_t(slot)] = ability;
    }
}

static void BuildStartButton(Node& under, At at, Board_Begin& board) {
    ButtonEvents& start = Button(under, "btn_begin", "ui_button_gold", at, {5.8, 1.75}, &Board_Begin::OnPressedButtonStartPlay);
    Caption(start, "txt_start", 0.74f);
    board.btnStart = start.node;
    Sprite& shine = Picture(start.node, "ui_button_gold", {0, 0, -0.05}, {5.8, 1.75});
    shine.look.isLight = true;
    Clips& clips = start.node.Add<Clips>();
    clips.first = "Show";
    clips.Add("Show", 0.3f)
        .Scale(start.node, {{0, 0.3f}, {0.18f, 1.1f, Ease::OutQuad}, {0.3f, 1}})
        .Fade(shine.node, {{0, 0.8f}, {0.3f, 0}})
        .Then("Call");
    clips.Add("Call", 1.6f).Fade(shine.node, {{0, 0}, {0.3f, 0.22f, Ease::OutQuad}, {0.8f, 0}, {1.6f, 0}}).Loop();
}

// Tells what was taken along, and goes by itself.
static void BuildTaken(Node& scene, Board_Begin& board) {
    Node& banner = Holder(scene, {0, 2.2, 16});
    banner.layer = InterfaceLayer;
    Node& moving = Holder(banner);
    Picture(moving, "ui_panel", {0, 0, 0.1}, {9.4, 1.9});
    board.iconAbi = Picture(moving, "icon_ability_0", {-3.75, 0}, {1.35, 1.35});
    board.textNameAbi = Heading(moving, "", {0.75, 0.4}, {7.1, 0.8}, 0.54f);
    board.textNameAbi->foot = Gold;
    board.textInfoAbi = Paragraph(moving, "", {0.75, -0.34}, {7.1, 0.9}, 0.36f);
    Clips& clips = banner.Add<Clips>();
    board.banner = clips;
    clips.first = "Pass";
    clips.Add("Pass", 2.2f)
        .Move(moving, {{0, {0, 0}}, {1.7f, {0, 0}}, {2.2f, {12, 0}, Ease::InQuad}})
        .Scale(moving, {{0, 0.6f}, {0.14f, 1.05f, Ease::OutQuad}, {0.22f, 1}})
        .Show(2.2f, banner, false);
    clips.isRealTime = true;
    banner.Hide();
}

static void BuildBurst(GP_Datas& datas) {
    Spray fire{.picture = "fx_spark", .rate = 90, .duration = 0.9f, .life = {0.25f, 0.5f}, .speed = {7, 14}, .size = {1.2f, 2.4f}};
    fire.spread = 16;
    fire.radius = 0.7f;
    fire.colour = {Colour(0xfffbdcu), Gold, Colour(0xf0444au, 0)};
    fire.isLight = fire.isAlong = true;
    Particles& burst = datas.player->AddChild("burst", {0, 0.7, -0.2}).Add<Particles>(fire);
    burst.playsWhenShown = false;
    datas.burstAtkEffect = burst;
}

void BuildBoardBegin(Node& scene) {
    GP_Datas& datas = *scene.Get<GP_Datas>();
    BuildBurst(datas);
    if (GameMode::playMode == PlayMode::PVP) return;  // a match begins in its own room
    Node& node = Holder(scene, {0, 0, 15});  // before the battle's display
    node.layer = InterfaceLayer;
    Board_Begin& board = node.Add<Board_Begin>();
    board.player = *datas.player;
    BuildTaken(scene, board);

    const float lift = std::min(SafeArea::top(), ObjectScaler::clampCamSize) - 9.6f;  // of a long screen
    BuildTop(Holder(node, {0, lift}), board);
    board.skipTutorial = BuildSkipTutorial(*board.parentTopUi, {3, 8.9});
    Node& follow = Holder(node);
    board.parentAbiFollow = follow;
    Clips& clips = follow.Add<Clips>();
    board.leave = clips;
    clips.Add("Leave", 0.2f).Fade(follow, {{0, 1}, {0.2f, 0}}).Scale(follow, {{0, 1}, {0.2f, 1.15f}});
    BuildMachine(follow, {0, 2.4 + lift / 2}, board);
    BuildPromise(follow, {0, 2.4 + lift / 2}, board);
    BuildTalentButton(follow, {-4, -4.6}, board);
    BuildEventSign(follow, {4, -4.6}, board);
    const float start = -8.15f - lift / 2;
    BuildStartButton(follow, {0, start}, board);
    board.popupTalents = BuildBoardTalents(node, {0, 0, -1}, start);
    board.skipTutorial->popupNotice = AddNotice(node);
    board.popupScript = AddPicksPopup(node);
}

}  // namespace orbitfall
