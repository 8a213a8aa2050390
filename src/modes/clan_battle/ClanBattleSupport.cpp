/*
 * Finds lent characters in the shared store and notes which one goes into the battle that begins.
 * The searches return the first unit that fits, or an empty pointer.
 */
#include "modes/clan_battle/ClanBattleSupport.h"

#include "data/UnitParameter.h"
#include "modes/clan_battle/ClanBattleTempData.h"

static ClanBattleTempData& Store() { return *ClanBattleTempData::CreateInstance(); }

static Shared<ClanBattleSupportUnit> Find(auto condition)
{
    for (const Shared<ClanBattleSupportUnit>& unit : Store().SupportUnitList)
        if (condition(*unit))
            return unit;
    return nullptr;
}

Shared<ClanBattleSupportUnit> ClanBattleUtil::GetSupportUnit(int unitId, int ownerId)
{
    return Find([unitId, ownerId](const ClanBattleSupportUnit& unit) {
        // Units without UnitData are passed over before their Id is read.
        return unit.UnitData && unit.UnitData->Id == unitId && unit.OwnerViewerId == ownerId;
    });
}

Shared<ClanBattleSupportUnit> ClanBattleUtil::GetCurrentSupportUnit()
{
    return Find([](const ClanBattleSupportUnit& unit) { return unit.CurrentSupportUnit == 1; });
}

bool ClanBattleUtil::IsUsedUnitClanBattle(int unitId) { return Store().ClanBattleUsedUnit.Contains(unitId); }

void ClanBattleUtil::UpdateBeforeSupportUnitOwnerId()
{
    // Cleared first, so that a unit that is no longer lent, or has no RemainingCount left, leaves
    // 0 and not the one from the battle before.
    Store().InitBeforeSupport();
    auto unit = GetSupportUnit(Store().SupportUnitId, Store().SupportOwnerId);
    if (!unit || unit->RemainingCount <= 0)
        return;
    Store().BeforeSupportUnitId = Store().SupportUnitId;
    Store().BeforeSupportOwnerId = Store().SupportOwnerId;
}
