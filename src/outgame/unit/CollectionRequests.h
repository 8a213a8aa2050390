// A character comes for her memories, and the player chooses how each of his looks.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/InventoryInfo.h"
#include "data/UnitRequests.h"

struct UnitData;

struct UnlockUnitPostParam {
    void Fields(FieldList& list);

    int unitId;
};
struct UnlockUnitReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::UnitData> UnitData;
    List<InventoryInfo> ItemData;   // what is left of all that it took, items and equipment
};

struct ChangeSkinPostParam {
    void Fields(FieldList& list);

    SkinDataForRequest skinDataForRequest;
};
struct ChangeSkinReceiveParam : BaseReceiveParam {};
