/*
 * Builds the account boards from nodes and hands the parts to their components. BuildAccountBoard
 * makes the common body: device and cloud with the traffic between them, the user panel or the
 * offer, the foot buttons and the popups. The profile and settings boards both go through it and
 * differ in component and sign-in text. User panel and offer share one place, as do the sign-in
 * button and the backup and restore pair; AccountBoard::Show decides which is seen.
 * AddAccountBoards registers the templates and must run before one is asked for by its path.
 */
#include "engine/scene/templates.h"
#include "game/framework/base/build_settings.h"
#include "game/framework/base/language_manager.h"
#include "game/online/boards/board_account_settings.h"
#include "game/online/boards/board_profile.h"
#include "game/ui/screen/board_frame.h"
#include "game/ui/ways.h"

namespace orbitfall {

// Shared by the panels and the door rows, so that their edges line up.
constexpr float accountWidth = 10.32f;

// --- the device, the cloud, and what runs between them

static void BuildTraffic(Node& under, AccountBoard& board) {
    constexpr int steps = 4;
    constexpr float pace = 0.16f, rest = 0.3f;
    Clips& clips = under.Add<Clips>();
    clips.isRealTime = true;
    board.traffic = clips;
    Clip& still = clips.Add("Rest", 0);
    // Two paces more than there are steps: the last step begins at 0.48 s, peaks at 0.64 and is
    // back at rest by 0.8, which leaves one still pace before the loop starts over at 0.96.
    Clip& up = clips.Add("Up", pace * (steps + 2)).Loop();
    Clip& down = clips.Add("Down", pace * (steps + 2)).Loop();
    for (const bool isUp : {true, false})
        for (int i = 0; i < steps; ++i) {
            // The steps stand at x = -0.75, -0.25, 0.25 and 0.75. Going up they begin at 0, 0.16,
            // 0.32 and 0.48 s, so the light runs from the device to the cloud; going down the
            // order is reversed.
            const float x = (float(i) - 1.5f) * 0.5f, begin = pace * float(isUp ? i : steps - 1 - i);
            Node& step = Holder(under, {x, isUp ? 0.52f : -0.52f});
            Light(step, "fx_glow", {0, 0, 0.1}, {1.5, 1.5}, isUp ? Colour(0x4dffb0u, 0.8f) : Colour(0x5fd8ffu, 0.8f));
            Fit(Picture(step, "white", {0, 0}), isUp ? "icon_next" : "icon_back", 0.56f);
            // Every clip has a track for both rows and holds the idle one at rest. Without that, a
            // change of clip in mid-run could leave a step bright.
            still.Fade(step, {{0, rest}});
            (isUp ? down : up).Fade(step, {{0, rest}});
            (isUp ? up : down).Fade(step, {{0, rest}, {begin, rest}, {begin + pace, 1}, {begin + 2 * pace, rest}});
        }
}

static void BuildBothPlaces(Node& under, AccountBoard& board) {
    constexpr float side = 2.9f;
    Light(under, "fx_glow", {-side, 0, 0.2}, {6, 6}, Colour(0xb98affu, 0.55f));
    Sprite& phone = Picture(under, "account_phone", {-side, 0});
    phone.node.SetLocalScale(1.1f);
    phone.node.SetLocalAngle(6);
    Light(under, "fx_glow", {side, 0.1, 0.2}, {7.4, 7.4}, Colour(0x9ce0ffu, 0.5f));
    board.cloud = Picture(under, "account_cloud", {side - 0.2f, 0.1});
    board.cloud->node.SetLocalScale(1.15f);
    BuildTraffic(Holder(under, {-0.36, 0.1, -0.1}), board);
    Text(under, "txt_on_device", {-side, -2.62, -0.1}, 0.4f).box = {4.4, 0.6};
    Text(under, "txt_on_server", {side - 0.2f, -2, -0.1}, 0.4f).box = {4.4, 0.6};

    // The pill and the no-data text share this spot, and Show reveals one of them. The date label
    // must stay a direct child of the pill, because AccountBoard reaches the pill and its "Arrive"
    // clip through the label's parent.
    Node& saved = Picture(under, "ui_pill", {side - 0.2f, -2.66, -0.1}, {4.4, 0.66}).node;
    board.textDataVersion = Paragraph(saved, "", {0, 0, -0.1}, {4.1, 0.5}, 0.37f);
    board.textDataVersion->look.tint = Colour(0xffdf6cu);
    Clips& clips = saved.Add<Clips>();
    clips.isRealTime = true;
    // Played when a backup has succeeded: the pill shrinks from 1.35 to its own size while a flash
    // fades from 0.9 to nothing.
    clips.Add("Arrive", 0.5f).Scale(saved, {{0, 1.35f}, {0.5f, 1, Ease::OutBack}}).Change(*saved.Get<Sprite>(), &Look::flash, {{0, 0.9f}, {0.5f, 0}});
    board.textNoData = Paragraph(under, "txt_nodatabackup", {side - 0.2f, -2.66, -0.1}, {4.4, 0.6}, 0.37f);
    board.textNoData->look.tint = Colour(0xaab6eau);
}

// --- who has signed in, and how

static AccountDoor& BuildDoor(Node& under, float y, Provider provider) {
    Node& row = Picture(under, "ui_row", {0, y}, {accountWidth, 1.32f}).node;
    AccountDoor& door = row.Add<AccountDoor>();
    door.provider = provider;
    door.plate = *row.Get<Sprite>();
    door.slot = Picture(row, "ui_slot_b", {-4.48, 0, -0.05}, {0.96, 0.96});
    Fit(Picture(row, "white", {-4.48, 0.02, -0.1}), AccountDoor::PictureOf(provider), 0.72f);
    door.name = Paragraph(row, AccountDoor::NameOf(provider), {-0.9, 0, -0.1}, {5.6, 0.7}, 0.42f);
    door.name->side = Label::Side::Left;
    door.taken = Picture(row, "mark_taken", {4.5, 0, -0.1}).node;
    // The provider travels as the press's number, which OnPressedButtonLink casts back. It also
    // keeps the names of the two link buttons apart.
    ButtonEvents& link = Button(row, "btn_link_" + std::to_string(int(provider)), "ui_button_blue", {3.72, 0, -0.1}, {2.5, 0.98},
                                &AccountBoard::OnPressedButtonLink, int(provider));
    Icon(link, "icon_link", 0.76f);
    door.btnLink = link.node;
    return door;
}

static void BuildUser(Node& under, AccountBoard& board) {
    board.parentUserInfo = under;
    Node& panel = Picture(under, "ui_panel", {0, 1.34}, {accountWidth, 2.3f}).node;
    board.avatar = Picture(panel, "white", {-3.94, -0.02, -0.1});
    // This picture sets the size. SetProfile later swaps in the player's avatar without fitting it
    // again, so avatars need the same proportions.
    Fit(*board.avatar, "avatar_0", 1.7f);
    board.textUserName = Text(panel, "", {0.05, 0.3, -0.1}, 0.62f);
    board.textUserName->side = Label::Side::Left;
    board.textUserName->box = {5.6, 0.9};
    board.textUserName->smallest = 0.3f;
    board.textUserID = Paragraph(panel, "", {0.05, -0.46, -0.1}, {5.6, 0.56}, 0.38f);
    board.textUserID->side = Label::Side::Left;
    IconButton(panel, "btn_copy", "icon_copy", "slate", {4.2, 0, -0.1}, {1.28, 1.18}, &AccountBoard::CopyToClipboard);
    // SetProfile goes through both doors without a test, so neither place may stay empty.
    board.doors[0] = BuildDoor(under, -0.62f, SignInService::OfThisPhone());
    board.doors[1] = BuildDoor(under, -2.06f, Provider::SocialNetwork);
    Label& purpose = Paragraph(under, "txt_linkaccount_desc", {0, -3.6, -0.1}, {9.6, 1.3}, 0.36f);
    purpose.look.tint = Colour(0xdfe4ffu);
}

static void BuildOffer(Node& under, AccountBoard& board) {
    board.parentOffer = under;
    Picture(under, "ui_panel", {0, 0}, {accountWidth, 4});
    Fit(Picture(under, "white", {-3.6, 0, -0.1}), "icon_link", 2.3f);
    Paragraph(under, "txt_linkaccount_desc", {1.25, 0, -0.1}, {6.9, 3.2}, 0.46f).side = Label::Side::Left;
}

// --- the board

static ButtonEvents& SaveButton(BoardFoot& foot, std::string_view name, std::string_view icon, std::string_view text, std::string_view colour,
                                float width, void (AccountBoard::*press)()) {
    ButtonEvents& button = FootButton(foot, name, colour, width, press);
    // The text is 1.9 narrower than the button and shifted 0.56 to the right, which clears the
    // icon 0.84 from the left edge. At a width of 5 the text runs from -0.99 to 2.11, and the icon
    // is centred at -1.66.
    Heading(button.node, text, {0.56, 0.05, -0.1}, {width - 1.9f, 0.9}, 0.48f).isLeaning = false;
    Fit(Picture(button.node, "white", {0.84f - width / 2, 0.06, -0.1}), icon, 1.06f);
    return button;
}

// `signIn` is kept as a view and read again whenever Show redraws the button, so its characters
// must outlive the board; the callers here pass literals.
void BuildAccountBoard(Node& node, AccountBoard& board, std::string_view signIn) {
    BoardFrame frame = BuildFullPopup(node, "txt_account", "violet", 0.35f);
    const float middle = frame.room.Centre().y;
    board.flow = node.Add<AccountFlow>();
    BuildBothPlaces(Holder(node, {0, middle + 4.5f}), board);
    BuildUser(Holder(node, {0, middle - 1.5f}), board);
    BuildOffer(Holder(node, {0, middle - 1.5f}), board);
    const std::string version = Format("{0} {1}", Say("txt_menu_version"), BuildSettings::version);
    Paragraph(node, version, {0, frame.room.min.y + 0.6f, -0.1}, {8, 0.5}, 0.3f).look.tint = Colour(0xaab6eau);

    BoardFoot& foot = frame.foot;
    // The sign-in button takes the whole foot. Setting foot.left back afterwards lays the other
    // two over the same strip: of a width of 10, restore takes 4.6, and backup, built after it,
    // takes what Rest() still finds.
    const float left = foot.left, width = foot.Rest();
    board.textSignIn = signIn;
    ButtonEvents& enter = FootButton(foot, "btn_signin", "gold", width, &AccountBoard::OnPressedButtonSignIn);
    Caption(enter, signIn, 0.56f);
    board.btnSignIn = enter.node;
    foot.left = left;
    board.btnRestore = SaveButton(foot, "btn_restore", "icon_restore", "txt_restore", "blue", width * 0.46f, &AccountBoard::OnPressedButtonRestore).node;
    board.btnBackup = SaveButton(foot, "btn_backup", "icon_backup", "txt_backup", "gold", foot.Rest(), &AccountBoard::OnPressedButtonBackup).node;
    // Two notices, since the first only informs while the second carries an action to confirm.
    board.popupNotice = AddNotice(node);
    board.popupAttention = AddNotice(node);
    board.popupBan = AddBanNotice(node);
    board.popupChooseVersionDatas = AddPopup<Popup_ChooseVersionDatas>(node, BuildPopupChooseVersionDatas);
}

static void BuildBoardProfile(Node& node) {
    // Any service other than Game Center gets the Google text.
    const bool isApple = SignInService::OfThisPhone() == Provider::GameCenter;
    BuildAccountBoard(node, node.Add<Board_Profile>(), isApple ? "txt_signingamecenter" : "txt_signingoogle");
}

// The phone's own service comes first, in gold.
static void BuildBoardLinkAccount(Node& node) {
    node.Add<Board_LinkAccount>();
    Node& panel = BuildPopup(node, {9.6, 7.2}, "txt_linkaccount");
    Fit(Picture(panel, "white", {-3.7, 1.9, -0.1}), "icon_link", 1.5f);
    Paragraph(panel, "txt_linkaccount_desc", {0.85, 1.9, -0.1}, {6.9, 1.8}, 0.38f).side = Label::Side::Left;
    float y = -0.1f;
    for (const Provider provider : {SignInService::OfThisPhone(), Provider::SocialNetwork}) {
        // The number given to Choose comes back through exitEvent and is used as a Provider, so it
        // must be the enum's own value.
        ButtonEvents& button = Button(panel, "btn_provider_" + std::to_string(int(provider)),
                                      provider == Provider::SocialNetwork ? "ui_button_blue" : "ui_button_gold", {0, y, -0.1}, {8.2, 1.56},
                                      &Board_LinkAccount::Choose, int(provider));
        Fit(Picture(button.node, "white", {-3.1, 0.06, -0.1}), AccountDoor::PictureOf(provider), 1.1f);
        Text(button.node, AccountDoor::NameOf(provider), {0.6, 0.04, -0.1}, 0.52f).box = {5.9, 0.8};
        // The buttons sit at y = -0.1 and -1.96. With a height of 1.56, the step of 1.86 leaves a
        // gap of 0.3.
        y -= 1.86f;
    }
}

static void BuildBoardAccountSettings(Node& node) {
    Board_AccountSettings& board = node.Add<Board_AccountSettings>();
    BuildAccountBoard(node, board, "txt_linkaccount");
    // The sign-in press on this board sets the popup's exitEvent and shows it, so it must exist
    // before the board is used.
    board.boardLinkAccount = AddPopup<Board_LinkAccount>(node, BuildBoardLinkAccount);
}

void AddAccountBoards() {
    Templates::Add(AccountWay::panel, BuildBoardProfile);
    Templates::Add("Boards/Popup_Common/Popup_Backup", BuildBoardAccountSettings);
}

}  // namespace orbitfall
