// The scenes of a story event's map, as its screen meets them: what was reserved for this visit, what its rows bring about by
// themselves, and the way into an area that has just opened. The screen asks at its own moments, and goes on with
// checkAndStartContentRelease() after each.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "engine/base/Shared.h"
#include "player/RizuzuzTempData.h"

class MapEventController;
class TouchBlock;
class ViewRizuzuzMap;
namespace Master {
struct RizuzuzMapEvent;
}

class EventMapScenes final : public Object, private ManagerReferences {
public:
    explicit EventMapScenes(Ref<ViewRizuzuzMap> view);
    ~EventMapScenes() override;

    void TakeBeforeMapLoad();   // the way to a new area begins in the one before it
    void TakeAfterMapLoad();
    void Boot();                // what stands there before the map is seen
    bool IsTaken() const { return taken.EventId != 0; }   // one waits to be played, or plays
    bool IsOpeningArea() const;                           // it is the way to a new area
    bool IsCameraControll() const;                        // the last one has placed the camera

    // Each answers whether it plays something.
    bool Start();
    bool StartOfQuest();    // only what the clear of a quest has brought about
    bool StartReserved();   // what another one has asked for

    void CheckAndExecReserve();                       // something has happened on the map itself: a quiz was answered
    void PlayDescriptionSummary(int descriptionId);   // tells something over the map

private:
    Ref<const Master::RizuzuzMapEvent> TakenRow() const;   // null: none, or the way to a new area
    bool Load(Ref<const Master::RizuzuzMapEvent> row) const;
    void Play(Action<> onEnd);
    void OnSceneEnd();
    void Drop();   // it is over, and the screen goes on

    Routine LeaveArea();   // for the new one
    Routine WaitForMap() const;
    Routine PlayOpeningEffect(int areaId) const;
    Routine SwallowScreen() const;
    Routine ArriveInArea();

    Ref<ViewRizuzuzMap> view;
    Shared<MapEventController> controller;
    EventTutorialData taken;
    bool isAutomatic = false;         // nobody has reserved it
    bool hasPlayedAutomatic = false;   // or the player comes from a battle: then only those play that always do
    bool hasLeftArea = false;         // the new one is there already
    Shared<TouchBlock> untilThere;
};
