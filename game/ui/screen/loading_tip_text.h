#pragma once

#include "engine/draw/label.h"
#include "engine/draw/sprite.h"

namespace orbitfall {

// What the player reads while a scene loads, before the next boss if one waits there.
class LoadingTipText : public Component {
public:
    static inline bool isBossTheme = false;

    Own<Label> textTip;
    Own<Node> imageTip;   // shows how to steer, with the first tip ever
    Own<Node> allFriends, fxBoss;
    Own<Sprite> boss;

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
