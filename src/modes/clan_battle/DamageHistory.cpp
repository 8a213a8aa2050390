/*
 * Lists the fields of the damage records and turns a unit's report into a UnitDamageInfo.
 */
#include "modes/clan_battle/DamageHistory.h"

#include "data/UnitData.h"
#include "data/UnitDataForView.h"
#include "data/UserRecords.h"
#include "rules/UnitDamageInfo.h"

FIELDS(DamageHistory, ViewerId, EnemyId, Name, Damage, Kill, CreateTime, HistoryId)
FIELDS(HistoryReport, ViewerId, UnitId, UnitRarity, Damage, Optional(SkinData))
FIELDS(DamageReport, ViewerId, Name, FavoriteUnit, Damage, Rank, Optional(Emblem))
FIELDS(BossHistory, Id, Difficulty, LapNum, OrderNum, ClearTime)

Shared<UnitDamageInfo> HistoryReport::ToUnitDamageInfo() const
{
    // Damage goes before rarity here, unlike in the struct; both are int, so a swap would still
    // compile.
    return MakeShared<UnitDamageInfo>(ViewerId, UnitId, Damage, UnitRarity, SkinData);
}
