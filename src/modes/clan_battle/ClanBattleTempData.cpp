/*
 * Resets the shared store in place and tells which kind of carry-over applies.
 */
#include "modes/clan_battle/ClanBattleTempData.h"

#include "modes/clan_battle/ClanBattleRequests.h"

Shared<ClanBattleTempData> ClanBattleTempData::Init()
{
    auto store = CreateInstance();
    store->ResetData();
    return store;
}

void ClanBattleTempData::ResetData()
{
    // Whatever isn't copied here falls back to its default, also a field added later.
    ClanBattleTempData fresh;
    fresh.ClanBattleUsedUnit = ClanBattleUsedUnit;
    fresh.IsRehearsal = IsRehearsal;
    fresh.RecentlyAttackMemberNum = RecentlyAttackMemberNum;
    *this = fresh;
}

ClanBattleDefine::eClanBattleCarryOverType ClanBattleTempData::GetCarryOverType() const
{
    using enum ClanBattleDefine::eClanBattleCarryOverType;
    // Without at least one second left, IsOverKill doesn't matter.
    return ClanBattleTopInfo.CarryOverTime < 1 ? NONE : IsOverKill ? CARRY_OVER_WITH_OVER_KILL : CARRY_OVER;
}
