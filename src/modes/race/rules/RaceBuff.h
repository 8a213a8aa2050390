// Changes of a value that last for some steps, such as a runner's speed after a board
#pragma once

#include "engine/base/List.h"

#include <functional>
#include <string>

template <class Value>
struct RaceBuff {
    std::string code;   // what it comes from: each counts once at a time
    int time = 0;       // steps
    Value buffValue{};
    std::function<void()> action;   // at its end, while its owner works out the value
};

namespace RaceFunc {

// One that runs already goes on, but not for less time than this one.
template <class Value>
void AddBuffTimer(List<RaceBuff<Value>>& timers, RaceBuff<Value> buff)
{
    for (RaceBuff<Value>& timer : timers)
        if (timer.code == buff.code) {
            timer.time = std::max(timer.time, buff.time);
            return;
        }
    timers.Add(std::move(buff));
}

// The value in this step. All of them grow a step older by it.
template <class Value>
Value CalculateBuff(List<RaceBuff<Value>>& timers, Value defaultValue)
{
    Value sum{};
    for (RaceBuff<Value>& timer : timers) {
        sum += timer.buffValue;
        timer.time--;
    }
    for (const RaceBuff<Value>& timer : timers)
        if (timer.time < 1 && timer.action)
            timer.action();
    timers.RemoveAll([](const RaceBuff<Value>& timer) { return timer.time < 1; });
    return sum + defaultValue;
}

}
