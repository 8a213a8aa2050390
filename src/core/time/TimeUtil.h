// Times of the master tables, and what is left until a moment. Between a DateTime and its Unix time there is nothing to
// convert: DateTime(unixTime) and date.unixTime.
#pragma once

#include "core/time/DateTime.h"

namespace TimeUtil {

constexpr int DAY_HOUR = 24;
constexpr int DAY_SECOND = 86400;
constexpr int HOUR_SECOND = 3600;
constexpr int MINUTE_SECOND = 60;

int64_t ToUnixTime(const std::string& text);      // 0 for an empty one
int64_t ToSecondOfDay(const std::string& text);   // "05:00:00", also behind a date, which doesn't count

// Both ends belong to the period; one that is 0, or an empty text, is open.
inline bool IsWithinTheTimeLimit(int64_t currentUnixTime, int64_t startTime, int64_t endTime)
{
    return (startTime <= 0 || currentUnixTime >= startTime) && (endTime <= 0 || currentUnixTime <= endTime);
}
inline bool IsWithinTheTimeLimit(int64_t currentUnixTime, const std::string& startTime, const std::string& endTime)
{
    return IsWithinTheTimeLimit(currentUnixTime, ToUnixTime(startTime), ToUnixTime(endTime));
}

// The time left, or, with a consuming time, what is left until the next of several things recovers.
struct TimeLeftParam {
    int day = 0, hour = 0, minute = 0, second = 0;
    int count = 0;   // how many consuming times are still to pass
    bool isEnd = true;
    bool isCharge = true;   // one has just begun

    TimeLeftParam() = default;
    explicit TimeLeftParam(int64_t seconds, int64_t consumingTime = 0);

    int64_t TotalSecond() const;
    bool operator==(const TimeLeftParam&) const = default;
};

}
