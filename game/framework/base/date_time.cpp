/*
 * Converts between tick counts and calendar dates, and between stamps and their text. DaysBefore
 * and CalendarOf are inverses that do the calendar work for Of, Year, Month and DayOfMonth, on
 * which the month methods build. ToBinaryString packs the kind into the two bits above the ticks
 * and turns local time into UTC; Read undoes both.
 */
#include "game/framework/base/date_time.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/time/clock.h"

namespace orbitfall {

constexpr uint64_t UtcBit = uint64_t(1) << 62, LocalBit = uint64_t(1) << 63;

DateTime DateTime::Now() { return {Clock::Local(), Local}; }
DateTime DateTime::UtcNow() { return {Clock::Utc(), Utc}; }
DateTime DateTime::Today() { return Now().Date(); }

// Years are counted from March, so that the leap day is the last of its year.
static int64_t DaysBefore(int year, int month, int day) {
    year -= month <= 2;
    const int64_t era = (year >= 0 ? year : year - 399) / 400;
    const int yearOfEra = int(year - era * 400), dayOfYear = (153 * (month + (month > 2 ? -3 : 9)) + 2) / 5 + day - 1;
    // 146097 days make 400 years. Taking off 306, the days from March to the end of December,
    // makes 1 January of year 1 day 0: there year is 0 and dayOfYear 306.
    return era * 146097 + yearOfEra * 365 + yearOfEra / 4 - yearOfEra / 100 + dayOfYear - 306;
}

struct CalendarDay {
    int year, month, day;
};
static CalendarDay CalendarOf(int64_t days) {
    days += 306;
    const int64_t era = days / 146097;
    const int dayOfEra = int(days - era * 146097);
    // Leap days are taken out before dividing by 365. Day 1460 of an era is the 29 February that
    // ends its year 3: (1460 - 1) / 365 = 3, where 1460 / 365 would give 4.
    const int yearOfEra = (dayOfEra - dayOfEra / 1460 + dayOfEra / 36524 - dayOfEra / 146096) / 365;
    const int dayOfYear = dayOfEra - (365 * yearOfEra + yearOfEra / 4 - yearOfEra / 100), month = (5 * dayOfYear + 2) / 153;
    const int calendarMonth = month < 10 ? month + 3 : month - 9;
    return {int(era * 400) + yearOfEra + (calendarMonth <= 2), calendarMonth, dayOfYear - (153 * month + 2) / 5 + 1};
}

DateTime DateTime::Of(int year, int month, int day) { return {DaysBefore(year, month, day) * TimeSpan::Day, Unspecified}; }
int DateTime::Year() const { return CalendarOf(ticks / TimeSpan::Day).year; }
int DateTime::Month() const { return CalendarOf(ticks / TimeSpan::Day).month; }
int DateTime::DayOfMonth() const { return CalendarOf(ticks / TimeSpan::Day).day; }
// Day 0 counts as a Monday, hence the 1.
int DateTime::DayOfWeek() const { return int((ticks / TimeSpan::Day + 1) % 7); }

DateTime DateTime::AddSeconds(double seconds) const {
    constexpr double ages = double(Last / TimeSpan::Second);  // no date lies outside the calendar
    // Clamped before it is multiplied, so for a valid date neither the product nor the sum below
    // overflows int64_t.
    const int64_t more = int64_t(std::round(std::clamp(seconds, -ages, ages) * 1000)) * (TimeSpan::Second / 1000);
    return {std::clamp<int64_t>(ticks + more, 0, Last), kind};
}

DateTime DateTime::StartOfMonth() const { return Of(Year(), Month(), 1); }
DateTime DateTime::EndOfMonth() const {
    const DateTime next = Month() == 12 ? Of(Year() + 1, 1, 1) : Of(Year(), Month() + 1, 1);
    return {next.ticks - TimeSpan::Second, Unspecified};
}

std::string DateTime::ToBinaryString() const {
    if (kind == Unspecified) return std::to_string(ticks);
    if (kind == Utc) return std::to_string(int64_t(uint64_t(ticks) | UtcBit));
    const int64_t guess = ticks - Clock::OffsetAt(ticks);
    int64_t utc = ticks - Clock::OffsetAt(guess);  // near a change of the clocks the first guess looks up the wrong side
    // Say the clocks jump from 2:00 to 3:00, with offsets of 1 and 2 hours: for 2:30 the tries are
    // 0:30 and 1:30 UTC, and the later one reads back as 3:30.
    if (Clock::ToLocal(utc) != ticks) utc = std::max(utc, guess);  // the clocks skip this time: it is that much later
    // East of UTC the calendar's first hours fall below 0. Adding 2^62 puts them at the top of the
    // 62 bits, where Read knows them by being within a day of the end.
    if (utc < 0) utc += int64_t(UtcBit);
    return std::to_string(int64_t(uint64_t(utc) | LocalBit));
}

bool DateTime::Read(std::string_view text, DateTime& date) {
    int64_t number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size()) return false;
    DateTime read{int64_t(uint64_t(number) & (UtcBit - 1)), uint64_t(number) & UtcBit ? Utc : Unspecified};
    if (number < 0) {
        if (read.ticks > int64_t(UtcBit) - TimeSpan::Day) read.ticks -= int64_t(UtcBit);
        read.ticks += Clock::OffsetAt(read.ticks);
        if (read.ticks < 0) read.ticks += TimeSpan::Day;
        read.kind = Local;
    }
    if (!read.IsValid()) return false;
    date = read;
    return true;
}

}  // namespace orbitfall
