#include "game/framework/base/saved_amount.h"

#include "engine/store/store.h"
#include "game/framework/base/build_settings.h"

namespace orbitfall {

SavedAmount::operator int() const { return Store::Get(key, BuildSettings::Start(fallback, developer >= 0 ? developer : fallback)); }

const SavedAmount& SavedAmount::operator=(int value) const {
    const int before = *this, after = mayBeNegative ? value : std::max(0, value);
    Store::Set(key, after);
    if (changed && value != before) changed(before, value);
    return *this;
}

}  // namespace orbitfall
