#include "engine/store/store.h"

#include <sqlite3.h>

#include <charconv>
#include <cstring>
#include <filesystem>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <variant>

#include "engine/log.h"

namespace orbitfall {

namespace {

using Value = std::variant<int, float, std::string>;
struct KeyHash : std::hash<std::string_view> {
    using is_transparent = void;
};

struct StoreState {
    std::unordered_map<std::string, Value, KeyHash, std::equal_to<>> values;
    std::unordered_set<std::string> changed;  // a key without a value has been deleted
    sqlite3* file = nullptr;
    sqlite3_stmt *write = nullptr, *erase = nullptr;
    Store::Trouble trouble = Store::Trouble::None;
    int pause = 0;  // frames until a failed write is tried again
};
StoreState store;

bool Run(const char* statement) { return sqlite3_exec(store.file, statement, nullptr, nullptr, nullptr) == SQLITE_OK; }

bool ReadAll() {
    sqlite3_stmt* read = nullptr;
    if (sqlite3_prepare_v2(store.file, "SELECT key, value FROM saved", -1, &read, nullptr) != SQLITE_OK) return false;
    int result;
    while ((result = sqlite3_step(read)) == SQLITE_ROW) {
        Value value;
        const int kind = sqlite3_column_type(read, 1);
        if (kind == SQLITE_INTEGER) value = sqlite3_column_int(read, 1);
        else if (kind == SQLITE_FLOAT) value = float(sqlite3_column_double(read, 1));
        else value = std::string(reinterpret_cast<const char*>(sqlite3_column_text(read, 1)), size_t(sqlite3_column_bytes(read, 1)));
        store.values[reinterpret_cast<const char*>(sqlite3_column_text(read, 0))] = std::move(value);
    }
    sqlite3_finalize(read);
    return result == SQLITE_DONE;
}

void CloseFile() {
    sqlite3_finalize(std::exchange(store.write, nullptr));
    sqlite3_finalize(std::exchange(store.erase, nullptr));
    sqlite3_close(std::exchange(store.file, nullptr));
}

bool OpenFile(const std::string& path) {
    const bool isOpen = sqlite3_open(path.c_str(), &store.file) == SQLITE_OK && Run("PRAGMA journal_mode = WAL") &&
                        Run("PRAGMA synchronous = NORMAL") &&
                        Run("CREATE TABLE IF NOT EXISTS saved (key TEXT PRIMARY KEY, value) WITHOUT ROWID") && ReadAll() &&
                        sqlite3_prepare_v2(store.file, "INSERT OR REPLACE INTO saved VALUES (?, ?)", -1, &store.write, nullptr) == SQLITE_OK &&
                        sqlite3_prepare_v2(store.file, "DELETE FROM saved WHERE key = ?", -1, &store.erase, nullptr) == SQLITE_OK;
    if (!isOpen) CloseFile();
    return isOpen;
}

bool WriteChange(const std::string& key) {
    auto found = store.values.find(key);
    sqlite3_stmt* statement = found == store.values.end() ? store.erase : store.write;
    sqlite3_reset(statement);
    sqlite3_bind_text(statement, 1, key.data(), int(key.size()), SQLITE_STATIC);
    if (found != store.values.end()) {
        const Value& value = found->second;
        if (auto* number = std::get_if<int>(&value)) sqlite3_bind_int(statement, 2, *number);
        else if (auto* real = std::get_if<float>(&value)) sqlite3_bind_double(statement, 2, *real);
        else sqlite3_bind_text(statement, 2, std::get<std::string>(value).data(), int(std::get<std::string>(value).size()), SQLITE_STATIC);
    }
    const bool isDone = sqlite3_step(statement) == SQLITE_DONE;
    sqlite3_reset(statement);
    return isDone;
}

template <class T>
T ReadValue(std::string_view key, T&& fallback) {
    auto found = store.values.find(key);
    if (found == store.values.end()) return std::move(fallback);
    const auto* value = std::get_if<std::remove_reference_t<T>>(&found->second);
    return value ? *value : std::move(fallback);
}

void WriteValue(std::string_view key, Value&& value) {
    auto found = store.values.find(key);
    if (found == store.values.end()) found = store.values.emplace(key, std::move(value)).first;
    else if (found->second == value) return;
    else found->second = std::move(value);
    store.changed.insert(found->first);
}

}  // namespace

void Store::Open(const std::string& folder) {
    Close();
    store.trouble = Trouble::None;
    if (folder.empty()) return;
    std::error_code error;
    std::filesystem::create_directories(folder, error);
    const std::string path = folder + "/save.db";
    if (OpenFile(path)) return;

    std::string aside;
    for (int n = 1; aside.empty() || std::filesystem::exists(aside, error); ++n) aside = folder + "/damaged-" + std::to_string(n) + ".db";
    store.values.clear();
    if (std::filesystem::exists(path, error)) {
        for (const char* part : {"", "-wal", "-shm"}) std::filesystem::rename(path + part, aside + part, error);
        store.trouble = Trouble::WasDamaged;
        Log("The saved game is damaged. It is kept as " + aside + "; a new one begins.");
    }
    if (OpenFile(path)) return;
    store.trouble = Trouble::CannotWrite;
    Log("Nothing can be saved in " + folder + "; the game goes on without.");
}

void Store::Close() {
    store.pause = 0;
    Commit();
    CloseFile();
    store.values.clear();
    store.changed.clear();
}

void Store::Commit() {
    if (store.changed.empty()) return;
    if (!store.file) return store.changed.clear();
    if (store.pause && --store.pause) return;
    bool isWritten = Run("BEGIN");
    for (const std::string& key : store.changed) isWritten = isWritten && WriteChange(key);
    if (isWritten && Run("COMMIT")) {
        store.changed.clear();
        if (store.trouble == Trouble::CannotWrite) store.trouble = Trouble::None;
        return;
    }
    Run("ROLLBACK");
    if (store.trouble != Trouble::CannotWrite) Log(std::string("The game cannot be saved now: ") + sqlite3_errmsg(store.file));
    store.trouble = Trouble::CannotWrite;
    store.pause = 300;
}

Store::Trouble Store::Problem() { return store.trouble; }

int Store::Get(std::string_view key, int fallback) { return ReadValue(key, std::move(fallback)); }
float Store::Get(std::string_view key, float fallback) { return ReadValue(key, std::move(fallback)); }
std::string Store::Get(std::string_view key, std::string fallback) { return ReadValue(key, std::move(fallback)); }
void Store::Set(std::string_view key, int value) { WriteValue(key, value); }
void Store::Set(std::string_view key, float value) { WriteValue(key, value); }
void Store::Set(std::string_view key, std::string_view value) { WriteValue(key, std::string(value)); }
bool Store::Has(std::string_view key) { return store.values.find(key) != store.values.end(); }

void Store::Delete(std::string_view key) {
    auto found = store.values.find(key);
    if (found == store.values.end()) return;
    store.changed.insert(found->first);
    store.values.erase(found);
}

void Store::DeleteAll() {
    for (const auto& [key, value] : store.values) store.changed.insert(key);
    store.values.clear();
}

void Key::Add(std::string_view part) {
    const size_t count = std::min(part.size(), sizeof text - length);
    std::memcpy(text + length, part.data(), count);
    length += count;
}

void Key::Add(int64_t number) {
    const auto end = std::to_chars(text + length, text + sizeof text, number).ptr;
    length = size_t(end - text);
}

}  // namespace orbitfall
