// The real game, started and touched as a player would.
#pragma once

#include <gtest/gtest.h>

#include <nlohmann/json.hpp>

#include "game/driver/driver.h"

namespace orbitfall {

struct GameTest : testing::Test {
    static StartOptions Options(uint64_t seed = 1, Vec2 size = {540, 960}) {
        StartOptions options;
        options.assets = ORBITFALL_ASSETS;
        options.isHeadless = true;
        options.size = size;
        options.seed = seed;
        return options;
    }
    static nlohmann::json Ask(Driver& driver, const std::string& command) {
        const Driver::Reply reply = driver.Do(command);
        EXPECT_TRUE(reply.isDone) << reply.json;
        return nlohmann::json::parse(reply.json);
    }
    // Lets the cover of the change pass.
    static void Reach(Driver& driver, const std::string& scene) {
        Ask(driver, "until scene=" + scene + " 10");
        Ask(driver, "frames 50");
    }
};

}  // namespace orbitfall
