// What every board about accounts does: sign in, back up, restore. It shows nothing; the board tells what came of it.
//   const AccountResult result = co_await flow->BackUp();
#pragma once

#include "engine/time/routine.h"
#include "game/online/accounts/data_struct.h"

namespace orbitfall {

enum class Provider { GameCenter, GamesService, SocialNetwork };  // as the link popup numbers them

enum class AccountResult {
    Done,
    Offline,       // no network: nothing was tried
    Failed,        // the service did not answer, or not in time
    NotSignedIn,   // the player's sign-in was refused or left
    Banned,        // this account may neither back up nor restore
    NoData,        // there is no such save
    MustChoose,    // the service holds another save than this device last wrote or restored: ServerSave() tells about it
    WrongVersion,  // a newer version of the game wrote that save
    Damaged,       // it cannot be read, or belongs to another account
};

class AccountFlow : public Component {
public:
    Answer<AccountResult> SignIn(Provider provider);       // afterwards DataUser::userID and userName are the account's
    Answer<AccountResult> BackUp(bool overwrite = false);  // never over a save that this device does not know, unless told to
    Answer<AccountResult> Restore();                       // the game's scenes have to be loaded anew after it
    const DataStruct& ServerSave() const { return serverSave; }
    AccountResult TakeServerSave();                        // the player's choice after MustChoose

private:
    DataStruct serverSave;
};

}  // namespace orbitfall
