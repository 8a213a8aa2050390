/*
 * Lists the fields of the clan battle's messages and carries the server's answers into the stores
 * of the player, the clan and the battle. Most of the Apply methods meet in ClanBattleUsedUnit,
 * the list of characters who have fought. Answers with used units add to it, the start of a real
 * fight adds the party, and its finish takes the party out again if it may go once more. A
 * rehearsal leaves the list alone.
 */
#include "modes/clan_battle/ClanBattleRequests.h"

#include "data/BattleStage.h"
#include "data/ClanTempData.h"
#include "data/CurrencyRecords.h"
#include "data/UnitDefine.h"
#include "data/ePartyType.h"
#include "modes/clan_battle/ClanBattleSupport.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "network/Api.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"
#include "rules/UnitDamageInfo.h"
#include "rules/UnitSkin.h"

// FIELDS_ON names the parent first: a real start sends all that a rehearsal's start does, and
// remaining_count besides.
FIELDS(ClanBattleTopPostParam, clanId, isFirst, currentClanBattleCoin)
FIELDS_ON(ClanBattleTopInfo, ClanBattleTopReceiveParam, Optional(UsedUnit), Optional(HpResetCount))
FIELDS(ClanBattleBossPostParam, clanId, clanBattleId, lapNum, orderNum)
FIELDS(ClanBattleBossInfoReceiveParam, DamageHistory, CurrentHp)
FIELDS(ClanBattleReloadDetailInfoReceiveParam, FighterNum, CurrentHp)
FIELDS(ClanBattleUpdateDeckPostParam, unitId1, unitId2, unitId3, unitId4, unitId5)
FIELDS(ClanBattleResetHpPostParam, hpResetCount, currentCurrencyNum)
FIELDS(ClanBattleResetHpReceiveParam, UserJewel, Optional(UsedUnit))
FIELDS(ClanBattleRehearsalStartPostParam, clanId, clanBattleId, period, lapNum, orderNum, ownerViewerId, supportUnitId)
FIELDS(ClanBattleRehearsalStartReceiveParam, LimitTime, EnemyData, BattleLogId, Optional(SkinDataForRequest), Seed)
FIELDS_ON(ClanBattleRehearsalStartPostParam, ClanBattleStartPostParam, remainingCount)
FIELDS_ON(ClanBattleRehearsalStartReceiveParam, ClanBattleStartReceiveParam, CurrentHp, Optional(UserGold))
FIELDS(ClanBattleFinishUnit, unitDamageList, unitHpList)
FIELDS(ClanBattleRehearsalFinishPostParam, clanId, clanBattleId, lapNum, orderNum, userUnit, bossHp, bossDamage,
       remainTime, totalDamage, battleLogId)
FIELDS_ON(ClanBattleRehearsalFinishPostParam, ClanBattleFinishPostParam, isAuto)
FIELDS(ClanBattleFinishReceiveParam, AcquiredGold, UserGold, DamageResult, Optional(Dead), Optional(CarryOverTime),
       Optional(IsOverKill))

DEFINE_API(ClanBattleTop)
DEFINE_API(ClanBattleBossInfo)
DEFINE_API(ClanBattleReloadDetailInfo)
DEFINE_API(ClanBattleUpdateDeck)
DEFINE_API(ClanBattleResetHp)
DEFINE_API(ClanBattleRehearsalStart)
DEFINE_API(ClanBattleStart)
DEFINE_API(ClanBattleRehearsalFinish)
DEFINE_API(ClanBattleFinish)

// Of places in a party: some are empty, and borrowed characters are never used up.
static bool IsOwnUnit(int unitId) { return unitId != 0 && unitId != UnitDefine::DISPATCH_UNIT_ID; }

// An id that is in the list already isn't added again, so what the server reports may overlap with
// what the start of a fight has registered.
static void RegisterUsedUnits(const List<int>& unitIds)
{
    for (int unitId : unitIds)
        if (IsOwnUnit(unitId))
            ClanBattleTempData::CreateInstance()->ClanBattleUsedUnit.AddIfNoContains(unitId);
}

// This is the party as the player's data holds it when an answer arrives, not as it was sent. It
// has to be stored before a fight starts and stay the same until the finish, or the wrong
// characters are registered or freed.
static List<int> Party() { return UserData::Instance()->FindPartyUnitIdArray(ePartyType::CLAN_BATTLE); }

void ClanBattleTopReceiveParam::Apply()
{
    auto user = UserData::Instance();
    auto store = ClanBattleTempData::CreateInstance();
    // Only the ClanBattleTopInfo part is copied; UsedUnit and HpResetCount belong to the answer
    // and are handled below.
    store->ClanBattleTopInfo = *this;
    auto clan = ClanTempData::CreateInstance();
    clan->RemainingCount = RemainingCount;
    clan->ClanPoint = Point;

    // The exchange sets the flag and yields its old value, so only the first answer clears the
    // list. That has to come before the registration below, which would be lost otherwise.
    if (!std::exchange(user->IsClanBattleTopAccessed, true))
        store->ClanBattleUsedUnit.Clear();   // those of another day
    RegisterUsedUnits(UsedUnit);
    user->ClanBattleHpResetCount += HpResetCount;
    user->LastAcquireClanBattleId = ClanBattleId;
    user->LastAcquirePeriod = Period;

    // The rewards of all bosses go into one list, so that the inventory is updated in one call.
    List<InventoryInfo> rewards;
    for (const ::BossReward& boss : BossReward)
        for (const InventoryInfo& reward : boss.RewardInfo)
            rewards.Add(reward);
    user->UpdateCurrencyAndAddInventory(nullptr, {rewards});
    if (AddPresentCount > 0)
        user->PresentInfo->AddPresentCount(AddPresentCount);
    // Written without presents too, so that a true from an earlier answer doesn't stay.
    TempData::Instance()->IsSendPresent = AddPresentCount > 0;
}

void ClanBattleResetHpReceiveParam::Apply()
{
    UserData::Instance()->UpdateUserJewel(UserJewel);
    RegisterUsedUnits(UsedUnit);
}

void ClanBattleRehearsalStartReceiveParam::Apply()
{
    UnitUtility::UpdateSkinData(SkinDataForRequest);
    ClanBattleUtil::UpdateBeforeSupportUnitOwnerId();
    // The stage data must exist by the time the answer arrives.
    TempData::Instance()->BattleStageData->Seed = Seed;
}

void ClanBattleStartReceiveParam::Apply()
{
    UserData::Instance()->UpdateCurrencyAndAddInventory(UserGold, {});
    // This sets a real fight apart from a rehearsal: the party counts as used from the start on,
    // not from the finish.
    RegisterUsedUnits(Party());
    // This class has its own Apply, so the one for the skins, the support and the seed has to be
    // called by name.
    ClanBattleRehearsalStartReceiveParam::Apply();
}

void ClanBattleFinishReceiveParam::Apply()
{
    UserData::Instance()->UpdateCurrencyAndAddInventory(UserGold, {});
    auto store = ClanBattleTempData::CreateInstance();
    store->IsOverKill = IsOverKill > 0;
    store->IsShowCarryOverDialog = CarryOverTime > 0;
    // This undoes what the start registered. For a party of 100101, a borrowed character and three
    // empty places, only 100101 leaves the list, and characters from other fights stay.
    if (Dead == 1 || CarryOverTime > 0)
        for (int unitId : Party())
            store->ClanBattleUsedUnit.Remove(unitId);
}
