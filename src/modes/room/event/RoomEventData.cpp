/*
 * Turns the weighted list of the asset into one event object per kind and draws among them. Init
 * has to run before the first draw, since LotEventData and GetEventData read eventDic, not
 * paramList.
 */
#include "modes/room/event/RoomEventData.h"

#include "core/util/Random.h"
#include "modes/room/character/RoomCharacterAIData.h"
#include "modes/room/event/RoomEventCharaChat.h"
#include "modes/room/event/RoomEventCharaSyncItemAnime.h"
#include "modes/room/event/RoomEventCharaTalk.h"

FIELDS(RoomEventData, coolTimeMin, coolTimeMax, paramList)
FIELDS(RoomEventData::Param, eventType, randomWeight)

static Shared<RoomEventDataBase> MakeEventData(eRoomEvent eventType)
{
    switch (eventType) {
    case eRoomEvent::TALK: return MakeShared<RoomEventDataCharaTalk>();
    case eRoomEvent::CHAT: return MakeShared<RoomEventDataCharaChat>();
    case eRoomEvent::SYNC_ITEM_ANIME: return MakeShared<RoomEventDataCharaSyncItemAnime>();
    default: return nullptr;
    }
}

void RoomEventData::Init()
{
    eventDic.Clear();
    // A kind that MakeEventData doesn't know yields null and is left out, so its weight takes no
    // part in the draw.
    for (const Param& param : paramList)
        if (auto eventData = MakeEventData(param.eventType))
            eventDic.Add(param.eventType, {param.randomWeight, eventData});
}

Shared<RoomEventDataBase> RoomEventData::LotEventData() const
{
    List<int> weights;
    List<Shared<RoomEventDataBase>> kinds;
    for (const auto& [type, param] : eventDic) {
        weights.Add(param.RandomWeight);
        kinds.Add(param.EventData);
    }
    int drawn = RoomUtil::LotByWeight(weights);
    // Both lists were filled in the same pass, so the drawn index fits either; a negative one
    // means that nothing could be drawn.
    return drawn < 0 ? nullptr : kinds[drawn];
}

float RoomEventData::CoolTime() const { return Random::Global().Float(coolTimeMin, coolTimeMax); }
