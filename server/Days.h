// When a day begins: at 13:00 for everything that is counted by days.
#pragma once

#include "core/time/TimeUtil.h"

inline int64_t DayOf(int64_t time) { return (time - 13 * TimeUtil::HOUR_SECOND) / TimeUtil::DAY_SECOND; }
