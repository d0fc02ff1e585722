#pragma once

namespace orbitfall {

void AddBosses();

}  // namespace orbitfall
