#include "game/home/board_home.h"

#include "engine/store/store.h"
#include "game/framework/build_settings.h"

namespace orbitfall {

bool Board_Home::IsNewUser() { return Store::Get(Key("CheckUserNew", BuildSettings::versionCode), 0) == 1; }
void Board_Home::SetIsNewUser(bool on) { Store::Set(Key("CheckUserNew", BuildSettings::versionCode), int(on)); }

}  // namespace orbitfall
