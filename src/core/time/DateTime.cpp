/*
 * Converts between seconds since 1970 and calendar fields or text. The seconds are all that a
 * DateTime stores: year, month and day are computed on request through std::chrono, the time of
 * day from what exceeds whole days. Parse checks a text before it lets the constructor add up the
 * seconds, and ToString works through its pattern run by run.
 */
#include "core/time/DateTime.h"

#include "core/time/DateTimeUtils.h"
#include "engine/base/Format.h"

#include <charconv>
#include <chrono>

using std::chrono::days;
using std::chrono::sys_days;
using std::chrono::year_month_day;

constexpr int64_t SECONDS_PER_DAY = 86400;

// Date() goes back to midnight first, so the division has no remainder even before 1970: -1
// becomes -86400 and then day -1, while -1 / 86400 would give day 0.
static year_month_day Calendar(DateTime time)
{
    return sys_days(days(time.Date().unixTime / SECONDS_PER_DAY));
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second)
{
    // Days count from the first of the month, so a day past its end carries over: January 32 is
    // February 1. The month itself must be 1 to 12.
    sys_days date = std::chrono::year(year) / month / 1;
    unixTime = (date.time_since_epoch().count() + day - 1) * SECONDS_PER_DAY + hour * 3600 + minute * 60 + second;
}

// Reads up to six numbers and answers how many they are, or 0 when something else is in the text.
static int ReadParts(std::string_view text, int (&parts)[6])
{
    constexpr std::string_view SEPARATORS[] = {"/-", "/-", " T", ":", ":", ""};   // behind each
    const char* at = text.data();
    const char* end = at + text.size();
    for (int i = 0; i < 6; i++) {
        auto [next, error] = std::from_chars(at, end, parts[i]);
        // from_chars accepts a minus sign, so negative numbers have to be refused here.
        if (error != std::errc() || parts[i] < 0)
            return 0;
        // A text may end only behind a number. After "12:" the next round finds no digits and
        // fails.
        if (next == end)
            return i + 1;
        if (SEPARATORS[i].find(*next) == std::string_view::npos)
            return 0;
        at = next + 1;
    }
    return 0;
}

DateTime DateTime::Parse(const std::string& text)
{
    int parts[6] = {};
    int count = ReadParts(text, parts);
    auto [year, month, day, hour, minute, second] = parts;
    // Four parts would be an hour without minutes. ok() knows the length of months: 2018/02/29
    // fails, 2020/02/29 passes.
    bool isDate = (count == 3 || count >= 5) && (std::chrono::year(year) / month / day).ok();
    if (!isDate || hour > 23 || minute > 59 || second > 59)
        throw FormatError("\"" + text + "\" is no date and time such as 2018/02/01 12:00:00");
    return {year, month, day, hour, minute, second};
}

int64_t DateTime::SecondOfDay() const
{
    // The remainder of a negative number is negative: -1 becomes 86399, which is 23:59:59.
    int64_t second = unixTime % SECONDS_PER_DAY;
    return second < 0 ? second + SECONDS_PER_DAY : second;
}

int DateTime::Year() const { return static_cast<int>(Calendar(*this).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(Calendar(*this).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(Calendar(*this).day())); }

std::string DateTime::ToString(std::string_view pattern) const
{
    std::string result;
    while (!pattern.empty()) {
        // A run that reaches the end of the pattern gives npos, hence the minimum.
        size_t length = std::min(pattern.find_first_not_of(pattern[0]), pattern.size());
        auto number = [length](int value) { return Format(length == 1 ? "{0}" : "{0:D2}", value); };
        switch (pattern[0]) {
        case 'y': result += length == 2 ? number(Year() % 100) : Format("{0:D4}", Year()); break;
        // The length of a run picks the form: for March "M" gives 3, "MM" 03 and "MMM" Mar.
        case 'M': result += length == 3 ? DateTimeUtils::ToShortMonthName(Month()) : number(Month()); break;
        case 'd': result += number(Day()); break;
        case 'H': result += number(Hour()); break;
        case 'h': result += number(DateTimeUtils::To12Hours(Hour())); break;
        case 'm': result += number(Minute()); break;
        case 's': result += number(Second()); break;
        case 't': result += DateTimeUtils::GetAmOrPm(Hour()); break;
        default: result += pattern.substr(0, length);
        }
        pattern.remove_prefix(length);
    }
    return result;
}
