#pragma once

#include "engine/motion/clips.h"

namespace orbitfall {

// The moments between the player's start and the first wave.
class GP_Starter : public Component {
public:
    Own<Node> player;
    Own<Clips> startFxAnimator;              // plays "Fade"
    std::array<Ref<Node>, 2> parentEffects;  // of a boss stage, of all others

    void StartGame(const Call<>& gameStarted);
    Routine CheckItems(int number);          // so many super power-ups

    void Created() override;
    void Started() override;

private:
    Routine StartScale();
    Routine ShowItems();
    Call<> started;
    std::array<bool, 4> signs{};  // start items to show
    Running scalePlayer;
};

}  // namespace orbitfall
