// Clearing up: what of the floor on the screen can go to the store at once.
#pragma once

#include "modes/room/data/RoomItemData.h"

struct RoomAllReceipt {
    bool IsRemoveFloor = true, IsRemoveWall = true;
    bool IsRemoveEffect = false;   // whatever has an effect, wherever it is

    List<Shared<RoomItemSetData>> AggregateRemovableItemList() const;
    bool Exec() const;   // as much as the store holds; true when the server must hear of it at once
};
