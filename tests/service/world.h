// A service with many players, and a clock that the test sets.
#pragma once

#include <gtest/gtest.h>
#include <sqlite3.h>
#include <unistd.h>

#include <atomic>
#include <filesystem>
#include <thread>

#include "service/answer/service.h"
#include "service/rules/rules.h"

namespace orbitfall {

struct World {
    static inline int64_t now = 0;
    static int64_t Clock() { return now; }
    static inline std::atomic<int> questions = 0;
    const std::string file = testing::TempDir() + "world-" + std::to_string(getpid());
    Service service;

    struct Player {
        World* world = nullptr;
        std::string secret, account, token;

        Json Ask(Json question) const {
            question.emplace("id", std::to_string(++questions));
            return Json::parse(world->service.Answer(question.dump(), token));
        }
        Json Do(const char* step, Json with = Json::object()) const { return Ask({{"do", step}, {"with", std::move(with)}})["value"]; }
        Json Read(const std::string& path) const { return Ask({{"do", "read"}, {"path", path}})["value"]; }
        Json List(const std::string& path) const { return Ask({{"do", "list"}, {"path", path}})["value"]; }
    };

    explicit World(int64_t start, const std::string& where = {}, OpenRows open = OpenDatabase)
        : service(where.empty() ? Cleared(file) : where, Clock, open) {
        now = start;
        service.Run(Seed);
    }
    ~World() { Cleared(file); }

    void SignIn(Player& player) const {
        player.token.clear();
        const Json in = player.Do("sign-in", {{"provider", "play"}, {"secret", player.secret}});
        player.account = in["account"], player.token = in["token"];
    }
    Player Come(const std::string& name) {
        Player player{.world = this, .secret = name + ", whom nobody else knows"};
        SignIn(player);
        return player;
    }
    std::vector<Player> Come(int count) {
        std::vector<Player> players;
        for (int index = 0; index < count; ++index) players.push_back(Come("player " + std::to_string(index)));
        return players;
    }
    // Tokens end meanwhile.
    void Wait(int64_t seconds, std::vector<Player>& players) {
        now += seconds;
        for (Player& player : players) SignIn(player);
    }

    // All of them at the same time, each with two devices.
    template <class Work>
    static void AtOnce(std::vector<Player>& players, const Work& work) {
        constexpr size_t hands = 3;
        std::vector<std::thread> running;
        for (size_t thread = 0; thread < hands * 2; ++thread)
            running.emplace_back([&, thread] {
                for (size_t index = thread / 2; index < players.size(); index += hands) work(index, thread % 2);
            });
        for (std::thread& thread : running) thread.join();
    }

    // All that lies in its file, but for what was answered lately.
    std::string Everything() const {
        sqlite3* base = nullptr;
        std::string text;
        const auto add = [](void* all, int, char** values, char**) {
            *static_cast<std::string*>(all) += std::string(values[0]) + "/" + values[1] + " = " + values[2] + "\n";
            return 0;
        };
        sqlite3_open(file.c_str(), &base);
        sqlite3_exec(base, "SELECT folder, name, value FROM node WHERE folder <> '~answers' ORDER BY folder, name", add, &text, nullptr);
        sqlite3_close(base);
        return text;
    }

private:
    static const std::string& Cleared(const std::string& file) {
        for (const char* end : {"", "-wal", "-shm"}) std::filesystem::remove(file + end);
        return file;
    }
};

}  // namespace orbitfall
