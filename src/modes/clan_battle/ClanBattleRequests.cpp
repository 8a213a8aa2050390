#include "modes/clan_battle/ClanBattleRequests.h"

#include "data/ClanTempData.h"
#include "data/UnitDefine.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "network/Api.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"

FIELDS(ClanBattleTopPostParam, clanId, isFirst, currentClanBattleCoin)
FIELDS_ON(ClanBattleTopInfo, ClanBattleTopReceiveParam, Optional(UsedUnit), Optional(HpResetCount))

DEFINE_API(ClanBattleTop)

void ClanBattleTopReceiveParam::Apply()
{
    auto user = UserData::Instance();
    auto store = ClanBattleTempData::CreateInstance();
    store->ClanBattleTopInfo = *this;
    auto clan = ClanTempData::CreateInstance();
    clan->RemainingCount = RemainingCount;
    clan->ClanPoint = Point;

    if (!std::exchange(user->IsClanBattleTopAccessed, true))
        store->ClanBattleUsedUnit.Clear();   // those of another day
    for (int unitId : UsedUnit)
        if (unitId != 0 && unitId != UnitDefine::DISPATCH_UNIT_ID)
            store->ClanBattleUsedUnit.AddIfNoContains(unitId);
    user->ClanBattleHpResetCount += HpResetCount;
    user->LastAcquireClanBattleId = ClanBattleId;
    user->LastAcquirePeriod = Period;

    List<InventoryInfo> rewards;
    for (const ::BossReward& boss : BossReward)
        for (const InventoryInfo& reward : boss.RewardInfo)
            rewards.Add(reward);
    user->UpdateCurrencyAndAddInventory(nullptr, {rewards});
    if (AddPresentCount > 0)
        user->PresentInfo->AddPresentCount(AddPresentCount);
    TempData::Instance()->IsSendPresent = AddPresentCount > 0;
}
