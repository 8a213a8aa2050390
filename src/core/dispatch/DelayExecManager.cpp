#include "core/dispatch/DelayExecManager.h"

#include "engine/scene/World.h"

void DelayExecManager::AddListAndBegin(float delayTime, Action<> exec)
{
    if (delayTime > 0)
        for (Place& place : places)
            if (!place.isActive) {
                place = {true, delayTime, std::move(exec)};
                return;
            }
    exec();
}

void DelayExecManager::Clear()
{
    for (Place& place : places)
        place = {};
}

// Those that fall due in one frame run by their places. One that is added meanwhile may take a place further on.
void DelayExecManager::Update()
{
    for (int i = 0; i < places.Count(); i++) {
        if (!places[i].isActive || (places[i].waitTimer -= World::Current().DeltaTime()) > 0)
            continue;
        std::exchange(places[i].exec, nullptr)();
        if (!places[i].exec)   // else the action has cleared the places, and somebody took this one
            places[i] = {};
    }
}
