#pragma once

namespace orbitfall {

void AddItems();  // what enemies leave behind, small blasts, and hazards of the field

}  // namespace orbitfall
