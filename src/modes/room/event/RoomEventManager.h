// Lets something happen in the room now and then, one event at a time, and ends it when its characters are needed
// elsewhere. A tap on a character makes an event of its own, also beside another one.
#pragma once

#include "core/Singleton.h"
#include "modes/room/character/RoomRoute.h"
#include "modes/room/event/RoomEventData.h"

class RoomCharacter;
class RoomEventDataCharaSyncItemAnime;
class RoomItemSyncAnimeData;

class RoomEventManager final : public Singleton<RoomEventManager> {
public:
    void Init();                // before a floor is loaded
    void LoadRoomEventData();   // with the floor
    void Update();              // every frame
    void Finish();              // the room is left

    void SetEnable(bool enable) { isEnable = enable; }   // false: events stand still, and no new one begins
    void ForceExit();                                    // ends all
    void ForceExitChara(int unitId);                     // and those in which this unit takes part
    void CreateCharaTouchEvent(Ref<RoomCharacter> character);
    void createEvent(const Shared<RoomEventUpdateBase>& event);

    // Items that several use together are known as soon as one of them stands there.
    void LoadSyncAnimeData(int syncAnimeId);
    Ref<const RoomItemSyncAnimeData> GetSyncAnimeData(int syncAnimeId) const;   // null: it isn't known
    bool IsCoolTime() const { return coolTime > 0; }   // everybody rests

    std::optional<RoomRoute> Route;   // for whether somebody can get to a place

private:
    void searchEvent();
    void updateEvent();
    void execCoolTime();
    Shared<RoomEventDataCharaSyncItemAnime> SyncEvents() const;

    bool isEnable = true;
    float coolTime = 0;   // seconds
    List<Shared<RoomEventUpdateBase>> eventList;
    Ref<RoomEventData> eventData;
};
