#include "game/home/stage/inrerest_watch.h"

#include "game/home/map/board_maps.h"

namespace orbitfall {

Routine InrerestWatch::Watch() {
    while (true) {
        co_await Seconds(1);
        if (!Board_Maps::IsSpecInrerestOver()) continue;
        Popup* popup = popupSpecInrerestExpired.In(node);
        if (!popup) {
            Reset();
        } else if (!popup->node.IsShown()) {
            popup->animEventCallback = {*this, &InrerestWatch::Reset};
            popup->node.Show();
        }
    }
}

void InrerestWatch::Reset() {
    Board_Maps::ResetSpecInrerest();
    onReset();
}

}  // namespace orbitfall
