#pragma once

#include "game/online/line/reports.h"
#include "game/online/profile/profile_view.h"
#include "game/ui/popup_notices.h"

namespace orbitfall {

// Anybody's profile, out of a ranking:
//   popupProfile->SetProfile(row.id);
class Popup_Profile : public Popup, public Reports {
public:
    std::string idTest;             // the account that is shown
    bool isMine = false;
    Own<ProfileView> view;
    Own<Label> noProfile, textUserID;
    Own<Node> loading, btnReport, btnBan, parentUserID;
    Own<Label> textReportCount;
    Own<Popup_Notices> popupNetwork, popupReport, popupReportResuft;

    void SetProfile(std::string_view userId);

    void CopyToClipboard();
    void OnPressedButtonReport();
    void BanThisAccount();

private:
    Routine Load();
    Routine Report();
    Routine IEBanAccount();
    void ShowProfile(const Profile& pilot, int arenaRank);
    void ShowNobody(std::string_view reason);
    void ShowReportCount();
    void ConfirmReport();
    Running loadingProfile;
};

void BuildPopupProfile(Node& node);

}  // namespace orbitfall
