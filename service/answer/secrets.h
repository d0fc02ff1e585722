#pragma once

#include <string>
#include <string_view>

namespace orbitfall {

std::string Hash(std::string_view text);  // SHA-256, in 64 letters
std::string RandomName(int bytes);        // nobody can guess it; two letters for each byte

}  // namespace orbitfall
