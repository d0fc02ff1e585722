/*
 * Offers a new version, with or without the choice to wait.
 */
#include "game/ui/settings/popup_update.h"

#include "engine/device/device.h"
#include "game/framework/base/language_manager.h"
#include "game/online/line/game_hyperlinks.h"

namespace orbitfall {

void Popup_Update::SetOnlyUpdate(bool onlyUpdate) {
    const Vec2 later = btnLater->LocalPosition();
    // Mirrors the other button, so -2.2 gives 2.2, or centres this one when it stands alone. The
    // other button never moves, so repeated calls agree.
    btnUpdate->SetLocalPosition(Vec2{onlyUpdate ? 0 : -later.x, btnUpdate->LocalPosition().y});
    btnLater->Show(!onlyUpdate);
    textUpdate->SetText(Say("txt_remindedupdate"));
}

void Popup_Update::OnPressedButtonUpdate() { Device::OpenLink(GameHyperlinks::LinkRateUs()); }

}  // namespace orbitfall
