#include "modes/clan_battle/DamageHistory.h"

#include "data/UnitData.h"
#include "rules/UnitDamageInfo.h"

FIELDS(DamageHistory, ViewerId, EnemyId, Name, Damage, Kill, CreateTime, HistoryId)
FIELDS(HistoryReport, ViewerId, UnitId, UnitRarity, Damage, Optional(SkinData))

Shared<UnitDamageInfo> HistoryReport::ToUnitDamageInfo() const
{
    return MakeShared<UnitDamageInfo>(ViewerId, UnitId, Damage, UnitRarity, SkinData);
}
