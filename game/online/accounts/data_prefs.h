// What a cloud save holds: these values, each with what it stands for as long as it was never saved, and all others that are saved but
// the device's own.
#pragma once

#include <map>
#include <string>
#include <string_view>

namespace orbitfall {

struct DataPrefs {
    static std::map<std::string, int> GetDictionaryKeyIntResourceDatas();  // what the player owns
    static std::map<std::string, int> GetDictionaryKeyIntPlayerDatas();    // how far he has come
    static std::map<std::string, int> GetDictionaryKeyInt();               // all other numbers
    static std::map<std::string, float> GetDictionaryKeyFloat();
    static std::map<std::string, std::string> GetDictionaryKeyString();
    static bool IsOfDevice(std::string_view key);
};

// Those of them that other players see.
struct ProfileDatas {
    static std::map<std::string, int> GetDictionaryKeyIntResourceDatas(), GetDictionaryKeyIntPlayerDatas(), GetDictionaryKeyInt();
    static std::map<std::string, std::string> GetDictionaryKeyString();
};

}  // namespace orbitfall
