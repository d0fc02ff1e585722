#pragma once

namespace orbitfall {

constexpr int ReportsADay = 5;

}  // namespace orbitfall
