// Dates as the saved game keeps them: counts of 100 ns since the first day of the year 1, in local time or UTC.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace orbitfall {

struct TimeSpan {
    int64_t ticks = 0;

    static constexpr int64_t Second = 10'000'000, Minute = 60 * Second, Hour = 60 * Minute, Day = 24 * Hour;
    static constexpr TimeSpan Seconds(double seconds) { return {int64_t(seconds * Second)}; }

    int Days() const { return int(ticks / Day); }
    int Hours() const { return int(ticks / Hour % 24); }
    int Minutes() const { return int(ticks / Minute % 60); }
    int Seconds() const { return int(ticks / Second % 60); }
    double TotalDays() const { return double(ticks) / Day; }
    double TotalMinutes() const { return double(ticks) / Minute; }
    double TotalSeconds() const { return double(ticks) / Second; }
};

struct DateTime {
    enum Kind { Unspecified, Utc, Local };
    int64_t ticks = 0;
    Kind kind = Unspecified;

    static DateTime Now();     // local
    static DateTime UtcNow();
    static DateTime Today();   // local midnight
    static DateTime Of(int year, int month, int day);

    int Year() const;
    int Month() const;         // 1 to 12
    int DayOfMonth() const;    // 1 to 31
    int DayOfWeek() const;     // 0 is Sunday
    int Hour() const { return int(ticks / TimeSpan::Hour % 24); }
    int Minute() const { return int(ticks / TimeSpan::Minute % 60); }
    int Second() const { return int(ticks / TimeSpan::Second % 60); }
    DateTime Date() const { return {ticks - ticks % TimeSpan::Day, kind}; }
    DateTime AddSeconds(double seconds) const;  // to the millisecond
    DateTime AddDays(int days) const { return {ticks + days * TimeSpan::Day, kind}; }
    DateTime StartOfMonth() const;              // of no kind
    DateTime EndOfMonth() const;                // its last second, of no kind

    // The text form of a stamp. A local stamp holds the instant, so it follows the device into another time zone.
    std::string ToBinaryString() const;
    static bool Read(std::string_view text, DateTime& date);  // false: no date, `date` stays

    bool IsValid() const { return ticks >= 0 && ticks <= Last; }
    static constexpr int64_t Last = 3'155'378'975'999'999'999;
};

inline TimeSpan operator-(DateTime a, DateTime b) { return {a.ticks - b.ticks}; }

}  // namespace orbitfall
