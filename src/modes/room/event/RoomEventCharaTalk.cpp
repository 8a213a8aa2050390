/*
 * Chooses who speaks and turns it into an event that lasts as long as the character keeps its AI
 * event. The manager asks IsEnableExec first, because it fills the list from which CreateEvent
 * draws; a tap goes straight to execEvent. Init hands the event to the character, Update watches
 * it, and After reports to OnFinish, which frees the unit and starts the pause before it may be
 * drawn again.
 */
#include "modes/room/event/RoomEventCharaTalk.h"

#include "core/util/Random.h"
#include "engine/scene/World.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/event/RoomEventManager.h"
#include "modes/room/event/RoomStateCharaGather.h"

#include <limits>

using Does = RoomObjectBase::eState;
using Event = RoomObjectBase::eAIEvent;

bool RoomEventDataCharaTalk::IsEnableExec()
{
    // While somebody speaks freeAgain is the largest double, so he stays out of the draw; if he
    // ends at 100 he can be drawn again from 108.
    if (World::Current().Time() >= freeAgain)
        oldTalkEventUnitId = -1;
    enableTalkEventCharaList.Clear();
    RoomCharacterManager::Instance()->ForEachAllAsc([this](RoomCharacter& chara) {
        if (chara.UnitId() != oldTalkEventUnitId && chara.IsEntryEvent())
            enableTalkEventCharaList.Add(&chara);
    });
    return !enableTalkEventCharaList.IsEmpty();
}

Shared<RoomEventUpdateBase> RoomEventDataCharaTalk::CreateEvent()
{
    int drawn = Random::Global().Int(0, enableTalkEventCharaList.Count());
    return execEvent(enableTalkEventCharaList[drawn], Event::Voice);
}

// On his way to others he can still be called back, but not when they have come together.
static bool IsBusy(const RoomCharacter& chara)
{
    auto state = chara.State();
    for (const RoomGathering* kind : {&CHAT_GATHERING, &ITEM_GATHERING})
        if (kind->Contains(state) && state != kind->Move)
            return true;
    return state == Does::Voice || state == Does::Touch || chara.IsNowEvent(Event::Voice) || chara.IsNowEvent(Event::Touch) ||
           chara.IsNowEvent(Event::EscapeItem);
}

Shared<RoomEventUpdateBase> RoomEventDataCharaTalk::execEvent(Ref<RoomCharacter> chara, Event eventType)
{
    int unitId = chara->UnitId();
    if (IsBusy(*chara))
        return nullptr;
    // Events of this unit end first: After of a talk calls OnFinish, which takes the unit out of
    // execCharaList and sets freeAgain, so both must be written after this.
    RoomEventManager::Instance()->ForceExitChara(unitId);
    if (!execCharaList.AddIfNoContains(unitId))
        return nullptr;
    oldTalkEventUnitId = unitId;
    freeAgain = std::numeric_limits<double>::max();
    return MakeShared<RoomEventUpdateCharaTalk>(this, chara, eventType);
}

void RoomEventDataCharaTalk::OnFinish(int unitId)
{
    execCharaList.Remove(unitId);
    freeAgain = World::Current().Time() + OLD_TALKEVENT_CANT_TIME;
}

RoomEventUpdateCharaTalk::RoomEventUpdateCharaTalk(Ref<RoomEventDataCharaTalk> data, Ref<RoomCharacter> charaIns,
                                                   Event eventType)
    : data(data), charaIns(charaIns), unitId(charaIns->UnitId()), eventType(eventType)
{
}

void RoomEventUpdateCharaTalk::Init() { charaIns->SetAIEvent(eventType); }

bool RoomEventUpdateCharaTalk::Update() { return charaIns && charaIns->IsNowEvent(eventType); }

bool RoomEventUpdateCharaTalk::After()
{
    // If he has already gone on to another state, he is left in it.
    if (charaIns && (charaIns->State() == Does::Voice || charaIns->State() == Does::Touch))
        charaIns->ForceWaitAI(true);
    if (data)
        data->OnFinish(unitId);
    return true;
}
