/*
 * Estimates the server's time as the last one received plus the device seconds since then. Set
 * stores both readings, and day change, session and countdowns all ask GetNowTime, so they agree
 * with each other.
 */
#include "core/time/TimeData.h"

#include "engine/app/Clock.h"
#include "engine/scene/Component.h"

using TimeUtil::TimeLeftParam;

void TimeData::Set(int64_t setServerTime)
{
    serverTime = setServerTime;
    connectClientTime = Clock::DeviceSeconds();
    serverSessionOutUnixTime = serverTime + SERVER_SESSION_RETENTION_SECOND;
    if (!isAlreadySetNextDayTime) {
        // GetNowTime needs both readings from above, so this can't come earlier.
        DateTime now = GetNowTime();
        nextDayTime = now.Date() + NEXT_DAY_HOUR * TimeUtil::HOUR_SECOND;
        // At exactly 13:00 the change counts as past, and the next one is a day later.
        if (now >= nextDayTime)
            nextDayTime = nextDayTime + TimeUtil::DAY_SECOND;
        isAlreadySetNextDayTime = true;
    }
}

DateTime TimeData::GetNowTime() const { return DateTime(serverTime + Clock::DeviceSeconds() - connectClientTime); }

bool TimeData::IsNextDayCheck(bool isCheck) const
{
    // Strictly later: in the second of the change itself this is still false.
    return isCheck && isAlreadySetNextDayTime && GetNowTime() > nextDayTime;
}

void TimeData::InitNextDayTime()
{
    isAlreadySetNextDayTime = false;
    nextDayTime = DateTime();
}

bool TimeData::IsOnGoingServerSession() const { return serverSessionOutUnixTime >= GetNowTime().unixTime; }

TimeLeftParam TimeData::GetTimeLeft(int64_t endTime, int64_t consumingTime) const
{
    return TimeLeftParam(endTime - GetNowTime().unixTime, consumingTime);
}

Routine TimeData::StartTimeLeft(Ref<Component> host, int64_t endTime, Action<TimeLeftParam> callback,
                                int64_t consumingTime)
{
    return host->StartRoutine(TimeLeft(endTime, std::move(callback), consumingTime));
}

Routine TimeData::TimeLeft(int64_t endTime, Action<TimeLeftParam> callback, int64_t consumingTime)
{
    TimeLeftParam left = GetTimeLeft(endTime, consumingTime);
    // This runs before the first wait, so an end already past is told once.
    callback(left);
    while (!left.isEnd) {
        co_await NextFrame();
        TimeLeftParam now = GetTimeLeft(endTime, consumingTime);
        // Many frames fall within one second; comparing keeps them from repeating the same call.
        if (now != left)
            callback(now);
        left = now;
    }
}
