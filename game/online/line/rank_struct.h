#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>

namespace orbitfall::Rankings {

// A player's line in a ranking, as the online service keeps it.
struct RankStruct {
    std::string userID, userName;
    int score = 0;
    int avatar = 0;
    int shipUsed1 = -1, shipUsed2 = -1;  // -1: none

    static RankStruct OfPlayer(int score);
    nlohmann::json ToJson() const;
    bool Read(const nlohmann::json& json);  // false: no such record; what it lacks is as in a new one
};

}  // namespace orbitfall::Rankings
