/*
 * Turns table texts into seconds and splits a remaining time into the parts of a countdown.
 */
#include "core/time/TimeUtil.h"

#include <cmath>

int64_t TimeUtil::ToUnixTime(const std::string& text) { return text.empty() ? 0 : DateTime::Parse(text).unixTime; }

int64_t TimeUtil::ToSecondOfDay(const std::string& text)
{
    bool hasDate = text.find_first_of("/-") != text.npos;
    // Parse needs a date, so a bare time gets one, which the subtraction removes again.
    DateTime time = DateTime::Parse(hasDate ? text : "1970/01/01 " + text);
    return time - time.Date();
}

TimeUtil::TimeLeftParam::TimeLeftParam(int64_t seconds, int64_t consumingTime)
{
    // The defaults already describe an end: all zero, with both flags true.
    if (seconds <= 0)
        return;
    isEnd = isCharge = false;
    if (consumingTime != 0) {
        // With 300 each, 599 holds one whole: count is 2 and 299 are left, which is at least 300 -
        // 1, so isCharge is true.
        int64_t whole = std::floor(static_cast<float>(seconds) / static_cast<float>(consumingTime));
        count = static_cast<int>(whole + 1);
        seconds -= whole * consumingTime;
        isCharge = seconds >= consumingTime - 1;
    }
    day = static_cast<int>(seconds / DAY_SECOND);
    hour = static_cast<int>(seconds / HOUR_SECOND % DAY_HOUR);
    minute = static_cast<int>(seconds / MINUTE_SECOND % 60);
    second = static_cast<int>(seconds % 60);
}

int64_t TimeUtil::TimeLeftParam::TotalSecond() const
{
    return int64_t{day} * DAY_SECOND + hour * HOUR_SECOND + minute * MINUTE_SECOND + second;
}
