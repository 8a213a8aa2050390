// What is seen around the room, by the time of day; from a data asset.
#pragma once

#include "modes/room/data/RoomConstants.h"

class RoomItemBackgroundData final : public Object {
public:
    struct Data {
        void Fields(FieldList& list);

        int id = 0;   // of the picture
        bool isAnime = false;
    };
    void Fields(FieldList& list);

    int GetBgId(RoomDefine::eTimeZone timeZone) const { return idArray[static_cast<int>(timeZone)].id; }

    bool isHouse = false;   // with outer walls and a roof of its own instead of a picture
    List<Data> idArray = List<Data>(3);
};
