#include "game/data/start_counts.h"

#include "engine/store/store.h"
#include "game/data/stages/stage_datas.h"
#include "game/online/line/game_analyser.h"

namespace orbitfall {

int StartCounts::OpenGameCount() { return Store::Get("OPEN_GAME", 0); }
void StartCounts::SetOpenGameCount(int count) { Store::Set("OPEN_GAME", count); }
int StartCounts::FirstOpenGameCount() { return Store::Get("FIRST_OPEN_GAME", 0); }
void StartCounts::SetFirstOpenGameCount(int count) {
    GameAnalyser::LogEventDay1StageTarget(count, Stage_Datas::StageTarget());
    Store::Set("FIRST_OPEN_GAME", count);
}
std::string StartCounts::InstallVersion() { return Store::Get("INSTALL_VERSION", std::string()); }
int StartCounts::CountCheckUpdate() { return Store::Get("COUNT_CHECK_UPDATE", 0); }

}  // namespace orbitfall
