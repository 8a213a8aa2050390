/*
 * Runs the room's events: Update counts the rest down, draws a kind when the list is empty and
 * updates what is in it, and an ended event can start the next rest. Init must precede
 * LoadRoomEventData, as it clears eventData and sets up Route. Whether an event ends by itself, by
 * force or because a character is needed, After is called on it, so that it can let its characters
 * go.
 */
#include "modes/room/event/RoomEventManager.h"

#include "engine/scene/World.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomMapDataManager.h"
#include "modes/room/event/RoomEventCharaSyncItemAnime.h"
#include "modes/room/event/RoomEventCharaTalk.h"
#include "modes/room/ui/RoomUIManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"

#include <limits>

void RoomEventManager::Init()
{
    Finish();
    eventData = nullptr;
    Route.emplace(*RoomMapDataManager::Instance());
    // searchEvent reads eventData without a check; this rest, which lasts until LoadRoomEventData
    // sets another, keeps Update from getting there while it is null.
    coolTime = std::numeric_limits<float>::max();   // nothing happens before it is known what can
}

void RoomEventManager::LoadRoomEventData()
{
    eventData = ResourceManager::Instance()->LoadResourceImmediately<RoomEventData>(eResourceId::ROOM_EVENT_DATA);
    if (!eventData)
        return;
    eventData->Init();
    execCoolTime();
}

// As long as everybody rests, what goes on already stands still, too.
void RoomEventManager::Update()
{
    coolTime -= World::Current().DeltaTime();
    auto characters = RoomCharacterManager::Instance();
    if (characters->CharacterMax() == 0 || !isEnable || IsCoolTime() || characters->IsPlayCharaVoice() ||
        RoomUIManager::Instance()->IsViewMode())
        return;
    // An open dialog holds back new events but not running ones. A new event gets its first Update
    // in this same frame.
    if (eventList.IsEmpty() && !DialogManager::Instance()->IsOpen())
        searchEvent();
    if (!eventList.IsEmpty())
        updateEvent();
}

// What can't happen now costs nothing: the next frame draws again.
void RoomEventManager::searchEvent()
{
    Shared<RoomEventDataBase> drawn = eventData->LotEventData();
    if (drawn && drawn->IsEnableExec())
        createEvent(drawn->CreateEvent());
}

void RoomEventManager::createEvent(const Shared<RoomEventUpdateBase>& event)
{
    if (!event)
        return;
    event->Init();
    eventList.Add(event);
}

void RoomEventManager::updateEvent()
{
    bool doRest = true;
    // Backwards, so that removing an entry doesn't shift those still to come.
    for (int i = eventList.Count(); i-- > 0;) {
        Shared<RoomEventUpdateBase> event = eventList[i];
        if (event->Update())
            continue;
        // A gathering that found nobody returns false, so no rest follows and the next frame may
        // draw again.
        doRest = event->After();
        eventList.Remove(event);
    }
    if (doRest && eventList.IsEmpty())
        execCoolTime();
}

void RoomEventManager::execCoolTime()
{
    if (eventData)
        coolTime = eventData->CoolTime();
}

void RoomEventManager::ForceExit()
{
    Finish();
    execCoolTime();
}

void RoomEventManager::Finish()
{
    while (!eventList.IsEmpty()) {
        Shared<RoomEventUpdateBase> event = eventList.Last();
        // Removed before After, so whatever After sets off no longer finds the event in the list.
        eventList.Remove(event);
        event->After();
    }
}

void RoomEventManager::ForceExitChara(int unitId)
{
    for (int i = eventList.Count(); i-- > 0;) {
        Shared<RoomEventUpdateBase> event = eventList[i];
        if (!event->IsUseUnitId(unitId))
            continue;
        eventList.Remove(event);
        event->After();
    }
    // This also holds when nothing was ended here, so a tap in a quiet room starts the rest anew
    // before the talk is added.
    if (eventList.IsEmpty())
        execCoolTime();
}

void RoomEventManager::CreateCharaTouchEvent(Ref<RoomCharacter> character)
{
    auto talk = eventData ? eventData->GetEventData<RoomEventDataCharaTalk>(eRoomEvent::TALK) : nullptr;
    if (character && talk)
        createEvent(talk->execEvent(character, RoomObjectBase::eAIEvent::Touch));
}

Shared<RoomEventDataCharaSyncItemAnime> RoomEventManager::SyncEvents() const
{
    return eventData ? eventData->GetEventData<RoomEventDataCharaSyncItemAnime>(eRoomEvent::SYNC_ITEM_ANIME) : nullptr;
}

void RoomEventManager::LoadSyncAnimeData(int syncAnimeId)
{
    if (auto sync = SyncEvents(); sync && syncAnimeId >= 0)
        sync->LoadSyncAnimeData(syncAnimeId);
}

Ref<const RoomItemSyncAnimeData> RoomEventManager::GetSyncAnimeData(int syncAnimeId) const
{
    auto sync = SyncEvents();
    return sync ? sync->GetSyncAnimeData(syncAnimeId) : nullptr;
}
