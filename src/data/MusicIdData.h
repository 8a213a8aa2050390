// The music that the player has chosen for a place, and what he can choose from.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(eBGMKey, INVALID_VALUE = -1, HOME = 200, ROOM_1F = 210, ROOM_2F, ROOM_3F)

struct MusicIdData {
    void Fields(FieldList& list);

    eBGMKey bgmKey = eBGMKey::INVALID_VALUE;
    int musicId = 0;
};

// A piece of music that he has bought, or been given
struct MusicPurchasedData {
    void Fields(FieldList& list);

    int MusicId = 0;
    int64_t PurchasedTime = 0;
};
