#pragma once

#include "engine/draw/label.h"
#include "engine/motion/clips.h"
#include "game/battle/field/gp_datas.h"

namespace orbitfall {

// A boss's name, and a part for each turn of its fight: lost ones are dark, the present one shrinks, others wait.
// What was just struck off stays golden for a moment.
class BossBar : public Component {
public:
    struct Turn {
        Own<Node> part;
        Own<Sprite> rest, trail;
    };
    static constexpr int MostTurns = 6;
    static constexpr float length = 7.6f;

    std::array<Turn, MostTurns> allTurns;
    Own<Label> textName;
    Own<Node> flare;               // where a part has just been lost
    Own<Clips> anim;

    void Hear(const BossHealth& fight);
    void Frame() override;

private:
    void Begin(const BossHealth& fight);
    void Draw();

    Live<Node> boss;               // of several the one that came first
    int turns = 0, silence = 0;    // frames without news
    float left = 0, trail = 0;     // turns
};

BossBar& AddBossBar(Node& under, At at);

}  // namespace orbitfall
