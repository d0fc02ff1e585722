#include "game/framework/base/my_library.h"

#include <gtest/gtest.h>

#include <ctime>

#include "engine/store/store.h"
#include "engine/time/clock.h"
#include "engine/time/frames.h"
#include "game/framework/base/language_manager.h"

namespace orbitfall {

struct TimeTest : testing::Test {
    TimeTest() {
        Frames::Restart();
        Store::Open("");
        SetZone("Europe/Berlin");
        Clock::Set(DateTime::Of(2026, 3, 28).ticks);
    }
    ~TimeTest() override {
        SetZone("UTC");
        Clock::FollowMachine();
    }
    static void SetZone(const char* zone) {
        setenv("TZ", zone, 1);
        tzset();
    }
};

TEST_F(TimeTest, Calendar) {
    const struct { int year, month, day, weekday; } days[] = {{1, 1, 1, 1}, {1970, 1, 1, 4}, {2000, 2, 29, 2}, {2024, 2, 29, 4}, {2026, 12, 22, 2}, {9999, 12, 31, 5}};
    for (const auto& d : days) {
        const DateTime date = DateTime::Of(d.year, d.month, d.day);
        EXPECT_TRUE(date.Year() == d.year && date.Month() == d.month && date.DayOfMonth() == d.day && date.DayOfWeek() == d.weekday) << d.year;
    }
    EXPECT_EQ(DateTime::Of(1970, 1, 1).ticks, Clock::UnixStart);
    EXPECT_EQ(DateTime::Of(2024, 2, 3).EndOfMonth().ToBinaryString(), std::to_string(DateTime::Of(2024, 3, 1).ticks - TimeSpan::Second));
}

TEST_F(TimeTest, StampsFollowTheDeviceIntoAnotherZone) {
    MyLibrary::UpdateSystemTimeSaved("Stamp");
    EXPECT_EQ(Store::Get("Stamp", std::string())[0], '-');
    Clock::Move(3600);
    SetZone("Asia/Tokyo");
    EXPECT_DOUBLE_EQ(MyLibrary::GetTotalSecondsTravelTime("Stamp"), 3600);
    MyLibrary::UpdateSystemTimeAddSaved("Stamp", 7200);
    EXPECT_DOUBLE_EQ(MyLibrary::GetTotalMinutesTravelTime("Stamp"), -60) << "a stamp may lie ahead";
    EXPECT_DOUBLE_EQ(MyLibrary::GetTotalSecondsTravelTime("None"), -1);
    MyLibrary::UpdateSystemTimeAddSaved("None", 5);
    EXPECT_FALSE(Store::Has("None"));
    for (const char* broken : {"Brask-TimeDefault", "", "x", "12x", "9223372036854775807", "4611686018427387903"}) {
        Store::Set("Broken", broken);
        EXPECT_DOUBLE_EQ(MyLibrary::GetTotalSecondsTravelTime("Broken"), -1) << broken;
    }
}

TEST_F(TimeTest, StampsKeepTheirInstantAcrossClockChanges) {
    for (int64_t hour = 0; hour < 48; ++hour) {
        const int64_t utc = DateTime::Of(2026, 10, 24).ticks + hour * TimeSpan::Hour;
        if (Clock::OffsetAt(utc) != Clock::OffsetAt(utc + TimeSpan::Hour) || Clock::OffsetAt(utc) != Clock::OffsetAt(utc - TimeSpan::Hour)) continue;  // told twice
        const DateTime local{Clock::ToLocal(utc), DateTime::Local};
        DateTime read;
        ASSERT_TRUE(DateTime::Read(local.ToBinaryString(), read));
        EXPECT_EQ(read.ticks, local.ticks) << hour;
    }
}

TEST_F(TimeTest, ANewDayComesOnceADay) {
    EXPECT_TRUE(MyLibrary::IsNewDayLocalTime("Day"));
    EXPECT_FALSE(MyLibrary::IsNewDayLocalTime("Day"));
    Clock::Move(MyLibrary::GetDailyTimeSpanToReset().TotalSeconds() - 1);
    EXPECT_FALSE(MyLibrary::IsNewDayLocalTime("Day"));
    Clock::Move(1.5);
    EXPECT_TRUE(MyLibrary::IsNewDayLocalTime("Day"));
    EXPECT_FALSE(MyLibrary::IsNewDayLocalTime("Day"));
}

TEST_F(TimeTest, AClockThatWasSetBackHoldsNoDayUp) {
    Clock::Move(30 * 86400);
    EXPECT_TRUE(MyLibrary::IsNewDayLocalTime("Day"));
    Clock::Move(-30 * 86400);
    EXPECT_FALSE(MyLibrary::IsNewDayLocalTime("Day"));
    Clock::Move(86400);
    EXPECT_TRUE(MyLibrary::IsNewDayLocalTime("Day"));
}

TEST_F(TimeTest, SomeDaysBeginAtOne) {
    struct Row {
        const char* zone;
        int month, day;
    };
    for (const Row& row : {Row{"America/Santiago", 9, 6}, {"America/Havana", 3, 8}, {"Atlantic/Azores", 3, 29}, {"Africa/Cairo", 4, 24}}) {
        SetZone(row.zone);
        const int64_t noon = DateTime::Of(2026, row.month, row.day).ticks + 12 * TimeSpan::Hour;
        Clock::Set(noon - Clock::OffsetAt(noon));
        EXPECT_TRUE(MyLibrary::IsNewDayLocalTime(row.zone));
        Clock::Move(12 * 3600 - 60);
        EXPECT_FALSE(MyLibrary::IsNewDayLocalTime(row.zone)) << row.zone << ", a minute before midnight";
        Clock::Move(120);
        EXPECT_TRUE(MyLibrary::IsNewDayLocalTime(row.zone)) << row.zone;
        EXPECT_FALSE(MyLibrary::IsNewDayLocalTime(row.zone)) << row.zone;
    }
}

TEST_F(TimeTest, Texts) {
    LanguageManager::Open(ORBITFALL_ASSETS "/Texts");
    LanguageManager::SetLanguage(Language::English);
    const struct { double seconds; const char *full, *noChar, *min; } cases[] = {
        {0, "0s ", "0", ""},           {59, "59s ", "59", ""},          {3600, "1h 0s ", "1:00:00", "1h "}, {3661, "1h 1m 1s ", "1:01:01", "1h 1m "},
        {86400, "1d ", "1:00:00:00", "1d "}, {86401, "1d 0h 0m ", "1:00:00:01", "1d "}, {90000, "1d 1h ", "1:01:00:00", "1d 1h "}, {65, "1m 5s ", "1:05", "1m "}};
    for (const auto& c : cases) {
        EXPECT_EQ(MyLibrary::SecondsToFullString(c.seconds), c.full);
        EXPECT_EQ(MyLibrary::GetFullTimeStringNoChar(c.seconds), c.noChar);
        EXPECT_EQ(MyLibrary::SecondsToStringMin(c.seconds), c.min);
    }
    const TimeSpan day = TimeSpan::Seconds(93784), hours = TimeSpan::Seconds(7384);
    EXPECT_EQ(MyLibrary::GetStringTimeSpan(day), "1d 02h 03m");
    EXPECT_EQ(MyLibrary::GetStringTimeSpan(hours), "02h 03m 04s");
    EXPECT_EQ(MyLibrary::GetStringTimeSpanNoChar(day), "1:2:03:04");
    EXPECT_EQ(MyLibrary::GetStringTimeSpanNoChar(hours), "2:03:04");
    EXPECT_EQ(MyLibrary::SecondsToString(3723), "62:03");
    LanguageManager::SetLanguage(Language::Japanese);
    EXPECT_EQ(MyLibrary::SecondsToFullString(93784), "1日 2時間 3分 ");
    LanguageManager::Open("");
    EXPECT_EQ(MyLibrary::ToRoman(1994) + MyLibrary::ToRoman(0) + MyLibrary::ToRoman(4000), "MCMXCIV");
}

}  // namespace orbitfall
