// Places in a ranking: the order in which the game shows it is the one by which it is paid.
#pragma once

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "service/tree/tree.h"

namespace orbitfall {

// Ascending, from first to last. Equal scores get an order of their own, which is always the same.
template <class List, class Score>
void QuickSort(List& list, int first, int last, const Score& score) {
    if (first > last) return;
    const auto middle = score(list[size_t((first + last) / 2)]);
    int left = first, right = last;
    while (left <= right) {
        while (score(list[size_t(left)]) < middle) ++left;
        while (middle < score(list[size_t(right)])) --right;
        if (left <= right) std::swap(list[size_t(left++)], list[size_t(right--)]);
    }
    if (first < right) QuickSort(list, first, right, score);
    if (left < last) QuickSort(list, left, last, score);
}

using Lines = std::vector<std::pair<std::string, Json>>;  // by account, each with its "score"

inline Lines BestFirst(Lines lines) {
    QuickSort(lines, 0, int(lines.size()) - 1, [](const auto& line) { return NumberIn(line.second, "score"); });
    std::ranges::reverse(lines);
    return lines;
}

inline int PlaceOf(const Lines& bestFirst, const std::string& account) {  // from 1; 0: not among them
    const auto line = std::ranges::find(bestFirst, account, &Lines::value_type::first);
    return line == bestFirst.end() ? 0 : int(line - bestFirst.begin()) + 1;
}

}  // namespace orbitfall
