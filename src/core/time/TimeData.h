// The server's clock. Each response brings its time; in between it goes on with the time since the device started, which
// nobody can set. The day changes at 13:00.
#pragma once

#include "core/time/TimeUtil.h"
#include "engine/base/Callback.h"
#include "engine/scene/Routine.h"

class Component;

class TimeData final : public Object {
public:
    void Set(int64_t setServerTime);
    DateTime GetNowTime() const;

    // The first time that is set fixes the next day change, until it is forgotten.
    bool IsNextDayCheck(bool isCheck) const;
    DateTime GetNextDayTime() const { return nextDayTime; }
    void InitNextDayTime();

    bool IsOnGoingServerSession() const;   // the server remembers a player for three hours

    TimeUtil::TimeLeftParam GetTimeLeft(int64_t endTime, int64_t consumingTime = 0) const;

    // Calls back at once, and then whenever the time left has changed, until it has run out or the host ends.
    Routine StartTimeLeft(Ref<Component> host, int64_t endTime, Action<TimeUtil::TimeLeftParam> callback,
                          int64_t consumingTime = 0);

private:
    Routine TimeLeft(int64_t endTime, Action<TimeUtil::TimeLeftParam> callback, int64_t consumingTime);

    static constexpr int64_t SERVER_SESSION_RETENTION_SECOND = 10800;
    static constexpr int NEXT_DAY_HOUR = 13;

    int64_t serverTime = 0;
    int64_t connectClientTime = 0;   // the device's running time then
    int64_t serverSessionOutUnixTime = 0;
    bool isAlreadySetNextDayTime = false;
    DateTime nextDayTime;
};
