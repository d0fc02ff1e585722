#pragma once

#include "engine/draw/label.h"
#include "engine/draw/sprite.h"

namespace orbitfall {

// What the player reads between two scenes, before the next boss if one waits there.
class LoadingTipText : public Component {
public:
    static inline bool isBossTheme = false;

    Own<Label> textTip;
    Own<Node> imageTip;   // shows how to steer, with the first tip ever
    Own<Node> allFriends, fxBoss;
    Own<Sprite> boss;
    bool isNew = false;   // the tip has not been seen before, or a boss waits

    void Shown() override;

private:
    int PickTip();
};

// A tip for screens on which the player waits.
class TipText : public Component {
public:
    void Shown() override;
};

}  // namespace orbitfall
