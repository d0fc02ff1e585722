#pragma once

#include "game/meta/hangar/parts/device_parts.h"

namespace orbitfall {

// A box opens, and up to three devices rise out of it. They are in the inventory already.
class UnboxingBoxDevice : public PopupPanel {
public:
    static constexpr size_t MaxDevices = 3;

    Call<> eventExit;
    Own<Clips> box;
    Own<Sprite> boxClosed, boxBack, boxFront;
    Own<Node> parentBox, rays;
    Own<NewDevice> single;                                  // has the screen to itself
    std::array<Own<NewDevice>, MaxDevices> parentBoxDevices;  // several, from the upper one down

    void SetDevice(int rankOfBox, const std::vector<gear::Device>& devices);
    void OffBoard() override;

private:
    Routine Reveal();
    std::vector<gear::Device> shown;
};

void BuildUnboxing(Node& node);

}  // namespace orbitfall
