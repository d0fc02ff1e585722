/*
 * Keeps the account, its linked providers and a secret for each provider asked, in one JSON object
 * that is read from a file and then held in memory. Methods go through ReadIdentity before they
 * use it, and WriteIdentity writes changes back whole.
 */
#include "game/online/line/auth_manager.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>
#include <random>

#include "engine/device/device.h"
#include "engine/store/store.h"

namespace orbitfall {

// {"account", "providers", "secrets": {"play": "..."}}, in a file of its own: whoever copies it to a second device plays there, too.
static nlohmann::json identity;
static FirebaseAuthManager::User identityUser;

static std::string IdentityPath() { return Store::Folder() + "/identity"; }

static const nlohmann::json& ReadIdentity() {
    if (identity.is_object()) return identity;
    if (!Store::Folder().empty())
        if (std::ifstream file(IdentityPath()); file) identity = nlohmann::json::parse(file, nullptr, false);
    // A missing or unreadable file ends here as an empty object, which counts as nobody signed in.
    if (!identity.is_object()) identity = nlohmann::json::object();
    identityUser = {identity.value("account", ""), identity.value("providers", std::vector<std::string>())};
    return identity;
}

// The old file stays until the new one is whole. Nobody else on this machine may read it.
static void WriteIdentity() {
    if (Store::Folder().empty()) return;
    const std::string path = IdentityPath(), whole = path + ".new";
    std::error_code error;
    // Permissions are set while the file is still empty, before the secrets go in.
    std::ofstream(whole).close();
    std::filesystem::permissions(whole, std::filesystem::perms::owner_read | std::filesystem::perms::owner_write, error);
    std::ofstream file(whole);
    file << identity.dump();
    file.close();
    // Closing flushes, so a failed write shows here and the old file stays.
    if (file) std::filesystem::rename(whole, path, error);
}

const char* FirebaseAuthManager::NameOf(Provider provider) {
    constexpr const char* names[] = {"center", "play", "social"};
    return names[int(provider)];
}

// The comma matters: ReadIdentity fills identityUser before it is returned.
const FirebaseAuthManager::User& FirebaseAuthManager::GetUser() { return ReadIdentity(), identityUser; }

void FirebaseAuthManager::SetUser(const User& user) {
    // Read first, so that the secrets already in the file are kept when it is rewritten.
    ReadIdentity();
    identityUser = user;
    identity["account"] = user.UserId;
    identity["providers"] = user.providers;
    WriteIdentity();
}

bool FirebaseAuthManager::IsLinked(Provider provider) { return std::ranges::count(GetUser().providers, NameOf(provider)) > 0; }

// Null is no object, so the next ReadIdentity goes back to the file.
void FirebaseAuthManager::ForgetProcess() { identity = nullptr, identityUser = {}; }

Provider SignInService::OfThisPhone() {
    return Device::IsApple() ? Provider::GameCenter : Provider::GamesService;
}

void SignInService::AskDevice(Provider provider, const Call<std::string>& onAnswer) {
    const char* name = FirebaseAuthManager::NameOf(provider);
    if (!ReadIdentity().contains("secrets") || !identity["secrets"].contains(name)) {
        std::random_device chance;
        std::string secret;
        for (int i = 0; i < 8; ++i) secret += std::to_string(chance()) + ".";
        identity["secrets"][name] = secret;
        // Written before it is handed out, so that later runs can answer with the same secret.
        WriteIdentity();
    }
    onAnswer(identity["secrets"][name].get<std::string>());
}

}  // namespace orbitfall
