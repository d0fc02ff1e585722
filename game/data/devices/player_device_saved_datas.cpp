#include "game/data/devices/player_device_saved_datas.h"

#include <algorithm>

#include "engine/store/store.h"
#include "game/data/devices/device.h"
#include "game/data/game_mode.h"

namespace orbitfall {

std::array<int, 4> Player_Device_Saved_Datas::GetPlayerDevices(int id) {
    std::array<int, 4> devices = {-1, -1, -1, -1};
    if (!GameMode::IsTryingShip())
        for (int slot = 0; slot < 4; ++slot) devices[size_t(slot)] = Store::Get(Key("PLAYER_DEVICE_", id, "_", slot), -1);
    for (int& device : devices)
        if (!Device_Saved_Data::GetDevice(device)) device = -1;  // it has gone
    return devices;
}

void Player_Device_Saved_Datas::SetPlayerDevices(int id, const std::array<int, 4>& devices) {
    for (int slot = 0; slot < 4; ++slot) Store::Set(Key("PLAYER_DEVICE_", id, "_", slot), devices[size_t(slot)]);
    if (std::any_of(devices.begin(), devices.end(), [](int device) { return device != -1; })) Store::Set("FIRST_INSTALL_DEVICE", 1);
}

void Player_Device_Saved_Datas::Equip(int id, int slot, int device) {
    Unequip(device);
    std::array<int, 4> devices = GetPlayerDevices(id);
    devices[size_t(slot)] = device;
    SetPlayerDevices(id, devices);
}

void Player_Device_Saved_Datas::Unequip(int device) {
    for (int ship = DeviceWearers().ShipOf(device); ship != -1; ship = DeviceWearers().ShipOf(device)) {
        std::array<int, 4> devices = GetPlayerDevices(ship);
        std::ranges::replace(devices, device, -1);
        SetPlayerDevices(ship, devices);
    }
}

}  // namespace orbitfall
