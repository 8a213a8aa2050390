// Somebody speaks, by himself or because he was tapped. The character does it; the event only waits, and keeps who spoke
// last from being chosen again at once.
#pragma once

#include "engine/base/List.h"
#include "modes/room/event/RoomEvent.h"
#include "modes/room/item/RoomObjectBase.h"

class RoomCharacter;

class RoomEventDataCharaTalk final : public RoomEventDataBase {
public:
    bool IsEnableExec() override;
    Shared<RoomEventUpdateBase> CreateEvent() override;
    Shared<RoomEventUpdateBase> execEvent(Ref<RoomCharacter> chara, RoomObjectBase::eAIEvent eventType);   // or null

private:
    friend class RoomEventUpdateCharaTalk;
    static constexpr float OLD_TALKEVENT_CANT_TIME = 8;   // seconds after he has spoken
    void OnFinish(int unitId);

    int oldTalkEventUnitId = -1;
    double freeAgain = 0;   // when he may speak again; for ever while he does
    List<Ref<RoomCharacter>> enableTalkEventCharaList;
    List<int> execCharaList;   // units that speak now
};

class RoomEventUpdateCharaTalk final : public RoomEventUpdateBase {
public:
    RoomEventUpdateCharaTalk(Ref<RoomEventDataCharaTalk> data, Ref<RoomCharacter> charaIns,
                             RoomObjectBase::eAIEvent eventType);

    void Init() override;
    bool Update() override;
    bool After() override;
    bool IsUseUnitId(int otherUnitId) const override { return otherUnitId == unitId; }

private:
    Ref<RoomEventDataCharaTalk> data;
    Ref<RoomCharacter> charaIns;
    int unitId;
    RoomObjectBase::eAIEvent eventType;
};
