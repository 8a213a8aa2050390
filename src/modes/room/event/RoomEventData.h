// How often which event happens in the room, and how long everybody rests in between: a data asset.
#pragma once

#include "engine/base/Dictionary.h"
#include "modes/room/data/RoomConstants.h"
#include "modes/room/event/RoomEvent.h"

class RoomEventData final : public Object {
public:
    struct Param {
        void Fields(FieldList& list);

        eRoomEvent eventType = eRoomEvent::NONE;
        int randomWeight = 0;
    };
    void Fields(FieldList& list);
    void Init();   // once it is loaded

    Shared<RoomEventDataBase> LotEventData() const;   // by the weights; null when nothing has any
    float CoolTime() const;                           // another one each time, in seconds
    template <class Data>
    Shared<Data> GetEventData(eRoomEvent eventType) const   // null when that kind never happens
    {
        const EventParam* param = eventDic.TryGet(eventType);
        return param ? param->EventData.template As<Data>() : nullptr;
    }

private:
    struct EventParam {
        int RandomWeight;
        Shared<RoomEventDataBase> EventData;
    };

    float coolTimeMin = 0, coolTimeMax = 0;
    List<Param> paramList;
    Dictionary<eRoomEvent, EventParam> eventDic;
};
