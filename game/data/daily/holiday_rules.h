#pragma once

#include <array>
#include <string_view>

#include "game/data/grant.h"
#include "game/framework/base/date_time.h"

namespace orbitfall {

// A gift a day around some days of the year.
class HolidayRules {
public:
    struct Holiday {
        int day, month;
        std::string_view title;
    };
    static constexpr std::array<Holiday, 6> holidays{{{1, 1, "txt_header_01_01"}, {14, 2, "txt_header_14_02"}, {1, 5, "txt_header_01_05"},
                                                      {1, 6, "txt_header_01_06"}, {31, 10, "txt_header_31_10"}, {25, 12, "txt_header_25_12"}}};
    static constexpr int Days = 10;
    static constexpr int loanSeconds = 3600;
    static int CheckHoliday(DateTime date);        // -1: none
    static DateTime FirstDay(int holiday, DateTime date);  // of the days to which that date belongs
    static bool IsGiftDue();                       // today's was not opened

    enum class Gift { Membership, Loan, Rewards };
    struct Opened {
        Gift gift;
        Granted granted;
    };
    static Opened Open();                          // today's
};

}  // namespace orbitfall
