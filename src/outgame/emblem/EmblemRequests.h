// Asks the server which emblems the player has earned, and wears one of them.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/UserRecords.h"

struct EmblemTopPostParam {};
struct EmblemTopReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<UserEmblem> UserEmblemList;
};

struct EmblemChangePostParam {
    void Fields(FieldList& list);

    int emblemId;
};
struct EmblemChangeReceiveParam : BaseReceiveParam {};
