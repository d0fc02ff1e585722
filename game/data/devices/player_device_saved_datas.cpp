#include "game/data/devices/player_device_saved_datas.h"

#include <algorithm>

#include "engine/store/store.h"
#include "game/data/game_mode.h"

namespace orbitfall {

std::array<int, 4> Player_Device_Saved_Datas::GetPlayerDevices(int id) {
    std::array<int, 4> devices = {-1, -1, -1, -1};
    if (!GameMode::IsTryingShip())
        for (int slot = 0; slot < 4; ++slot) devices[size_t(slot)] = Store::Get(Key("PLAYER_DEVICE_", id, "_", slot), -1);
    return devices;
}

void Player_Device_Saved_Datas::SetPlayerDevices(int id, const std::array<int, 4>& devices) {
    for (int slot = 0; slot < 4; ++slot) Store::Set(Key("PLAYER_DEVICE_", id, "_", slot), devices[size_t(slot)]);
    if (std::any_of(devices.begin(), devices.end(), [](int device) { return device != -1; })) Store::Set("FIRST_INSTALL_DEVICE", 1);
}

}  // namespace orbitfall
