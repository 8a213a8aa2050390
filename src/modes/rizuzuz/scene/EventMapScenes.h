// The scenes of a story event's map, as its screen meets them: what was reserved for this visit, what its rows bring about by
// themselves, and the way into an area that has just opened. The screen asks at its own moments, and goes on with
// checkAndStartContentRelease() after each.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Shared.h"

class ViewRizuzuzMap;

class EventMapScenes final : public Object, private ManagerReferences {
public:
    explicit EventMapScenes(Ref<ViewRizuzuzMap> view) : view(view) { FindManagers(); }

    void TakeBeforeMapLoad();   // the way to a new area begins in the one before it
    void TakeAfterMapLoad();
    void Boot();                // what stands there before the map is seen
    bool IsTaken() const { return false; }         // one waits to be played, or plays
    bool IsOpeningArea() const { return false; }   // it is the way to a new area
    bool IsCameraControll() const { return false; }   // the last one has placed the camera

    // Each answers whether it plays something.
    bool Start() { return false; }
    bool StartOfQuest() { return false; }   // only what the clear of a quest has brought about
    bool StartReserved() { return false; }  // what another one has asked for

    void CheckAndExecReserve();                       // something has happened on the map itself: a quiz was answered
    void PlayDescriptionSummary(int descriptionId);   // tells something over the map

private:
    Ref<ViewRizuzuzMap> view;
};
