// Boards of accounts and gift codes, as players use them, in any weather.
#include "engine/scene/scenes.h"
#include "game/data/game_datas.h"
#include "game/online/boards/board_account_settings.h"
#include "game/online/boards/board_gift_code.h"
#include "game/online/boards/board_profile.h"
#include "game/online/line/data_user.h"
#include "game/online/line/online.h"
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
    driver.Do("press btn_redeem");  // an impatient player
    Do({"frames 150"});
    EXPECT_FALSE(board.btnRedeem->IsActive()) << "the form has left";
    Do({"press btn_collect", "frames 60"});
    EXPECT_FALSE(board.node.IsActive());
    Do({"press txt_giftcode", "frames 20", "press input", "type orbitfall", "press btn_redeem", "frames 60"});
    EXPECT_EQ(GameDatas::Gems, gems + 100);
    EXPECT_TRUE(board.node.IsActive());
}

// --- accounts

struct AccountBoardsTest : AccountsTest {
    AccountBoardsTest() { Do({"open BoardSettings", "frames 60", "press txt_account", "frames 30"}); }
    void SignIn() { Do({"press btn_signin", "frames 20", "press btn_provider_1", "frames 60"}); }
    void BackUp() { Do({"press btn_backup", "frames 20", "press btn_confirm", "frames 60"}); }
    std::string Saved() { return The<Board_AccountSettings>().textDataVersion->Text(); }
    // As another device of the same player would.
    void StoreElsewhere(int gems) {
        DataStruct save;
        save.GetDatas();
        save.ResourceDatas["Gems"] = gems;
        Asked written = Online::Write("Data-Users/" + DataUser::userID.Get(), save.ToJson());
        Ask(driver, "frames 10");
        EXPECT_TRUE(written.TakeReply().IsDone());
    }
};

TEST_F(AccountBoardsTest, OfTwoSavesThePlayerKeepsOne) {
    SignIn();
    BackUp();
    const int gems = GameDatas::Gems;
    StoreElsewhere(4321);
    BackUp();
    const Popup_ChooseVersionDatas& choice = *The<Board_AccountSettings>().popupChooseVersionDatas;
    ASSERT_TRUE(choice.node.IsActive());
    EXPECT_EQ(choice.sides[0].textGems->Text(), "4,321");
    Do({"back", "frames 30"});
    EXPECT_TRUE(choice.node.IsActive()) << "only an answer closes it";
    Do({"press btn_device", "frames 90"});
    EXPECT_EQ(GameDatas::Gems, gems);
    BackUp();
    EXPECT_FALSE(choice.node.IsActive()) << "it knows that save by now";

    StoreElsewhere(4321);
    BackUp();
    Do({"press btn_server", "frames 20"});
    EXPECT_EQ(GameDatas::Gems, 4321);
}

TEST_F(AccountBoardsTest, EveryWaitEndsOrIsLeft) {
    for (const char* weather : {"network lost", "network slow"}) {
        SCOPED_TRACE(weather);
        Do({weather, "press btn_signin", "frames 20", "press btn_provider_1", "frames 20", "press btn_back", "frames 20", "press txt_account", "frames 900"});
    }
    SignIn();
    Do({"frames 300"});
    ASSERT_TRUE(The<Board_AccountSettings>().parentUserInfo->IsActive());
    Do({"network lost"});
    BackUp();
    Do({"frames 900"});
    EXPECT_TRUE(driver.Do("press btn_backup").isDone) << "it can be tried again";
    Do({"frames 20", "press btn_exit", "frames 20", "network on", "frames 120"});
    BackUp();
    EXPECT_NE(Saved(), "");
    Do({"network off", "press btn_restore", "frames 20", "press btn_confirm", "frames 20"});  // tells that there is no connection
    Do({"network on", "press btn_restore", "frames 20", "press btn_confirm", "frames 10"});
    Reach(driver, "Game");
}

}  // namespace orbitfall
