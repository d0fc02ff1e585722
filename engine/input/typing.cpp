/*
 * Collects letters between Begin and End; both empty the buffer, so none pass from one input to
 * the next.
 */
#include "engine/input/typing.h"

#include <utility>

namespace orbitfall {

void Typing::Begin() {
    isOn = true;
    waiting.clear();
}

void Typing::End() {
    isOn = false;
    waiting.clear();
}

void Typing::Add(std::u16string_view letters) {
    if (isOn) waiting += letters;
}

std::u16string Typing::Take() { return std::exchange(waiting, {}); }

}  // namespace orbitfall
