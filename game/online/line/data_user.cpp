/*
 * Makes a name from an id's last eight characters, reversed: 12345678 gives User_87654321. Shorter
 * ids get a random number instead.
 */
#include "game/online/line/data_user.h"

#include "engine/time/random.h"

namespace orbitfall {

std::string DataUser::GetNameRandom(const std::string& id) {
    constexpr size_t letters = 8;
    if (id.size() < letters) return "Unknown_" + std::to_string(Random::Int(1'000'000, 10'000'000));
    return "User_" + std::string(id.rbegin(), id.rbegin() + letters);
}

}  // namespace orbitfall
