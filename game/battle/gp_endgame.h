#pragma once

#include "engine/scene/signal.h"

namespace orbitfall {

class GP_Display;

// Ends a battle that was not lost: waits until the field is empty, judges, and flies the ship out.
class GP_Endgame : public Component {
public:
    Own<Node> player;
    Own<GP_Display> gpDisplay;

    void StartCheckEndgame(const Call<>& endgame);
    void VictoryNow();       // time is over in a match
    static void Leave();     // to the results, or home after a trial

private:
    Routine CheckEndgame();
    void Decide(bool isWon);
    static bool HasNextWave();
    void MoveOutPlayer();
    Routine MovePlayer();
    Routine Glide(Vec3 target, float gain);
    Routine LeaveAnyway();
    void OpenBoardVictory();
    void OpenEndgame() { Leave(); }

    Call<> endStep;
    Running checkEndgameCoroutine, movePlayer;
};

}  // namespace orbitfall
