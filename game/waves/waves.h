#pragma once

namespace orbitfall {

void AddWaves();  // the templates of waves and maps

}  // namespace orbitfall
