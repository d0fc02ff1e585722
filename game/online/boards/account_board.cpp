/*
 * Runs the account board through one routine at a time: Look polls for the configuration and an
 * online save, while Enter, BackUp, Restore and TakeServerSave carry out what was pressed. Begin
 * stops the running routine before it starts the next. Signing in, backing up and a failed restore
 * go back to Look; a save that was taken over ends in Leave, which fades to the current scene
 * again. Show redraws buttons and traffic from `current`, `canRestore` and the flow's server time.
 */
#include "game/online/boards/account_board.h"

#include "engine/device/device.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/network.h"
#include "game/online/accounts/account_reason.h"
#include "game/online/line/data_user.h"
#include "game/online/line/game_config.h"
#include "game/online/line/pilot_name.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/screen/fade_screen.h"
#include "game/ui/widgets/toast.h"

namespace orbitfall {

static std::string AccountText(std::string_view key) { return Say(key); }

// --- doors

std::string_view AccountDoor::NameOf(Provider provider) {
    // Indexed by the enum's number, so the order must follow Provider, and a further provider
    // needs a further name here.
    constexpr std::array<std::string_view, 3> names{"Game Center", "Google Play Games", "Facebook"};
    return names[size_t(provider)];
}

std::string_view AccountDoor::PictureOf(Provider provider) { return provider == Provider::SocialNetwork ? "icon_people" : "icon_pad"; }

// A row shows either the mark or the link button, so a service that is linked already cannot be
// pressed again.
void AccountDoor::Show(bool isMine) {
    plate->picture = &Pictures::Get(isMine ? "ui_row_mine" : "ui_row");
    slot->picture = &Pictures::Get(isMine ? "ui_slot_b" : "ui_slot_c");
    name->look.tint = isMine ? White : Colour(0xaab6eau);
    taken->Show(isMine);
    btnLink->Show(!isMine);
}

// --- how it looks

void AccountBoard::Shown() {
    // A choice left open on an earlier visit is put away, and -1 makes Look search for the online
    // save afresh.
    popupChooseVersionDatas->node.Hide();
    canRestore = -1;
    SetProfile();
    Begin(Look());
}

// Whoever leaves while an old save is still being stored plays on with it, too.
void AccountBoard::OffBoard() {
    PopupPanel::OffBoard();
    if (flow->HasTakenOver()) Leave();
}

void AccountBoard::SetProfile() {
    textUserName->SetText(PilotName::Shown(DataUser::userName.Get()));
    textUserID->SetText(Format("<color=#aab6ea>{0}:</color> {1}", AccountText("txt_userid"), DataUser::userID.Get()));
    avatar->picture = &Pictures::Get(DataShopPack::Avatar(DataUser::avatarId));
    for (const Own<AccountDoor>& door : doors) door->Show(FirebaseAuthManager::IsLinked(door->provider));
}

// Both tests need `current == Looking`, so the two buttons turn slate and their presses do nothing
// while other work runs.
bool AccountBoard::isActiveBackup() const { return current == Looking && GameConfig::backupAvailable && !DataUser::userID.Get().empty(); }
bool AccountBoard::isActiveRestore() const { return current == Looking && GameConfig::restoreAvailable && canRestore == 1; }

void AccountBoard::Show(Work work) {
    // One clip for each Work, in enum order: looking and signing in rest, backing up runs up,
    // restoring runs down.
    constexpr std::string_view clips[] = {"Rest", "Rest", "Up", "Down"};
    current = work;
    // Look comes through here about every half second; the test keeps a running loop from being
    // started over.
    if (traffic->Playing() != clips[work]) traffic->Play(clips[work]);
    const bool isIn = IsSignedIn();
    for (Node* part : {parentUserInfo.Get(), btnBackup.Get(), btnRestore.Get()}) part->Show(isIn);
    for (Node* part : {parentOffer.Get(), btnSignIn.Get()}) part->Show(!isIn);
    cloud->look.grey = isIn ? 0 : 1;
    SetButton(*btnSignIn, work == SigningIn ? "slate" : "gold", textSignIn);
    SetButton(*btnBackup, isActiveBackup() ? "gold" : "slate", "txt_backup");
    SetButton(*btnRestore, isActiveRestore() ? "blue" : "slate", "txt_restore");
    // The server's time goes before the local data version. If both are empty, the label's parent
    // is hidden and the no-data text takes its place.
    const std::string saved = flow->ServerTime().empty() ? DataUser::dataVersion.Get() : flow->ServerTime();
    textDataVersion->SetText(saved);
    textDataVersion->node.Parent()->Show(!saved.empty());
    textNoData->node.Show(saved.empty());
}

void AccountBoard::CopyToClipboard() {
    Device::SetClipboard(DataUser::userID);
    Toast(AccountText("txt_copied"), Colour(0x00ffffu));
}

// --- what is pressed

bool AccountBoard::NoInternet() {
    const bool isOffline = !Network::InternetAccess();
    if (isOffline) Tell(AccountResult::Offline, {});
    return isOffline;
}

void AccountBoard::SignIn(Provider provider) { Begin(Enter(provider)); }

void AccountBoard::OnPressedButtonLink(int provider) {
    // The work is tested first, so a press during a sign-in stays silent even when offline.
    if (current == Looking && !NoInternet()) SignIn(Provider(provider));
}

void AccountBoard::OnPressedButtonBackup() {
    // Here the connection comes first: when offline, even a slate button explains itself.
    if (NoInternet() || !isActiveBackup()) return;
    popupAttention->SetPopup(AccountText("txt_backup_attention"), AccountText("txt_backup_attention_info"),
                             {*this, [this] { Begin(BackUp(false)); }});
}

void AccountBoard::OnPressedButtonRestore() {
    if (NoInternet() || !isActiveRestore()) return;
    popupAttention->SetPopup(AccountText("txt_restore_attention"), AccountText("txt_restore_attention_info"),
                             {*this, [this] { Begin(Restore()); }});
}

// --- what it does

void AccountBoard::Begin(Routine routine) {
    running.Stop();
    running = Start(std::move(routine));
}

// Loops until Begin stops it. After Failed or Offline `canRestore` stays -1, so the search repeats
// half a second later; Done makes it 1 and other results 0, which ends the search until Shown or
// Enter resets it. OnEntered therefore follows an answer once, not every round.
Routine AccountBoard::Look() {
    Show(Looking);
    while (true) {
        if (GameConfig::isEmpty) {
            const Reply config = co_await GameConfig::Ask();
            GameConfig::Take(config);
        }
        if (canRestore < 0 && IsSignedIn()) {
            const AccountResult found = co_await flow->FindSave();
            if (found != AccountResult::Failed && found != AccountResult::Offline) canRestore = found == AccountResult::Done;
            if (found == AccountResult::NotSignedIn) Toast(AccountText("txt_signin_failed"));
            else if (canRestore >= 0) OnEntered();
        }
        Show(Looking);
        co_await RealSeconds(0.5f);
    }
}

Routine AccountBoard::Enter(Provider provider) {
    Show(SigningIn);
    const AccountResult result = co_await flow->SignIn(provider);
    if (result != AccountResult::Done) Tell(result, "txt_signin_failed");
    // Reset after a failure too: what was found before may not hold for the account that is linked
    // now.
    canRestore = -1;
    SetProfile();
    Begin(Look());
}

// The first try comes with `overwrite` false. On MustChoose the player compares the server's save
// with the one read from this device, and OnVersionChosen either takes the server's or comes back
// here with true. Look runs again while that choice is open.
Routine AccountBoard::BackUp(bool overwrite) {
    Show(BackingUp);
    const AccountResult result = co_await flow->BackUp(overwrite);
    if (result == AccountResult::Done) {
        canRestore = 1;
        Toast(AccountText("txt_backup_success"), Colour(0x86f2b4u));
        textDataVersion->node.Parent()->Get<Clips>()->Play("Arrive");
    } else if (result == AccountResult::MustChoose) {
        DataStruct device;
        device.GetDatas();
        popupChooseVersionDatas->Setup(flow->ServerSave(), device, {*this, &AccountBoard::OnVersionChosen});
    } else {
        // Tell reads `current`, so it must run before Look sets it back to Looking.
        Tell(result, "txt_backup_failed");
    }
    Begin(Look());
}

void AccountBoard::OnVersionChosen(int choice) {
    Begin(choice == Popup_ChooseVersionDatas::Server ? TakeServerSave() : BackUp(true));
}

Routine AccountBoard::Restore() {
    Show(Restoring);
    const AccountResult result = co_await flow->Restore();
    if (result == AccountResult::Done) co_return Leave();
    Tell(result, "txt_load_failed");
    Begin(Look());
}

Routine AccountBoard::TakeServerSave() {
    Show(Restoring);
    co_await flow->TakeServerSave();
    Leave();
}

void AccountBoard::Leave() {
    Toast(AccountText("txt_restore_success"), Colour(0x86f2b4u));
    // The save may have changed every resource, so listeners are told before the scene goes.
    Post<EventID::GRUpdate>(TypeResource::All);
    FadeScreen::ToScene(ScenesManager::Current);
}

// A save that cannot be read is replaced only if the player says so.
void AccountBoard::Tell(AccountResult result, std::string_view failure) {
    // The order of the tests decides: a ban has its own popup, a reason without a title is only a
    // toast, and an unreadable save becomes a question only while backing up. Damaged during
    // Restoring gives a plain notice; during BackingUp it offers BackUp(true).
    const AccountReason reason = AccountReason::Of(result, failure);
    const bool isUnreadable = result == AccountResult::WrongVersion || result == AccountResult::Damaged || result == AccountResult::Foreign;
    if (result == AccountResult::Banned) return popupBan->SetPopup({});
    if (reason.title.empty()) return Toast(AccountText(reason.text));
    if (current != BackingUp || !isUnreadable) return popupNotice->SetPopup(AccountText(reason.title), AccountText(reason.text));
    popupAttention->SetPopup(AccountText("txt_backup_attention"), AccountText(reason.text) + "\n" + AccountText("txt_backup_attention_info"),
                             {*this, [this] { Begin(BackUp(true)); }});
}

}  // namespace orbitfall
