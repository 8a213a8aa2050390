// What the players have done to a boss that many fight, one battle after the other.
#pragma once

#include "engine/base/Fields.h"

struct EmblemData;
struct SkinData;
struct UnitDamageInfo;
struct UnitDataForView;

struct DamageHistory {
    void Fields(FieldList& list);

    int ViewerId = 0;
    int EnemyId = 0;
    std::string Name;   // the player's
    int64_t Damage = 0;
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

// What one member has done to one boss of one lap
struct DamageReport {
    void Fields(FieldList& list);

    int ViewerId = 0;
    std::string Name;
    Shared<UnitDataForView> FavoriteUnit;   // may be empty, like the emblem
    int Damage = 0;
    int Rank = 0;
    Shared<EmblemData> Emblem;
};

// A boss that the clan has defeated
struct BossHistory {
    void Fields(FieldList& list);

    int Id = 0;   // of the enemy
    int Difficulty = 0;
    int LapNum = 0, OrderNum = 0;
    int64_t ClearTime = 0;
};
