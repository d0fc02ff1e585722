#pragma once

#include <vector>

#include "engine/motion/clips.h"
#include "game/ui/make.h"

namespace orbitfall {

// A league's emblem with its level, and the stars of that level around it. 3.2 units high; scale its node for another size.
class PVPLogo : public Component {
public:
    Own<Sprite> emblem;
    Own<Label> textLevel;
    void Show(int rank, int level, int stars);
    void ShowWithoutStars(int rank, int level);
    void WinStar();   // the last one shown flies in
    void LoseStar();  // the one after the last shown tips over and falls
    void Leave();     // it crumbles, for so long
    void Appear();    // a new league's drops in
    static constexpr float leaving = 0.5f;

private:
    void BuildStars(int count);
    Own<Node> parentStars;
    std::vector<Ref<Clips>> stars;  // each lies on its empty place
    int shown = 0;
    friend PVPLogo& LeagueEmblem(Node&, At, float);
};

PVPLogo& LeagueEmblem(Node& under, At at, float scale = 1);

}  // namespace orbitfall
