#include "engine/store/store.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/data/stage_datas.h"
#include "game/data/stage_get_datas.h"
#include "game/home/board_maps.h"
#include "game/home/inrerest_watch.h"
#include "game/home/stage_boss.h"
#include "game/waves/map_get_datas.h"
#include "tests/engine/world.h"

namespace orbitfall {

struct MapTest : World {
    MapTest() {
        Store::Open("");
        Random::Seed(3);
        Clock::Set(DateTime::Of(2026, 5, 4).ticks);
    }
    ~MapTest() override { Clock::FollowMachine(); }
};

TEST_F(MapTest, AnOfferLastsAQuarterOfAnHourAndUntilABoardEndsIt) {
    Board_Maps::IndexSpecInrerest = Board_Maps::FreeEntry;
    EXPECT_FALSE(Board_Maps::IsActived(Board_Maps::FreeEntry));
    Board_Maps::ActiveSpecInrerest();
    Clock::Move(898);
    Node& board = root.MakeHidden([](Node& node) { node.Add<InrerestWatch>(); });
    board.Show();
    Run(70);
    EXPECT_TRUE(Board_Maps::IsActived(Board_Maps::FreeEntry));
    EXPECT_FALSE(Board_Maps::IsActived(Board_Maps::FreeReborn));
    board.Hide();
    Clock::Move(10);
    Run(70);
    EXPECT_TRUE(Board_Maps::IsActived(Board_Maps::FreeEntry));
    board.Show();
    Run(70);
    for (int index = 0; index <= 8; ++index) EXPECT_FALSE(Board_Maps::IsActived(index)) << index;
}

TEST_F(MapTest, TheFirstOffersAreGems) {
    for (int i = 0; i < 3; ++i) EXPECT_EQ(Board_Maps::GetSpecIndexRandom(), Board_Maps::MoreGems);
    int least = 9, most = 0;
    for (int i = 0; i < 200; ++i) {
        const int index = Board_Maps::GetSpecIndexRandom();
        least = std::min(least, index), most = std::max(most, index);
    }
    EXPECT_TRUE(least == Board_Maps::FreeReborn && most == Board_Maps::MoreShipCards) << least << " " << most;
}

TEST_F(MapTest, EveryFifthStageEndsWithABoss) {
    for (int stage = 0; stage <= Stage_Datas::MAX_STAGE_INDEX; ++stage) {
        const std::vector<int> enemies = Map_Get_Datas::GetEnemies(Stage_Get_Datas::WavePath(stage, Map_Get_Datas::listMapDatas[size_t(stage)].back()));
        const bool isBoss = !enemies.empty() && enemies.back() > 37000 && enemies.back() < 40000;
        EXPECT_EQ(isBoss, stage == 0 || stage % 5 == 4) << stage;
        EXPECT_EQ(StageBoss::Of(stage) != nullptr, isBoss) << stage;
    }
}

}  // namespace orbitfall
