#pragma once

namespace orbitfall {

void AddWeapons();  // ships, drones and beams

}  // namespace orbitfall
