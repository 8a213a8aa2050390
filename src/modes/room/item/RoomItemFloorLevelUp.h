// Furniture that can be raised to higher levels. Meanwhile a gauge floats above it.
#pragma once

#include "modes/room/item/RoomItemFloor.h"

class RoomUpdateItemLevelUp;

class RoomItemFloorLevelUp : public RoomItemFloor {
public:
    eType Type() const override { return eType::FloorLevelUp; }

    Ref<RoomItemIconBase> TouchedIcon(Vector2 place) const override;
    void UpdateConnect() override;

protected:
    void CreateObject() override;
    void SetObjectSortDepth(int depth) override;

private:
    RoomUpdateItemLevelUp* updateItemLevelUp = nullptr;   // null in other players' rooms
};
