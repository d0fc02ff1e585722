// A saved number that is used like a plain one. Each stands with the feature that it belongs to:
//   static constexpr SavedAmount ArenaMedal{"ArenaMedal"};
//   ArenaMedal += 5;
#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

namespace orbitfall {

// What a player owns stops at the largest number instead of turning into a debt.
constexpr int SafeSum(int64_t a, int64_t b) {
    using Limits = std::numeric_limits<int>;
    return int(std::clamp<int64_t>(a + b, Limits::min(), Limits::max()));
}

// Most never go below 0, and some have an upper end: whatever was saved, they read within their range.
class SavedAmount {
public:
    using Told = void (*)(int before, int after);
    constexpr SavedAmount(const char* key, int fallback = 0, int developer = -1, bool mayBeNegative = false, Told changed = nullptr)
        : key(key), fallback(fallback), developer(developer), mayBeNegative(mayBeNegative), changed(changed) {}
    constexpr SavedAmount UpTo(int highest) const {
        SavedAmount amount = *this;
        amount.most = highest;
        return amount;
    }
    operator int() const;
    const SavedAmount& operator=(int value) const;
    const SavedAmount& operator+=(int more) const { return *this = SafeSum(*this, more); }
    const SavedAmount& operator-=(int less) const { return *this = SafeSum(*this, -int64_t(less)); }

private:
    const char* key;
    int fallback, developer;  // the default of developers' builds; -1: the same
    int most = std::numeric_limits<int>::max();
    bool mayBeNegative;
    Told changed;
};

}  // namespace orbitfall
