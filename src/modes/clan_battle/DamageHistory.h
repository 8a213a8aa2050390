// What the players have done to a boss that many fight, one battle after the other.
#pragma once

#include "engine/base/Fields.h"

struct SkinData;
struct UnitDamageInfo;

struct DamageHistory {
    void Fields(FieldList& list);

    int ViewerId = 0;
    int EnemyId = 0;
    std::string Name;   // the player's
    int Damage = 0;
    int Kill = 0;       // 1: the boss fell
    int64_t CreateTime = 0;
    int HistoryId = 0;
};

// One unit of such a battle
struct HistoryReport {
    void Fields(FieldList& list);
    Shared<UnitDamageInfo> ToUnitDamageInfo() const;

    int ViewerId = 0;   // 0: an enemy
    int UnitId = 0;
    int UnitRarity = 0;
    int Damage = 0;
    Shared<::SkinData> SkinData;   // may be empty
};
