#pragma once

#include "game/bosses/director.h"

namespace orbitfall {

// Falls to pieces slowly: it bursts, is gone, leaves its items, and only then is beaten.
class MB_Destroy : public Enemy_Destroy {
public:
    Own<Node> body;
    void Destroy(DestroyType type) override;

protected:
    void OnDestroyByZeroHp() override { Start(DieEffect()); }

private:
    Routine DieEffect();
};

// Wind-up teeth: they trip along, spit, clap, and snap at the ship.
class MB2_Director : public Director {
public:
    std::vector<Ref<Node>> throat;
    std::array<Ref<Node>, 2> feet;

    MB2_Director() { alarmShakes = 50, alarmSeconds = 1; }

    // --- set off by the clips
    void Stamp(bool isRight);
    void Spit(int barrel);
    void Clap();

protected:
    void HasAppeared() override;
    void TurnEnded(int) override;

private:
    Routine Chatter();
};

}  // namespace orbitfall
