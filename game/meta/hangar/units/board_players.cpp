#include "game/data/devices/player_device_saved_datas.h"
#include "game/data/game_datas.h"
#include "game/data/game_mode.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/data/ships/ship_trial.h"
#include "game/framework/base/board_id.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/meta/hangar/units/board_units.h"
#include "game/ui/screen/fade_screen.h"

namespace orbitfall {

void Board_Players::OpenBoard() {
    Player_Get_Datas::SetIsOpenBoardPlayer(true);
    Board::OpenBoard();
}

int Board_Players::ChooseFirst() {
    if (GameDatas::CanCollectPremiumGift()) {
        GameDatas::SetCanCollectPremiumGift(false);
        slotDefault = -1;
        isGiftNew = true;
        return ShipId::Picket;
    }
    if (std::exchange(IsLinkOffer, false) && Player_Saved_Datas::IndexPlayerOffer > 0) {
        activeCraft = true;
        slotDefault = -1;
        return Player_Saved_Datas::IndexPlayerOffer;
    }
    const int slot = std::exchange(slotDefault, -1), lent = std::exchange(IdLastTrial, -1);
    if (lent >= 1) return lent;
    if (slot < 0) return 0;
    if (slot >= 2 && GameMode::indexTryPlayer > 0) return GameMode::indexTryPlayer;
    return Player_Saved_Datas::GetPlayerUsed(slot < 2 ? slot : 0);
}

void Board_Players::ShowMore() {
    const std::array<int, 4> devices = Player_Device_Saved_Datas::GetPlayerDevices(Unit());
    const bool isOwned = ShipTrial::IsOwned(Unit());
    for (size_t slot = 0; slot < devices.size(); ++slot) {
        listCellDevices[slot]->canAdd = isOwned;
        listCellDevices[slot]->Show(Device_Saved_Data::GetDevice(devices[slot]));
        ShowLock(listCellDevices[slot]->node, !isOwned);
    }
    efxFocusButton.Show(isGiftNew && Unit() == ShipId::Picket && SlotOf(Unit()) < 0, *btnSwitch, {0, 0, -0.4});
}

void Board_Players::OnPressedButtonDeviceSlot(int slot) {
    if (!ShipTrial::IsOwned(Unit())) return;
    DevicesWay::backBoard = BoardID::BoardPlayers;
    DevicesWay::idPlayer = Unit();
    DevicesWay::indexDeviceUse = slot;
    Post<EventID::OpenBoard>({BoardID::BoardDevices, LoadBoardMode::Single});
}

void Board_Players::OnPressedButtonDeviceInfo() { popupInfoDevices->SetInfoDevices(Unit()); }

// Legends are lent only to those who have the stars.
void Board_Players::Try() {
    const auto legend = Player_Get_Datas::listStarToTryLegendaryPlayers.find(Unit());
    if (legend != Player_Get_Datas::listStarToTryLegendaryPlayers.end() && GameDatas::StarCount < legend->second) {
        const std::string missing = Format("{0} {1}/{2}<sprite=3>", Say("txt_notenoughstars_desc"), GameDatas::StarCount, legend->second);
        return popupNotice->SetPopup(Say("txt_try"), missing, {*this, &Board_Units::GoToMap});
    }
    GameMode::playMode = PlayMode::TryPlayer;
    GameMode::indexTryPlayer = Unit();
    FadeScreen::ToScene(ScenesManager::Game);
}

}  // namespace orbitfall
