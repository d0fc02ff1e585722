#include "game/framework/player_preferences.h"

#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>
#include <sstream>

#include "game/framework/base/build_settings.h"
#include "game/framework/base/crypto_script.h"

namespace orbitfall {

static nlohmann::json preferenceValues = nlohmann::json::object();

void PlayerPreferences::DeleteAll() {
    Store::DeleteAll();
    preferenceValues = nlohmann::json::object();
    SaveToDisk();
}

template <class T>
void PlayerPreferences::SetValue(std::string_view key, const T& value) {
    preferenceValues[std::string(key)] = value;
}

template <class T>
T PlayerPreferences::GetValue(std::string_view key, T defaultValue) {
    const auto found = preferenceValues.find(std::string(key));
    if (found == preferenceValues.end()) return defaultValue;
    const bool fits = std::is_same_v<T, std::string> ? found->is_string()
                      : std::is_same_v<T, bool>      ? found->is_boolean()
                      : std::is_same_v<T, int>       ? found->is_number_integer()
                                                     : found->is_number();
    return fits ? found->get<T>() : defaultValue;
}

template void PlayerPreferences::SetValue(std::string_view, const bool&);
template void PlayerPreferences::SetValue(std::string_view, const int&);
template void PlayerPreferences::SetValue(std::string_view, const float&);
template void PlayerPreferences::SetValue(std::string_view, const std::string&);
template bool PlayerPreferences::GetValue(std::string_view, bool);
template int PlayerPreferences::GetValue(std::string_view, int);
template float PlayerPreferences::GetValue(std::string_view, float);
template std::string PlayerPreferences::GetValue(std::string_view, std::string);

std::string PlayerPreferences::GetRawData() { return preferenceValues.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace); }

std::string PlayerPreferences::Encrypt(std::string_view source) {
    return CryptoScript::Encrypt(source, BuildSettings::preferencesPassPhrase);
}

bool PlayerPreferences::Decrypt(std::string_view source, std::string& plainText) {
    return CryptoScript::Decrypt(source, BuildSettings::preferencesPassPhrase, plainText);
}

std::string PlayerPreferences::Path() { return Store::Folder().empty() ? std::string() : Store::Folder() + "/Prefs"; }

void PlayerPreferences::LoadFromDisk() {
    std::ostringstream text;
    if (std::ifstream file(Path(), std::ios::binary); file) text << file.rdbuf();
    if (text.str().empty()) {
        preferenceValues = nlohmann::json::object();
        return;
    }
    std::string plain;
    if (!Decrypt(text.str(), plain)) return;
    if (nlohmann::json read = nlohmann::json::parse(plain, nullptr, false); read.is_object()) preferenceValues = std::move(read);
}

// The old file stays until the new one is whole.
void PlayerPreferences::SaveToDisk() {
    const std::string path = Path(), text = Encrypt(GetRawData());
    if (path.empty() || text.empty()) return;
    std::ofstream file(path + ".new", std::ios::binary);
    file << text;
    file.close();
    std::error_code error;
    if (file) std::filesystem::rename(path + ".new", path, error);
}

}  // namespace orbitfall
