/*
 * Runs the raid's fight on a boss whose life is shared through SekaiTempData, and reports what was
 * done to it. The life is read once at the start; SetupHpAndEnergy puts it on the field, and at
 * the end CountDamages writes the damage back to the store. QueueFinish then sends those numbers,
 * and the result dialog reads them from the same store.
 */
#include "modes/sekai/battle/SekaiBattleProcessor.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "data/SekaiTempData.h"
#include "data/master/MasterDataManager.h"
#include "data/master/sekai/MasterSekaiBossMode.h"
#include "data/master/sekai/MasterSekaiTopData.h"
#include "modes/battle/BattleReport.h"
#include "modes/sekai/SekaiRequests.h"
#include "network/ApiManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/UnitDamageInfo.h"

// lifeAtStart is read through store, so store must stay declared before it in the class. Damages
// of an earlier battle are dropped here.
SekaiBattleProcessor::SekaiBattleProcessor(BattleManager& battle)
    : BaseBattleProcessor(battle), store(SekaiTempData::CreateInstance()), lifeAtStart(store->CurrentBossHp)
{
    BattleReport::ForgetDamages();
}

// A boss with life left starts with just that. One that has fallen gets 1 life and IsTough, and as
// its life can't measure the damage then, the hits are added up instead. Each is cut to a whole
// number: 99.7 counts as 99.
void SekaiBattleProcessor::SetupHpAndEnergy()
{
    for (const Ref<UnitCtrl>& boss : battleManager.EnemyList) {
        boss->SetCurrentHp(std::max<int64_t>(1, lifeAtStart));
        if (lifeAtStart > 0)
            continue;
        boss->IsTough = true;
        boss->OnDamage += Bind(this, [this](bool, float damage, bool) { hits += static_cast<int64_t>(damage); });
    }
}

Shared<UnitDamageInfo> SekaiBattleProcessor::CreateDamageData(const UnitCtrl& unit) const
{
    return BattleReport::CreateDamageData(unit, store->SupportUnitId, store->SupportOwnerId);
}

// From 5000000 at the start to 4200000 now makes a BossDamage of 800000; a boss with more life
// than at the start gives 0, not a negative number. Other enemies are measured from their MaxHp
// and go into TotalDamage alone.
void SekaiBattleProcessor::CountDamages() const
{
    Ref<UnitCtrl> boss = battleManager.GetBossUnit();
    store->BossDamage = lifeAtStart > 0 ? std::max<int64_t>(0, lifeAtStart - boss->Hp) : hits;
    store->TotalDamage = store->BossDamage;
    for (const Ref<UnitCtrl>& enemy : battleManager.EnemyList)
        if (enemy != boss)
            store->TotalDamage += enemy->MaxHp - enemy->Hp;
}

void SekaiBattleProcessor::FinishBattle()
{
    // Must come before the request is made, as QueueFinish reads both sums from the store.
    CountDamages();
    BattleReport::ResultApiSendExec(battleManager, Bind(this, &SekaiBattleProcessor::QueueFinish),
                                    Bind(&battleManager, &BattleManager::CallbackRequestFinishBattle));
}

void SekaiBattleProcessor::QueueFinish() const
{
    auto temp = TempData::Instance();
    List<UnitHpInfo> party = BattleReport::CreateUnitHpInfoList(battleManager);
    party.RemoveAll([](const UnitHpInfo& unit) { return unit.viewerId == 0; });
    // Mind the names: totalDamage takes the damage to the boss alone, while score takes that to
    // all enemies. For a boss that had fallen before, bossHp is 0, though the one on the field was
    // given 1.
    ApiManager::Instance()->AddSekaiFinishPostParam(
        {.sekaiId = store->CurrentSekaiTopData->sekai_id,
         .userUnit = {temp->UnitDamageInfoList, party},
         .bossHp = lifeAtStart > 0 ? battleManager.GetBossUnit()->Hp : 0,
         .bossDamage = temp->EnemyDamageInfoList.IsEmpty() ? 0 : temp->EnemyDamageInfoList[0]->damage,
         .remainTime = battleManager.GetMiliLimitTime(),
         .totalDamage = store->BossDamage,
         .score = store->TotalDamage,
         .battleLogId = battleManager.Stage->BattleLogId});
}

void SekaiBattleProcessor::BattleRetire()
{
    ApiManager::Instance()->AddSekaiRetirePostParam(
        {UserData::Instance()->UserClan->ClanId, store->CurrentSekaiTopData->sekai_id});
}

BaseBattleProcessor::ResultMotions SekaiBattleProcessor::GetResultAnimeId(const UnitCtrl&) const
{
    return {UnitCtrl::Motion::ATTACK, UnitCtrl::Motion::IDLE};
}

int SekaiBattleProcessor::GetResultBossPositionY() const
{
    // A mode that isn't in the master data leaves the boss at height 0.
    auto mode = MasterDataManager::Instance()->masterSekaiBossMode->Get(store->CurrentSekaiTopData->sekai_boss_mode_id);
    return mode ? mode->result_boss_position_y : 0;
}
