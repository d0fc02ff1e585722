// What a gift code does, in the words of whoever made it: entries between semicolons, such as "Gems:100;DeviceA:3;~ShipCard-10003:20".
// Those that begin with "~" repair a saved game. What makes no sense is passed over.
#pragma once

#include <string_view>

#include "game/data/grant.h"

namespace orbitfall {

class GiftCodeRules {
public:
    Granted HandleAction(std::string_view action);
    bool reloadScene = false;  // the open scene has read what was changed

    static void SetPremium(int days);  // 0 ends the membership, fewer make it last for ever
    static void OpenZone(int value);
    static void OpenMap(int value);
    static void SetStars(int value);

private:
    Granted Repair(std::string_view name, std::string_view value);
    Granted Unlock(bool isShip, int id, int rank, int level);
    Granted SetSaved(std::string_view kind, std::string_view key, std::string_view value);
};

}  // namespace orbitfall
