// Adverts between screens, and what the developers count.
#include "engine/device/device.h"
#include "engine/time/frames.h"
#include "game/data/game_datas.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/build_settings.h"
#include "game/online/line/ads_caller.h"
#include "game/online/line/game_analyser.h"
#include "tests/engine/world.h"

namespace orbitfall {

static std::vector<std::string> advertSeen;
static std::vector<AnalyticsEvent> eventsSent;

struct AdvertsTest : World {
    struct Listener : Component {
        void RemoveAds() { advertSeen.push_back("members"); }
        void GoOn() { advertSeen.push_back("on"); }
    };
    AdvertsTest() {
        Device::isOnline = true;
        Stage_Datas::SetStageTarget(12);
        AdsCaller::playInterstitial = [] { advertSeen.push_back("advert"); return true; };
        AdsCaller::showOwnCard = [](const Call<>&, const Call<>&) { advertSeen.push_back("card"); };
        GameAnalyser::send = [](const AnalyticsEvent& event) { eventsSent.push_back(event); };
        advertSeen.clear();
        eventsSent.clear();
    }
    ~AdvertsTest() override {
        AdsCaller::playInterstitial = nullptr;
        AdsCaller::showOwnCard = nullptr;
        GameAnalyser::send = nullptr;
    }
    static void Pass(int seconds) {
        for (int frame = 0; frame < seconds * 60; ++frame) Frames::Run();
    }
    std::string AfterBattle() {
        advertSeen.clear();
        AdsCaller::CallEndgameInterstitial({listener, &Listener::RemoveAds}, {listener, &Listener::GoOn});
        std::string all;
        for (const std::string& seen : advertSeen) all += (all.empty() ? "" : " ") + seen;
        return all;
    }
    Listener& listener = Scenes::Root().AddChild("listener").Add<Listener>();
};

TEST_F(AdvertsTest, TheyComeAfterEveryOtherBattleAndLeaveAPause) {
    EXPECT_EQ(AfterBattle(), "on") << "in the first three minutes";
    Pass(181);
    EXPECT_EQ(AfterBattle(), "card") << "the game's own is the first; it goes on when that closes";
    EXPECT_EQ(AfterBattle(), "on") << "within half a minute";
    Pass(31);
    EXPECT_EQ(AfterBattle(), "on") << "every other battle";
    EXPECT_NE(AfterBattle(), "on");
    Pass(31);
    AdsCaller::CountThroughAds = 3;
    AfterBattle();
    EXPECT_EQ(AfterBattle(), "card") << "a membership is over";
    EXPECT_EQ(AdsCaller::CountThroughAds, 2);
}

TEST_F(AdvertsTest, NobodySeesThemWhoPaysOrHasJustBegun) {
    Pass(181);
    Stage_Datas::SetStageTarget(3);
    EXPECT_EQ(AfterBattle(), "on");
    Stage_Datas::SetStageTarget(5);
    EXPECT_EQ(AfterBattle(), "card");
    Pass(31);
    EXPECT_EQ(AfterBattle(), "on") << "once a stage";
    EXPECT_EQ(AfterBattle(), "on");
    Stage_Datas::SetStageTarget(12);
    Device::isOnline = false;
    EXPECT_EQ(AfterBattle(), "on");
    EXPECT_EQ(AfterBattle(), "on");
}

TEST_F(AdvertsTest, EventsWaitForTheNetworkAndKeepTheirOrder) {
    Device::isOnline = false;
    GameAnalyser::LogEventUpgradeTechLab(3);
    GameAnalyser::LogPlayCampaignEvent(0, 1, PlayCampaign::StartGame);
    GameAnalyser::LogEventDay1StageTarget(10, 5);
    Pass(1);
    EXPECT_TRUE(eventsSent.empty());
    Device::isOnline = true;
    Pass(1);
    ASSERT_EQ(eventsSent.size(), 2);
    EXPECT_EQ(eventsSent[0].name, "tech_lab_level");
    EXPECT_EQ(std::get<int64_t>(eventsSent[0].values[0].second), 3);
    EXPECT_EQ(eventsSent[1].name, "new_play_campaign_hard");
}

TEST_F(AdvertsTest, ANewPlayersStepsAreCountedOnce) {
    Stage_Datas::SetStageTarget(0);
    for (int i = 0; i < 2; ++i) GameAnalyser::LogPlayCampaignEvent(1, 0, PlayCampaign::Defeat);
    ASSERT_EQ(eventsSent.size(), 3);
    EXPECT_EQ(eventsSent[1].name, "new_tracker_event");
    EXPECT_EQ(std::get<std::string>(eventsSent[1].values[0].second), "5_EndStage2");
}

TEST_F(AdvertsTest, ThePremiumEditionRewardsWithoutAVideo) {
    struct Watcher : Component {
        void Finish(bool isDue) { advertSeen.push_back(isDue ? "due" : "not due"); }
    };
    Watcher& watcher = Scenes::Root().AddChild().Add<Watcher>();
    AdsCaller::playVideo = [](AdPos, const Call<bool>&) { advertSeen.push_back("video"); };
    const std::string standard = BuildSettings::identifier;
    for (const std::string& edition : {standard, BuildSettings::premiumIdentifier}) {
        BuildSettings::identifier = edition;
        AdsCaller::ShowRewardedVideo(AdPos::Reborn, {}, {watcher, &Watcher::Finish});
    }
    BuildSettings::identifier = standard;
    AdsCaller::playVideo = nullptr;
    EXPECT_EQ(advertSeen, (std::vector<std::string>{"video", "due"}));
}

TEST_F(AdvertsTest, FirstPurchasesAreCountedInThreeLanguages) {
    const std::string own = Device::language;
    for (const char* language : {"en", "de", "ja-JP", "ko", "fr", "zh-Hans"}) {
        Device::language = language;
        GameAnalyser::LogEventFirstPurchase(4, 17);
    }
    Device::language = own;
    ASSERT_EQ(eventsSent.size(), 6);
    EXPECT_EQ(eventsSent[0].name, "first_purchase_from_day");
    EXPECT_EQ(std::get<int64_t>(eventsSent[1].values[0].second), 17);
}

}  // namespace orbitfall
