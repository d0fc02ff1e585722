#pragma once

#include <vector>

#include "engine/contact/shape.h"
#include "engine/draw/label.h"
#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/motion/clips.h"

namespace orbitfall {

// One window of the machine that deals abilities: a drum of signs runs down behind it and stops at the one that was drawn.
class AbilityReel : public Component {
public:
    static constexpr float cellHeight = 2.54f, speed = 68;

    std::vector<Ref<Sprite>> cells;  // a few, used again and again
    Own<Label> textName;
    Own<Sprite> frame, cover;
    Own<Node> light;                 // behind a chosen one
    Own<Shape> touchArea;
    Own<Clips> clips;                // "Land", "Beckon"
    Own<Particles> sparks;

    int ability = -1;                // none: the window is closed
    bool isSelected = false;

    void Deal(const std::vector<int>& newSigns);  // the last one is the result
    Routine Run();
    void Stop();                     // at the result, now
    void Select(bool on);
    void Beckon() { clips->Play("Beckon"); }

private:
    void ShowCells();
    void ShowName();
    float End() const { return cellHeight * float(signs.size() - 1); }

    std::vector<int> signs;
    float turned = 0;                // how far the drum has run, in units
};

}  // namespace orbitfall
