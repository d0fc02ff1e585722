#include "game/online/profile/popup_profile.h"

#include "engine/device/device.h"
#include "engine/draw/text_language.h"
#include "game/data/game_datas.h"
#include "game/framework/base/language_manager.h"
#include "game/online/accounts/data_struct.h"
#include "game/online/line/arena_manager.h"
#include "game/online/line/data_user.h"
#include "game/online/line/pilot_name.h"
#include "game/ui/widgets/toast.h"
#include "service/rules/reports.h"
#include "service/tree/tree.h"

namespace orbitfall {

static std::string ProfileText(std::string_view key) { return Say(key); }

// --- whose it is

void Popup_Profile::SetProfile(std::string_view userId) {
    idTest = userId;
    isMine = idTest.empty() || idTest == std::string(DataUser::userID);
    node.Show();
    for (const Own<Popup_Notices>& notice : {popupNetwork, popupReport, popupReportResuft}) notice->node.Hide();
    for (const Own<Node>& part : {btnBan, parentUserID}) part->Show(GameDatas::isAdmin);
    textUserID->SetText(PilotName::Shown(isMine ? std::string(DataUser::userID) : idTest));
    loadingProfile.Stop();
    loadingProfile = Start(Load());
}

Routine Popup_Profile::Load() {
    ShowReportCount();
    btnReport->Hide();
    if (isMine) co_return ShowProfile(Profile::Player(), ArenaManager::MyRank);
    view->SetNobody("");
    noProfile->node.Hide();
    loading->Show();
    co_await Until([] { return Device::isOnline; });
    if (!IsName(idTest)) co_return ShowNobody("txt_noprofile");
    const std::string path = Path({"Data-Users", idTest, "profile"});
    const Reply reply = co_await Online::Read(path);
    ProfileStruct profile;
    if (!reply.HasCome()) co_return ShowNobody("txt_load_failed");
    if (!reply.IsDone() || !profile.Read(reply.value)) co_return ShowNobody("txt_noprofile");
    btnReport->Show(GetLeft() > 0);
    ShowProfile(Profile(profile), 0);
    const std::string record = ArenaManager::pathRoot() + "/" + Path({"user-datas", "userList", idTest});
    const Reply arena = co_await Online::Read(record);
    view->SetArenaRank(NumberIn(arena.value, "arenaRank"));
}

void Popup_Profile::ShowProfile(const Profile& pilot, int arenaRank) {
    loading->Hide();
    noProfile->node.Hide();
    view->SetProfile(pilot);
    view->SetArenaRank(arenaRank);
    view->textUserName->SetText(pilot.name);
}

void Popup_Profile::ShowNobody(std::string_view reason) {
    loading->Hide();
    view->SetNobody("???");
    noProfile->SetText(ProfileText(reason));
    noProfile->node.Show();
}

void Popup_Profile::CopyToClipboard() {
    Device::SetClipboard(isMine ? std::string(DataUser::userID) : idTest);
    Toast(ProfileText("txt_copied"), Colour(0x00ffffu));
}

// --- reports

void Popup_Profile::ShowReportCount() {
    const std::string report = UpperCase(ProfileText("txt_report"));
    textReportCount->SetText(Format("<sprite=icon_report> {0} <color=#ffdf6c>{1}/{2}</color>", report, GetLeft(), ReportsADay));
}

void Popup_Profile::OnPressedButtonReport() {
    popupReport->SetPopup(ProfileText("txt_report"), ProfileText("txt_report_desc"), {*this, &Popup_Profile::ConfirmReport});
}

void Popup_Profile::ConfirmReport() {
    if (GetLeft() == 0) return;
    CountDailyReport += 1;
    ShowReportCount();
    Start(Report());
}

Routine Popup_Profile::Report() {
    if (!Device::isOnline) co_return popupNetwork->SetPopup(ProfileText("txt_nointernet"), ProfileText("txt_online_nointernet_desc"));
    std::string_view result = "txt_report_cancel";
    if (Online::HasVisitor()) {
        const Reply reply = co_await Send(idTest);
        result = reply.IsDone() ? "txt_report_succcessed" : "txt_report_failed";
    }
    popupReportResuft->SetPopup(ProfileText("txt_header_report_resuft"), ProfileText(result));
}

// --- bans

void Popup_Profile::BanThisAccount() { Start(IEBanAccount()); }

Routine Popup_Profile::IEBanAccount() {
    const Reply reply = co_await Ban(idTest);
    Toast(reply.IsDone() ? "Resuft:1" : "Resuft:-1", Colour(0xff0000u));
    co_await RealSeconds(1.6f);
    Toast(reply.IsDone() ? "Delete PvP:True" : "Delete PvP:False", Colour(0x00ff00u));
}

}  // namespace orbitfall
