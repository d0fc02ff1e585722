#pragma once

#include "engine/device/device.h"

namespace orbitfall {

struct Network {
    static bool InternetAccess() { return Device::isOnline; }
};

}  // namespace orbitfall
