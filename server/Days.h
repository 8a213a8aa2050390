// When a day begins: at 13:00 for everything that is counted by days.
#pragma once

#include "core/time/DateTime.h"
#include "core/time/TimeUtil.h"

constexpr int64_t DAY_BEGINS = 13 * TimeUtil::HOUR_SECOND;

inline int64_t DayOf(int64_t time) { return (time - DAY_BEGINS) / TimeUtil::DAY_SECOND; }
inline int64_t BeginOfDay(int64_t time) { return DayOf(time) * TimeUtil::DAY_SECOND + DAY_BEGINS; }
inline int64_t NextDay(int64_t time) { return BeginOfDay(time) + TimeUtil::DAY_SECOND; }

// When something began last that comes back every year
inline int64_t BeginningBefore(int64_t time, DateTime first)
{
    int year = DateTime(time).Year();
    auto inYear = [&](int wanted) { return DateTime(wanted, first.Month(), first.Day(), first.Hour()).unixTime; };
    return inYear(year) <= time ? inYear(year) : inYear(year - 1);
}
