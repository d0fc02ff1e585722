/*
 * Prints by length, as a string_view need not end in a zero.
 */
#include "engine/log.h"

#include <cstdio>

namespace orbitfall {

void Log(std::string_view line) { std::fprintf(stderr, "%.*s\n", int(line.size()), line.data()); }

}  // namespace orbitfall
