#include "game/online/line/game_config.h"

#include <cstdlib>
#include <sstream>

#include "engine/store/store.h"

namespace orbitfall {

bool GameConfig::HasVersion(const std::string& list) {
    std::istringstream entries(list);
    for (std::string entry; std::getline(entries, entry, ',');) {
        char* end = nullptr;
        const long version = std::strtol(entry.c_str(), &end, 10);
        if (end != entry.c_str() && (version == -1 || version == versionCode)) return true;
    }
    return false;
}

bool GameConfig::Take(const Reply& reply) {
    if (ConfigStruct config; reply.kind == Reply::Value && config.Read(reply.value)) config.ReplaceDatas();
    return !isEmpty;
}

bool ConfigStruct::Read(const nlohmann::json& json) {
    if (!json.is_object()) return false;
    ConfigStruct read;
    const auto number = [&](const char* name, int& value) {
        if (const auto found = json.find(name); found != json.end() && found->is_number_integer()) value = found->get<int>();
    };
    const auto words = [&](const char* name, std::string& value) {
        if (const auto found = json.find(name); found != json.end() && found->is_string()) value = found->get<std::string>();
    };
    number("BackupAvailable", read.BackupAvailable);
    number("RestoreAvailable", read.RestoreAvailable);
    number("LastestVersionCode", read.LastestVersionCode);
    words("AllVersionsAreRequiredToUpdate", read.AllVersionsAreRequiredToUpdate);
    words("AllVersionsAreRemindedToUpdate", read.AllVersionsAreRemindedToUpdate);
    *this = read;
    return true;
}

void ConfigStruct::ReplaceDatas() const {
    Store::Set("BackupAvailable", BackupAvailable);
    Store::Set("RestoreAvaiable", RestoreAvailable);
    Store::Set("LastestVersionCode", LastestVersionCode);
    Store::Set("AllVersionsAreRequiredToUpdate", AllVersionsAreRequiredToUpdate);
    Store::Set("AllVersionsAreRemindedToUpdate", AllVersionsAreRemindedToUpdate);
    GameConfig::backupAvailable = BackupAvailable == 1;
    GameConfig::restoreAvailable = RestoreAvailable == 1;
    GameConfig::lastestVersionCode = LastestVersionCode;
    GameConfig::allVersionsAreRequiredToUpdate = AllVersionsAreRequiredToUpdate;
    GameConfig::allVersionsAreRemindedToUpdate = AllVersionsAreRemindedToUpdate;
    GameConfig::isEmpty = false;
}

}  // namespace orbitfall
