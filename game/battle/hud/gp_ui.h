#pragma once

#include "engine/scene/signal.h"

namespace orbitfall {

// The battle's buttons and keys. Skills answer only while the battle runs, the pause always.
class GP_UI : public Component {
public:
    Signal<> onClickChangePlayer, onClickPlayerSkill, onClickPlayerTalent, onClickPause;
    Signal<int> onClickDroneSkill;

    void OnPressButtonUseSkill();
    void OnPressButtonUseDroneSkill(int indexSlot);
    void OnPressButtonChangeTypePlayer();
    void OnPressButtonUseTalent();
    void OnPressedButtonPauseGame() { onClickPause(); }
    void Frame() override;
};

}  // namespace orbitfall
