/*
 * Plays at random through the Driver until the time is up or something is wrong. In each round Act
 * does something, some frames run, and Trouble checks the stock and how long the place has stayed
 * the same. Trouble also keeps here up to date, under which PressAny counts its presses, and has a
 * finished match counted.
 */
#include "game/driver/wanderer.h"

#include <algorithm>
#include <set>

#include "engine/device/window.h"
#include "engine/input/touches.h"
#include "engine/scene/scenes.h"
#include "engine/time/time.h"
#include "game/data/game_datas.h"
#include "game/data/game_mode.h"
#include "game/data/price.h"
#include "game/data/result/battle_result.h"
#include "game/data/stages/map_rules.h"
#include "game/driver/driver.h"
#include "game/driver/sight.h"
#include "game/framework/base/board_id.h"
#include "game/framework/base/scenes_manager.h"
#include "game/framework/board_manager.h"
#include "game/home/base/board_home.h"
#include "game/ui/rewards/data_shop.h"

namespace orbitfall {

std::string Wanderer::Wander(int seconds) {
    for (const long end = Time::Frame() + seconds * 60L; Time::Frame() < end;) {
        const long before = Time::Frame();
        Act();
        driver.RunFrames(2 + Any(Any(4) ? 20 : 90));
        // Taken from the frame clock, because Act runs frames of its own.
        framesHere += int(Time::Frame() - before);
        if (const std::string trouble = Trouble(); !trouble.empty()) return trouble;
    }
    driver.Do("pilot off");
    return "";
}

void Wanderer::Act() {
    if (Scenes::Current() == ScenesManager::Home && Board_Home::IsPvPUnlocked() && Time::Frame() > nextMatch) BeginMatch();
    if (Scenes::Current() == ScenesManager::Game) {  // without patience no battle would ever be won
        // The pilot is on in 19 of 20 rounds, and with no board open 11 of 12 rounds just let the
        // battle run for 300 frames.
        driver.Do(Any(20) ? "pilot on" : "pilot off");
        if (BoardManager::currentBoard == BoardID::None && Any(12)) return void(driver.RunFrames(300));
    }
    const int what = Any(100);
    if (what < 75) PressAny();
    else if (what < 86) DragAnywhere();
    else if (what < 96) driver.Do("back");
    else Window::SetFocus(false), driver.RunFrames(Any(30)), Window::SetFocus(true);
}

void Wanderer::PressAny() {
    std::vector<Pressable> free = FindPressables();
    std::erase_if(free, [](const Pressable& p) { return !p.isFree; });
    if (free.empty()) return;
    const auto count = [&](const Pressable& p) -> int& { return presses[here + p.name]; };
    const Pressable* chosen = &free[size_t(Any(int(free.size())))];
    // Half the time the least pressed button is taken instead; on a tie the first, which is the
    // nearest. Buttons of one name in one place share a count.
    if (Any(2)) chosen = &*std::min_element(free.begin(), free.end(), [&](const Pressable& a, const Pressable& b) { return count(a) < count(b); });
    ++count(*chosen), ++visited[here];
    std::string why;
    driver.Press(chosen->name, why);
}

void Wanderer::BeginMatch() {
    constexpr long pause = 300 * 60;
    constexpr int enough = 50;
    nextMatch = Time::Frame() + pause;
    MapRules::ActiveSpecInrerest();
    // Takes the bonuses in turn, both ends included, and starts again after the last. It is set
    // after the call above, so this value stands.
    MapRules::IndexSpecInrerest = MapRules::MoreCoins + matches++ % (MapRules::MoreShipCards - MapRules::MoreCoins + 1);
    GameDatas::Energy = std::max(int(GameDatas::Energy), enough);
    driver.Do("open BoardPvP");
    driver.RunFrames(240);
    for (const char* way : {"press btn_fight", "frames 60", "press OK", "frames 60"}) driver.Do(way);
}

void Wanderer::CountMatch() {
    if (GameMode::playMode != PlayMode::PVP || Scenes::Current() != ScenesManager::Endgame) return;
    // A set, so a kind given twice in one match counts once.
    std::set<int> kinds;
    for (const BattleResult::Gift& gift : BattleResult::listGifts) kinds.insert(gift.kind);
    for (const int kind : kinds) ++visited["won " + std::string(DataShopPack::allSpriteRewards[size_t(kind)])];
}

void Wanderer::DragAnywhere() {
    const auto place = [&] { return std::to_string(Any(1080)) + " " + std::to_string(Any(1920)); };
    driver.Do("touch " + place());
    for (int i = Any(5); i > 0; --i) driver.Do("move " + place()), driver.RunFrames(Any(10));
    driver.Do("lift");
}

std::string Wanderer::Trouble() {
    for (int kind = 0; kind < Shop_Pack::KindCount; ++kind)
        if (Stock::Count(kind) < 0) return "there are " + std::to_string(Stock::Count(kind)) + " of reward " + std::to_string(kind);
    const std::string place = std::string(Scenes::Name()) + " " + std::string(BoardManager::NameOf(BoardManager::currentBoard));
    // Matches are counted on arrival only, so a result board that stays open is not counted again.
    if (place != here) {
        here = place, framesHere = 0;
        if (BoardManager::currentBoard == BoardID::BoardEndgame) CountMatch();
    }
    // 15 minutes are 54000 frames, 4 minutes 14400; a change of scene or board starts the count
    // anew.
    const int minutes = Scenes::Current() == ScenesManager::Game ? 15 : 4;
    return framesHere > minutes * 3600 ? "there is no way out of " + here : "";
}

}  // namespace orbitfall
