#pragma once

#include <string>
#include <string_view>

namespace orbitfall {

struct PilotName {
    static constexpr int Shortest = 3, Longest = 20, LongestInRows = 9;
    static bool IsAllowed(std::string_view name);
    static std::string Shown(std::string_view name);    // without what a text would take for a tag; empty: there is nothing to see
    static std::string InRow(std::string_view name);    // cut, as lists show it
};

}  // namespace orbitfall
