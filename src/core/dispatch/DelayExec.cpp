/*
 * Begin stops a waiting action first, even when the new one has no delay and runs at once.
 */
#include "core/dispatch/DelayExec.h"

void DelayExec::Begin(float delayTime, Action<> exec)
{
    Interrupt();
    if (delayTime > 0)
        StartRoutine(wait = Wait(delayTime, std::move(exec)));
    else
        exec();
}

Routine DelayExec::Wait(float delayTime, Action<> exec)
{
    co_await Seconds(delayTime);
    exec();
}
