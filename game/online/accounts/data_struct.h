// A saved game as the online service keeps it, the player's public profile in it, and what bars an account.
#pragma once

#include <map>
#include <nlohmann/json_fwd.hpp>
#include <string>

namespace orbitfall {

// What other players see.
struct ProfileStruct {
    std::map<std::string, int> ResourceDatas, PlayerDatas, KeyInt;
    std::map<std::string, std::string> KeyString;

    void GetDataFromDisk();
    void ReplaceDatas() const;
    nlohmann::json ToJson() const;
    bool Read(const nlohmann::json& json);  // false: something in it is of another kind
};

struct DataStruct {
    std::map<std::string, int> ResourceDatas, PlayerDatas, KeyInt;
    std::map<std::string, float> KeyFloat;
    std::map<std::string, std::string> KeyString;
    std::string Version, VersionProfile;  // of the game; when it was saved, as players read it
    ProfileStruct profile;

    void GetDatas();            // from the saved game
    void ReplaceDatas() const;  // into it; of what was there, only what belongs to the device stays
    nlohmann::json ToJson() const;
    bool Read(const nlohmann::json& json);
    bool IsNewer() const;       // than this version of the game can read
    std::string Owner() const;  // the account; empty: none had signed in yet
};

struct BanAccount {
    int LockBackupAndRestore = 0, LockArenaMode = 0, LockRankMode = 0;
    bool Read(const nlohmann::json& json);
};

}  // namespace orbitfall
