// The anniversary's race: the player tells the server whom he lets run, and gets the prizes.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/InventoryInfo.h"

struct AnniversaryLoginBonusCharaSelectDataPostParam {
    void Fields(FieldList& list);

    int fortuneId;
    int unitId;
};
struct AnniversaryLoginBonusCharaSelectDataReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<InventoryInfo> RewardList;
};
