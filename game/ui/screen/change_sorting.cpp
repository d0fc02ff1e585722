#include "game/ui/screen/change_sorting.h"

#include "engine/draw/label.h"
#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"

namespace orbitfall {

void ChangeSorting::SetLayers() {
    for (Sprite* sprite : node.AllBelow<Sprite>()) sprite->order = sortingOrder;
    for (Label* label : node.AllBelow<Label>()) label->order = sortingOrder;
    for (Particles* particles : node.AllBelow<Particles>()) particles->spray.order = sortingOrder;
}

}  // namespace orbitfall
