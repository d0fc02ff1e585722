/*
 * Builds the gift code board: the gift with its animations, the form with input and button, and
 * two links. Clips carry the states: BoardGiftCode plays "Show", "Refuse" and "Leave" on the form
 * and "Stand", "Wait" and "Open" on the gift, so the names must match its code. "Open" also drives
 * the logic, for its late call to ShowGifts brings up the rewards.
 */
#include "engine/scene/templates.h"
#include "game/online/boards/board_gift_code.h"
#include "game/ui/screen/board_frame.h"

namespace orbitfall {

// It waits at the top, and comes down to its stand to be opened.
static void BuildGift(Node& node, BoardGiftCode& board, Vec2 home, Vec2 middle) {
    // Pedestal and rays have their own node at `middle`, so the clips can show them apart from the
    // gift, which starts at `home`.
    Node& stand = Holder(node, {middle.x, middle.y, 1.2});
    Picture(stand, "ui_pedestal_violet", {0, -2.7, 0.2}, {8.2, 2.6});
    Node& rays = Holder(stand, {0, 0.4, 0.8});
    rays.opacity = 0.5f;
    AddRays(rays, {0, 0}, 17);
    Node& gift = Holder(node, {home.x, home.y, 1});
    Light(gift, "fx_glow", {0, 0, 0.2}, {3.4, 3.4}, Gold.Faded(0.5f));
    Sprite& inside = Light(gift, "fx_glow", {0, 0.3, -0.05}, {4.4, 4.4}, Colour(0xffe9a0u));
    Picture(gift, "gift_body", {0, 0, -0.1});
    Sprite& lid = Picture(gift, "gift_lid", {0, 0, -0.2});
    Node& tickets = Holder(node, {home.x, home.y, 0.9});
    constexpr struct {
        Vec2 at;
        float angle, size;
    } places[] = {{{-2.4f, 0.8f}, 8, 1.7f}, {{2.4f, 0.74f}, -36, 1.5f}};
    for (const auto& [at, angle, size] : places) {
        Sprite& ticket = Picture(tickets, "icon_ticket", at);
        Fit(ticket, "icon_ticket", size);
        ticket.node.SetLocalAngle(angle);
    }

    constexpr float small = 2.4f, large = 3.4f;
    Clips& clips = gift.Add<Clips>();
    clips.isRealTime = true;
    board.gift = clips;
    // The single keys at 0 undo what "Open" changed: place, angle, lid and inner glow. Without
    // them the next visit would begin with an open gift. Only the size moves here, from 2.4 to
    // 2.448 by 2.352 and back.
    clips.Add("Stand", 2.4f)
        .Show(0, stand, false).Show(0, tickets).Move(gift, {{0, home}}).Turn(gift, {{0, 0}}).Fade(inside.node, {{0, 0}}).Fade(lid.node, {{0, 1}})
        .Move(lid.node, {{0, {0, 0}}}).Turn(lid.node, {{0, 0}})
        .Stretch(gift, {{0, {small, small}}, {1.2f, {small * 1.02f, small * 0.98f}, Ease::InOutSine}, {2.4f, {small, small}, Ease::InOutSine}})
        .Loop();
    // Sets neither the gift's place nor its size, so it relies on "Stand" having run before.
    clips.Add("Wait", 0.6f)
        .Turn(gift, {{0, 0}, {0.15f, 5, Ease::InOutSine}, {0.45f, -5, Ease::InOutSine}, {0.6f, 0, Ease::InOutSine}})
        .MoveBy(lid.node, {{0, {0, 0}}, {0.3f, {0, 0.05f}, Ease::InOutSine}, {0.6f, {0, 0}, Ease::InOutSine}})
        .Loop();
    // The gift drops until 0.4 s and grows to 3.4; at 0.46 the landing squashes it to 3.74 by
    // 3.06. It shakes from 0.6 to 1, then the lid flies off. ShowGifts comes at 1.35, when the lid
    // has almost faded, and must stay within the clip's 1.45 s.
    clips.Add("Open", 1.45f)
        .Show(0.25f, stand).Show(0, tickets, false)
        .Move(gift, {{0, home}, {0.4f, middle - Vec2{0, 0.9f}, Ease::InQuad}})
        .Stretch(gift, {{0, {small, small}}, {0.38f, {large, large}}, {0.46f, {large * 1.1f, large * 0.9f}}, {0.56f, {large, large}, Ease::OutBack}})
        .Turn(gift, {{0, 0}, {0.6f, 0}, {0.68f, 4}, {0.76f, -4}, {0.84f, 5}, {0.92f, -5}, {1, 0}})
        .Move(lid.node, {{0, {0, 0}}, {1, {0, 0}}, {1.4f, {0.7f, 1.5f}, Ease::OutQuad}})
        .Turn(lid.node, {{0, 0}, {1, 0}, {1.4f, -50}})
        .Fade(lid.node, {{0, 1}, {1.2f, 1}, {1.4f, 0}})
        .Fade(inside.node, {{0, 0}, {1, 0}, {1.15f, 1}})
        .Call(1.35f, &BoardGiftCode::ShowGifts);
}

static void BuildLink(Node& under, std::string_view name, std::string_view icon, std::string_view text, float x, void (BoardGiftCode::*press)()) {
    // Centred at -2.56 and 2.56, the two links leave a gap of 0.24 and reach 5 to either side, as
    // the panel above does.
    constexpr Vec2 size{4.88f, 3.1f};
    ButtonEvents& link = Button(under, name, "ui_button_blue", {x, 0}, size, press);
    Fit(Picture(link.node, icon, {0, 0.42, -0.1}), icon, 1.7f);
    Heading(link.node, text, {0, -0.95, -0.1}, {size.x - 0.5f, 0.7}, 0.44f).isLeaning = false;
}

static void BuildBoardGiftCode(Node& node) {
    BoardGiftCode& board = node.Add<BoardGiftCode>();
    const BoardFrame frame = BuildFullPopup(node, "txt_giftcode", "violet", 0.3f);
    const float top = frame.room.max.y;  // a phone's keyboard covers the lower half
    BuildGift(node, board, {0, top - 1.6f}, {0, frame.room.Centre().y - 0.2f});

    Node& form = Holder(node);
    Node& panel = Picture(form, "ui_panel", {0, top - 5.5f}, {10, 4.5}).node;
    board.textNotice = Paragraph(panel, "", {0, 1.48, -0.1}, {9.2, 0.9}, 0.4f);
    board.giftCodeInput = AddTextEntry(panel, {0, 0.36, -0.1}, {9, 1.3}, "");
    board.giftCodeInput->label->size = 0.76f;
    board.giftCodeInput->node.Get<Sprite>()->picture = &Pictures::Get("ui_field");
    board.btnRedeem = TextButton(panel, "btn_redeem", "txt_redeem", "slate", {0, -1.3, -0.1}, {4.6, 1.44}, &BoardGiftCode::GetGiftCode);

    Node& links = Holder(form, {0, (top - 8.6f + frame.room.min.y) / 2});
    Text(links, "txt_giftcode_where", {0, 2.1, -0.1}, 0.42f).box = {10, 0.7};
    BuildLink(links, "btn_page", "icon_globe", "txt_fanpage", -2.56f, &BoardGiftCode::OnPressedButtonFanpage);
    BuildLink(links, "btn_group", "icon_people", "txt_fangroup", 2.56f, &BoardGiftCode::OnPressedButtonFBGroup);

    Clips& clips = form.Add<Clips>();
    clips.isRealTime = true;
    board.form = clips;
    // Undoes "Leave", which fades the form and then hides panel and links; without it the form
    // would stay gone on the next visit.
    clips.Add("Show", 0).Fade(form, {{0, 1}}).Show(0, panel).Show(0, links);
    // The panel swings 0.12 to either side and ends at 0, so repeated refusals do not shift it.
    clips.Add("Refuse", 0.36f)
        .MoveBy(panel, {{0, {0, 0}}, {0.06f, {0.12f, 0}}, {0.12f, {-0.12f, 0}}, {0.18f, {0.12f, 0}}, {0.24f, {-0.12f, 0}}, {0.3f, {0.12f, 0}}, {0.36f, {0, 0}}});
    clips.Add("Leave", 0.25f).Fade(form, {{0, 1}, {0.2f, 0}}).Show(0.2f, panel, false).Show(0.2f, links, false);
}

void AddGiftCodeBoard() { Templates::Add("Boards/Popup_Common/BoardGiftCode", BuildBoardGiftCode); }

}  // namespace orbitfall
