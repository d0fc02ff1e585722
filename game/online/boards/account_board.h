#pragma once

#include "game/online/accounts/account_flow.h"
#include "game/online/boards/popup_choose_version_datas.h"
#include "game/online/profile/popup_ban.h"

namespace orbitfall {

// A service that leads the player to his account.
class AccountDoor : public Component {
public:
    Own<Sprite> plate, slot;
    Own<Label> name;
    Own<Node> taken, btnLink;
    Provider provider{};

    void Show(bool isMine);
    static std::string_view NameOf(Provider provider);
    static std::string_view PictureOf(Provider provider);
};

// The game on this device, its save online, and what runs between them. Its boards differ in how one comes to an account.
class AccountBoard : public PopupPanel {
public:
    Own<AccountFlow> flow;
    Own<Label> textUserName, textUserID, textDataVersion, textNoData;
    Own<Sprite> avatar, cloud;
    Own<Node> parentUserInfo, parentOffer;  // who has signed in; what an account is good for
    std::array<Own<AccountDoor>, 2> doors;
    Own<Node> btnSignIn, btnBackup, btnRestore;
    std::string_view textSignIn;            // on that button
    Own<Clips> traffic;                     // "Up", "Down", "Rest"
    Own<Popup_Notices> popupNotice, popupAttention;
    Own<Popup_Ban> popupBan;
    Own<Popup_ChooseVersionDatas> popupChooseVersionDatas;

    void Shown() override;
    void OffBoard() override;
    virtual void OnPressedButtonSignIn() = 0;
    void OnPressedButtonLink(int provider);
    void OnPressedButtonBackup();
    void OnPressedButtonRestore();
    void CopyToClipboard();

protected:
    virtual bool IsSignedIn() const = 0;
    virtual void OnEntered() {}             // the service knows who asks
    void SetProfile();
    bool NoInternet();
    void SignIn(Provider provider);

private:
    // One at a time. Between them, the board looks what there is online.
    enum Work { Looking, SigningIn, BackingUp, Restoring };
    void Begin(Routine routine);
    void Show(Work work);
    Routine Look();
    Routine Enter(Provider provider);
    Routine BackUp(bool overwrite);
    Routine Restore();
    Routine TakeServerSave();

    bool isActiveBackup() const;
    bool isActiveRestore() const;
    void OnVersionChosen(int choice);
    void Tell(AccountResult result, std::string_view failure);
    void Leave();

    Work current = Looking;
    int canRestore = -1;  // whether there is a save online; -1: nobody knows yet
    Running running;
};

// `signIn` stands on the button that leads to an account.
void BuildAccountBoard(Node& node, AccountBoard& board, std::string_view signIn);

}  // namespace orbitfall
