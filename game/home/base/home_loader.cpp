#include "game/home/base/home_loader.h"

#include "engine/scene/templates.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/data/battle_picks.h"
#include "game/data/daily/daily_reset.h"
#include "game/data/daily/login_rules.h"
#include "game/data/data_tutorials.h"
#include "game/data/game_datas.h"
#include "game/data/game_mode.h"
#include "game/data/offers/gift_pack_rules.h"
#include "game/data/offers/unasked.h"
#include "game/data/result/battle_result.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/build_settings.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/board_manager.h"
#include "game/framework/popup_order.h"
#include "game/home/base/board_home.h"
#include "game/ui/screen/fade_screen.h"
#include "game/ui/widgets/toast.h"

namespace orbitfall {

void Home_Loader::Created() {
    Stage_Datas::CheckXMissionFixBalance();
    DataTutorials::AdvanceTutorial();
    BattlePicks::allAbilities.clear();
    if (BuildSettings::IsDeveloper()) Board_Home::SetIsNewUser(true);
    const bool isSoldWithPremium = VersionControlSystem::PREMIUM() && DataTutorials::IndexTutorial() > 0;
    if (isSoldWithPremium && !GameDatas::IsProVersionActived()) GameDatas::SetProExpiryDateTime(-1);
}

void Home_Loader::Started() {
    if (LeadIntoFirstBattles()) return;
    Start(WatchDays());
    Start(Open());
}

bool Home_Loader::LeadIntoFirstBattles() {
    const int step = DataTutorials::IndexTutorial();
    if (!DataTutorials::IsNewPlayer()) return false;
    if (step == 2) defaultBoard = BoardID::BoardStage;
    else ScenesManager::LoadScene(ScenesManager::Game);
    return step < 2;
}

Routine Home_Loader::WatchDays() {
    while (true) {
        co_await RealSeconds(1);
        if (!DailyReset::RunIfNewDay()) continue;
        Post<EventID::NewDay>();
        DropMessage(Say("txt_login"), Format("{0} {1}", Say("txt_loginday"), int(LoginRules::LogInCount)));
    }
}

Routine Home_Loader::Open() {
    co_await EndOfFrame();
    Templates::Make("Boards/Menu", node);
    co_await Until([] { return BoardManager::isReady; });
    Time::SetScale(1);
    AudioManager::PlayMusic(Random::Int(0, 2) ? AllClipName::Bgm_Home2 : AllClipName::Bgm_Home1);
    Post<EventID::OpenBoard>({std::exchange(defaultBoard, BoardID::BoardHome), LoadBoardMode::Single});
    FadeScreen::Arrive();
    OfferPack();
}

// After the first, the third and every fifth battle, unless home has something to say itself.
void Home_Loader::OfferPack() {
    const int battles = BattleResult::EndgameCountPerSeason;
    const bool isDue = battles == 1 || battles == 3 || (battles > 0 && battles % 5 == 0);
    if (!std::exchange(isBackFromEndgame, false) || !isDue || PopupOrder::InFrontOf(nullptr) || !Unasked::MayOpen()) return;
    Node* pack = Templates::MakeHidden(GiftPackRules::PopUpAtHome(), node, {0, 0, -30});
    if (!pack) return;
    Unasked::Remember();
    pack->Show();
}

}  // namespace orbitfall
