// Boards of accounts and gift codes, as players use them, in any weather.
#include "engine/scene/scenes.h"
#include "game/data/game_datas.h"
#include "game/online/boards/board_gift_code.h"
#include "tests/game/game.h"

namespace orbitfall {

struct AccountsTest : GameTest {
    AccountsTest() : driver(Options()) { Reach(driver, "Game"); }
    ~AccountsTest() override { driver.Do("network on"); }
    void Do(std::initializer_list<const char*> commands) {
        for (const char* command : commands) Ask(driver, command);
    }
    template <class T>
    T& The() { return *Scenes::Root().GetBelow<T>(); }
    Driver driver;
};

TEST_F(AccountsTest, AGiftWhoseAnswerWasLostIsStillThereAndComesOnce) {
    const int gems = GameDatas::Gems;
    Do({"open BoardSettings", "frames 60", "press txt_giftcode", "frames 20", "press input", "type orbitfall", "network lost", "press btn_redeem"});
    Do({"frames 900"});
    BoardGiftCode& board = The<BoardGiftCode>();
    EXPECT_EQ(board.giftCodeInput->Text(), "ORBITFALL") << "to be sent again";
    EXPECT_EQ(GameDatas::Gems, gems);
    Do({"press btn_redeem", "frames 30", "press btn_back", "frames 30"});  // nobody has to wait for it
    EXPECT_FALSE(board.node.IsActive());

    Do({"network on", "press txt_giftcode", "frames 20", "press btn_redeem", "frames 10"});
    EXPECT_EQ(GameDatas::Gems, gems + 100) << "before it is shown";
    Do({"frames 150", "press btn_collect", "frames 60"});
    EXPECT_FALSE(board.node.IsActive());
    Do({"press txt_giftcode", "frames 20", "press input", "type orbitfall", "press btn_redeem", "frames 60"});
    EXPECT_EQ(GameDatas::Gems, gems + 100);
    EXPECT_TRUE(board.node.IsActive());
}

}  // namespace orbitfall
