#include "game/home/home_loader.h"

#include "engine/scene/templates.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/framework/audio_manager.h"
#include "game/framework/board_manager.h"
#include "game/framework/daily_reset.h"
#include "game/home/fade_screen.h"

namespace orbitfall {

void Home_Loader::Started() {
    Start(WatchDays());
    Start(Open());
}

Routine Home_Loader::WatchDays() {
    while (true) {
        co_await RealSeconds(1);
        if (DailyReset::RunIfNewDay()) Post<EventID::NewDay>();
    }
}

Routine Home_Loader::Open() {
    co_await EndOfFrame();
    Templates::Make("Boards/Menu", node, {0, 0, -3});
    co_await Until([] { return BoardManager::isReady; });
    Time::SetScale(1);
    AudioManager::PlayMusic(Random::Int(0, 2) ? AllClipName::Bgm_Home2 : AllClipName::Bgm_Home1);
    BoardID board = std::exchange(defaultBoard, BoardID::BoardHome);
    if (BoardManager::TemplateOf(board).empty()) board = BoardID::BoardHome;
    Post<EventID::OpenBoard>({board, LoadBoardMode::Single});
    FadeScreen::Arrive();
}

}  // namespace orbitfall
