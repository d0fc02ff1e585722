// The four devices on each ship, by the number that a device has in the inventory; -1 is an empty slot.
#pragma once

#include <array>

namespace orbitfall {

class Player_Device_Saved_Datas {
public:
    static std::array<int, 4> GetPlayerDevices(int id);  // none in the battle of a ship trial
    static void SetPlayerDevices(int id, const std::array<int, 4>& devices);

    // --- what players do with them
    static void Equip(int id, int slot, int device);  // whatever was there is free then
    static void Unequip(int device);                  // from whatever ship
};

}  // namespace orbitfall
