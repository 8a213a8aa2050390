// When a day begins: at 13:00 for everything that is counted by days.
#pragma once

#include "core/time/TimeUtil.h"

constexpr int64_t DAY_BEGINS = 13 * TimeUtil::HOUR_SECOND;

inline int64_t DayOf(int64_t time) { return (time - DAY_BEGINS) / TimeUtil::DAY_SECOND; }
inline int64_t BeginOfDay(int64_t time) { return DayOf(time) * TimeUtil::DAY_SECOND + DAY_BEGINS; }
inline int64_t NextDay(int64_t time) { return BeginOfDay(time) + TimeUtil::DAY_SECOND; }
