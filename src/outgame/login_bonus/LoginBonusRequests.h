// The anniversary's race: the player tells the server whom he lets run, and gets the prizes.
#pragma once

#include "data/InventoryInfo.h"
#include "network/BaseReceiveParam.h"

struct AnniversaryLoginBonusCharaSelectDataPostParam {
    void Fields(FieldList& list);

    int fortuneId;
    int unitId;
};
struct AnniversaryLoginBonusCharaSelectDataReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<InventoryInfo> RewardList;
};
