// The records in which the server tells of money, stamina and single goods.
#pragma once

#include "engine/base/Fields.h"

struct UserGold {
    void Fields(FieldList& list);

    int GoldIdPay = -1;   // -1: not told
    int GoldIdFree = -1;
};

struct UserJewel {
    void Fields(FieldList& list);

    int Jewel = 0;   // paid
    int FreeJewel = 0;
};

struct UserStaminaInfo {
    void Fields(FieldList& list);

    int UserStamina = 0;
    int64_t StaminaFullRecoveryTime = 0;
};

// Stamina for jewels
struct RecoverStamina {
    void Fields(FieldList& list);

    int Count = 0;       // how often a player may buy it
    int ExecCount = 0;   // how often he has
    int Recovery = 0;    // what he gets for it each time
    int Cost = 0;
};

// How much a player can hold
struct LimitSetting {
    void Fields(FieldList& list);

    int LimitEquipmentNum = 0;   // of each
    int LimitGold = 0;
    int LimitJewel = 0;          // paid
    int LimitFreeJewel = 0;
};

struct UserItemParameter {
    void Fields(FieldList& list);

    int ItemId = 0;
    int ItemCount = 0;
};

struct UserEquipParameter {
    void Fields(FieldList& list);

    int equipId = 0;
    int equipCount = 0;
};

struct UserEquipParameterIdCount {
    void Fields(FieldList& list);

    int id = 0;
    int count = 0;
};
