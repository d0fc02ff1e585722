// The real game, started and touched as a player would.
#pragma once

#include <gtest/gtest.h>

#include <nlohmann/json.hpp>

#include "engine/scene/scenes.h"
#include "game/battle/begin/board_begin.h"
#include "game/data/game_mode.h"
#include "game/driver/driver.h"
#include "game/framework/popup_order.h"
#include "game/home/base/board_home.h"

namespace orbitfall {

struct GameTest : testing::Test {
    static StartOptions Options(uint64_t seed = 1, Vec2 size = {540, 960}) {
        return {.assets = ORBITFALL_ASSETS, .size = size, .isHeadless = true, .seed = seed};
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
    // With whatever opened by itself closed again.
    static void ReachHome(Driver& driver) {
        Reach(driver, "Home");
        const Board_Home* home = Scenes::Root().GetBelow<Board_Home>();
        for (int i = 0; i < 3 && home && PopupOrder::InFrontOf(&home->node); ++i) {
            Ask(driver, "back");
            Ask(driver, "frames 60");
        }
    }
    // As a player who takes along no more than he must.
    static void StartBattle(Driver& driver) {
        for (int i = 0; i < 99 && Scenes::Root().GetBelow<Board_Begin>(); ++i) {
            if (GameMode::playMode == PlayMode::FightBoss) driver.Do("press btn_ability_0");
            driver.Do("press btn_begin");
            driver.Do("frames 2");
        }
        Ask(driver, "until battle=Playing 40");  // a match waits so long for rivals
    }
};

}  // namespace orbitfall
