#pragma once

#include <cstddef>
#include <iterator>

namespace orbitfall {

// Whether no two rows of a table have the same id: static_assert(Unique(rows)).
template <class Rows>
constexpr bool Unique(const Rows& rows) {
    for (size_t i = 0; i < std::size(rows); ++i)
        for (size_t k = 0; k < i; ++k)
            if (rows[i].id == rows[k].id) return false;
    return true;
}

}  // namespace orbitfall
