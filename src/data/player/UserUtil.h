// Rules that many features share about the player and his time.
#pragma once

#include "core/time/TimeUtil.h"

namespace UserUtil {

// Both ends belong to the period; one that is 0, or an empty text, is open.
inline bool IsWithinTheTimeLimit(int64_t currentUnixTime, int64_t startTime, int64_t endTime)
{
    return (startTime <= 0 || currentUnixTime >= startTime) && (endTime <= 0 || currentUnixTime <= endTime);
}
inline bool IsWithinTheTimeLimit(int64_t currentUnixTime, const std::string& startTime, const std::string& endTime)
{
    return IsWithinTheTimeLimit(currentUnixTime, TimeUtil::ToUnixTime(startTime), TimeUtil::ToUnixTime(endTime));
}

}
