// What happens in the room beside everyday life: somebody speaks, several chat, or play with things together. Of each kind
// there is one RoomEventDataBase, which knows whether it can happen now and makes it; a RoomEventUpdateBase runs it.
#pragma once

#include "engine/base/Shared.h"

class RoomEventUpdateBase : public Object {
public:
    virtual void Init() = 0;
    virtual bool Update() = 0;   // every frame; false: it is over
    virtual bool After() = 0;    // whether everybody rests before the next event
    virtual bool IsUseUnitId(int unitId) const = 0;   // this unit takes part
};

class RoomEventDataBase : public Object {
public:
    virtual bool IsEnableExec() = 0;
    virtual Shared<RoomEventUpdateBase> CreateEvent() = 0;   // or null
};
