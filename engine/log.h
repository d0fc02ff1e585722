#pragma once

#include <string_view>

namespace orbitfall {

// One line on the error stream, for whoever looks after the machine; players never read it.
void Log(std::string_view line);

}  // namespace orbitfall
