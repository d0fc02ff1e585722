// A save in which numbers are damaged: the game goes on.
#include <unistd.h>

#include <filesystem>
#include <limits>
#include <random>

#include "engine/store/store.h"
#include "game/battle/hud/time_slider.h"
#include "game/data/daily/quest_rules.h"
#include "game/data/daily/time_gifts.h"
#include "game/data/offers/big_shop_rules.h"
#include "game/data/offers/gem_shop_rules.h"
#include "game/data/offers/spin_rules.h"
#include "game/data/price.h"
#include "game/data/ships/reborn_rules.h"
#include "game/data/tech/tech_datas.h"
#include "game/framework/audio_manager.h"
#include "game/framework/board_manager.h"
#include "game/online/accounts/data_prefs.h"
#include "tests/game/stage.h"

namespace orbitfall {

class DamagedSaveTest : public StageTest, public testing::WithParamInterface<int> {
protected:
    static void OpenAllBoards(Driver& driver) {
        constexpr std::array inBattle = {BoardID::BoardPause, BoardID::BoardReborn, BoardID::BoardRebornIAP, BoardID::BoardEndgame};
        ScenesManager::LoadScene(ScenesManager::Home);
        Ask(driver, "frames 60");
        for (int id = 1; id < int(BoardID::Count); ++id) {
            if (BoardManager::TemplateOf(BoardID(id)).empty() || std::ranges::find(inBattle, BoardID(id)) != inBattle.end()) continue;
            Post<EventID::OpenBoard>({BoardID(id), LoadBoardMode::Single});
            Ask(driver, "frames 20");
        }
    }
    // Numbers within a text, too.
    static std::string Damage(const std::string& text, const std::string& number) {
        std::string damaged;
        bool wasDigit = false;
        for (const char letter : text) {
            const bool isDigit = letter >= '0' && letter <= '9';
            if (!isDigit) damaged += letter;
            else if (!wasDigit) damaged += number;
            wasDigit = isDigit;
        }
        return damaged;
    }
    static void DamageNumbers(unsigned seed) {
        constexpr int broken[] = {std::numeric_limits<int>::min(), -7, 12, 250, 99'999, std::numeric_limits<int>::max()};
        constexpr float endless = std::numeric_limits<float>::infinity(), none = std::numeric_limits<float>::quiet_NaN();
        constexpr float brokenReals[] = {-endless, -7, 1e30f, endless, none};
        std::map<std::string, Store::Value> saved = Store::All();
        for (const auto& known : {DataPrefs::GetDictionaryKeyInt(), DataPrefs::GetDictionaryKeyIntPlayerDatas(),
                                  DataPrefs::GetDictionaryKeyIntResourceDatas()})
            for (const auto& [key, value] : known) saved.try_emplace(key, 0);
        std::mt19937 chance{seed};
        for (const auto& [key, value] : saved) {
            if (chance() % 5) continue;
            const int number = broken[chance() % std::size(broken)];
            if (std::holds_alternative<int>(value)) Store::Set(key, number);
            else if (std::holds_alternative<float>(value)) Store::Set(key, brokenReals[chance() % std::size(brokenReals)]);
            else Store::Set(key, Damage(std::get<std::string>(value), std::to_string(number)));
        }
        Store::Commit();
    }
};

TEST_P(DamagedSaveTest, TheGameGoesOn) {
    StartOptions options = Options();
    options.data = testing::TempDir() + "orbitfall-numbers" + std::to_string(getpid());
    {
        Driver driver(options);
        Begin(driver, 60);
        OpenAllBoards(driver);
        DamageNumbers(unsigned(GetParam()));
    }
    {
        Driver driver(options);
        Ask(driver, "frames 300");
        OpenAllBoards(driver);
        ScenesManager::LoadScene(ScenesManager::Game);
        Ask(driver, "frames 200");
    }
    std::filesystem::remove_all(options.data);
}
INSTANTIATE_TEST_SUITE_P(Seeds, DamagedSaveTest, testing::Range(0, 12));

TEST(DamagedNumberTest, StaysWithinItsRange) {
    struct Damage {
        const char* key;
        Store::Value number;
        float (*read)();
        float least, most;
    };
    constexpr int low = std::numeric_limits<int>::min(), high = std::numeric_limits<int>::max();
    const Damage all[] = {
        {"SHOP_SALEOFF_00", low, [] { return float(BigShopRules::GetOffer(0, 0).percentOff); }, 0, 100},
        {"SHOP_STOCK_00", low, [] { return float(BigShopRules::GetOffer(0, 0).Left()); }, 0, 2},
        {"CountPurchaseSpecialPacks", low, [] { return float(GemShopRules::SpecialsNow()); }, -1, 1},
        {"Quest_Check_Collect_Index1", low, [] { return QuestRules::OnUpdateQuestValue(1, 2), float(QuestRules::GetQuestValue(1)); }, 2, 2},
        {"Quest_Collect_Index1", low, [] { return float(QuestRules::GetStep(1).target); }, 2, 2},
        {"DroneExp", -7, [] { return float(Stock::Count(Reward::DroneExp)); }, 0, 0},
        {"DroneCards20001", -7, [] { return float(Stock::Count(Reward::DroneCards, 20001)); }, 0, 0},
        {"PLAYER_CARDS10001", -7, [] { return float(Stock::Count(Reward::PlayerCards, 10001)); }, 0, 0},
        {"PLAYER_REBORN_STOCK_10001", low, [] { return float(RebornRules::GetStock(10001)); }, 0, 0},
        {"TimeRewards", high, [] { return float(TimeGifts::GetRateCoins()); }, 24, 1e6f},
        {"TALENT_SELECTED", high, [] { return float(TalentChoice::GetTalentIndex); }, -1, 6},
        {"LUCKY_VALUE_4", high, [] { return float(SpinRules::Luck(SpinRules::MoreCoins)); }, 1, 6},
        {"SAVE_SPEED", 1e30f, [] { return TimeSlider::SaveSpeed(); }, 0.1f, 3},
        {"VolumeMusic", -7.f, [] { return AudioManager::VolumeMusic(); }, 0, 1}};
    for (const Damage& damage : all) {
        Store::Open("");
        Store::Set("SHOP_PACK_00", 0);
        std::visit([&](const auto& number) { Store::Set(damage.key, number); }, damage.number);
        const float now = damage.read();
        EXPECT_TRUE(now >= damage.least && now <= damage.most) << damage.key << " gives " << now;
    }
}

}  // namespace orbitfall
