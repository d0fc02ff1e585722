#include "game/framework/base/saved_amount.h"

#include "engine/store/store.h"
#include "game/framework/base/build_settings.h"

namespace orbitfall {

SavedAmount::operator int() const {
    const int value = std::min(most, Store::Get(key, BuildSettings::Start(fallback, developer >= 0 ? developer : fallback)));
    return mayBeNegative ? value : std::max(0, value);
}

const SavedAmount& SavedAmount::operator=(int value) const {
    const int before = *this, after = mayBeNegative ? value : std::max(0, value);
    Store::Set(key, after);
    if (changed && value != before) changed(before, value);
    return *this;
}

}  // namespace orbitfall
