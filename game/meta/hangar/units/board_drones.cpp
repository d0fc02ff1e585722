#include <algorithm>

#include "engine/store/store.h"
#include "game/data/data_tutorials.h"
#include "game/data/game_datas.h"
#include "game/data/ships/drone_get_datas.h"
#include "game/data/ships/drone_saved_datas.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/data/ships/ship_trial.h"
#include "game/framework/base/language_manager.h"
#include "game/meta/hangar/units/board_units.h"
#include "game/ui/screen/home_figures.h"

namespace orbitfall {

void Board_Drones::OpenBoard() {
    Drone_Get_Datas::SetIsOpenBoardDrone(true);
    Board::OpenBoard();
}

int Board_Drones::ChooseFirst() {
    const int slot = std::exchange(slotDefault, -1);
    if (slot < 0) return 0;
    const int flying = Drone_Saved_Datas::GetDroneUsed(std::min(slot, 1));
    return flying > 0 ? flying : Order().front();
}

void Board_Drones::ShowMore() {
    for (const int slot : {0, 1}) ShowSlot(*flying[size_t(slot)], slot, true);
    ShowHomeUnit(*ship, Player_Saved_Datas::GetPlayerUsed(0));
    ShowLesson();
}

// The first drone's second level, then the second drone.
void Board_Drones::ShowLesson() {
    static Pref<int> secondDroneIsDone{"TUT_DRONE2"};
    constexpr int first = DroneId::Spike, second = DroneId::Orbit;
    const At over{0, 0, -0.4};
    int step = DataTutorials::IndexTutorial();
    if (step == 4 && GetLevel(first) >= 2) DataTutorials::SetIndexTutorial(step = 5);
    const auto lead = [&](int id, Node& then) {
        if (Unit() == id) return efxFocusButton.PutOn(then, over);
        const auto cell = std::ranges::find(Order(), id) - Order().begin();
        if (Node* shown = list->CellOf(int(cell))) efxFocusButton.PutOn(*shown, over);
    };
    if (step == 4) return lead(first, foot[1].tag->node);
    if (step != 5 || secondDroneIsDone == 1) return efxFocusButton.Hide();
    const bool isOwned = ShipTrial::IsOwned(second), isFull = ShipTrial::InSlot(0, true) > 0 && ShipTrial::InSlot(1, true) > 0;
    if (isOwned && (isFull || SlotOf(second) >= 0)) {
        secondDroneIsDone = 1;
        DataTutorials::SetIndexTutorial(6);
        return efxFocusButton.Hide();
    }
    if (isOwned) return lead(second, *btnSwitch);
    if (StarsToOwn(second) > 0 && GameDatas::StarCount >= StarsToOwn(second)) return lead(second, foot[1].tag->node);
    efxFocusButton.Hide();
}

void Board_Drones::Try() {
    popupNotice->SetPopup(Say("txt_drone_try"), Say("txt_drone_try_desc"));
}

}  // namespace orbitfall
