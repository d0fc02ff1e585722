#pragma once

#include "engine/scene/component.h"
#include "engine/store/store.h"

namespace orbitfall {

// The saved game, and beside it a small dictionary in an enciphered file of its own.
class PlayerPreferences : public Component {
public:
    // --- the saved game, the same values as those of Store and Pref
    static int GetInt(std::string_view key, int valueDefault = 0) { return Store::Get(key, valueDefault); }
    static float GetFloat(std::string_view key, float valueDefault = 0) { return Store::Get(key, valueDefault); }
    static std::string GetString(std::string_view key, std::string valueDefault = {}) { return Store::Get(key, std::move(valueDefault)); }
    static void SetInt(std::string_view key, int value) { Store::Set(key, value); }
    static void SetFloat(std::string_view key, float value) { Store::Set(key, value); }
    static void SetString(std::string_view key, std::string_view value) { Store::Set(key, value); }
    static void DeleteKey(std::string_view key) { Store::Delete(key); }
    static void DeleteAll();  // the dictionary, too

    // --- the dictionary; T is bool, int, float or std::string
    template <class T>
    static void SetValue(std::string_view key, const T& value);
    template <class T>
    static T GetValue(std::string_view key, T defaultValue = {});
    static std::string GetRawData();  // as JSON

    // --- its file
    static std::string Encrypt(std::string_view source);
    static bool Decrypt(std::string_view source, std::string& plainText);
    static std::string Path();   // empty: nothing is kept on disk
    static void LoadFromDisk();  // one that cannot be read changes nothing
    static void SaveToDisk();

    void Created() override { LoadFromDisk(); }
    void Focus(bool) override { SaveToDisk(); }
    void Quitting() override { SaveToDisk(); }
};

}  // namespace orbitfall
