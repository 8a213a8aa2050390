/*
 * Gives the boss its remaining life before the fight and reports afterwards what it has lost.
 * FinishBattle builds one report, QueueFinish adds it to the requests as a real fight or a
 * rehearsal, and GoOn then leads to the result or back to the bosses. ClanBattleTempData carries
 * the lap, the boss and the rehearsal flag in, and the damage and the server's answer out to
 * DialogBossResult.
 */
#include "modes/clan_battle/battle/ClanBattleProcessor.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "data/BattleStage.h"
#include "data/ClanRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleBossGroup.h"
#include "data/master/clan_battle/MasterClanBattleMapData.h"
#include "modes/battle/BattleReport.h"
#include "modes/clan_battle/ClanBattleMap.h"
#include "modes/clan_battle/ClanBattleRequests.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "network/ApiManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/UnitDamageInfo.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"

ClanBattleProcessor::ClanBattleProcessor(BattleManager& battle)
    : BaseBattleProcessor(battle), store(ClanBattleTempData::CreateInstance())
{
    // CreateReport reads the damage lists in TempData at the end, so nothing of an earlier fight
    // may be left in them.
    BattleReport::ForgetDamages();
}

// Whoever rehearses against a fallen boss meets it unharmed.
int64_t ClanBattleProcessor::LifeAtStart(const UnitCtrl& boss) const
{
    // With 0 life left of 6000000, a rehearsal starts at 6000000, while a real fight keeps the 0.
    // CreateReport calls this again after the fight, so it must depend only on values that the
    // fight leaves alone.
    int life = battleManager.Stage->CurrentClanBattleBossInfo->CurrentHp;
    return life == 0 && store->IsRehearsal ? boss.MaxHp : life;
}

void ClanBattleProcessor::SetupHpAndEnergy()
{
    for (const Ref<UnitCtrl>& boss : battleManager.EnemyList)
        boss->SetCurrentHp(LifeAtStart(*boss));
}

Shared<UnitDamageInfo> ClanBattleProcessor::CreateDamageData(const UnitCtrl& unit) const
{
    return BattleReport::CreateDamageData(unit, store->SupportUnitId, store->SupportOwnerId);
}

ClanBattleRehearsalFinishPostParam ClanBattleProcessor::CreateReport() const
{
    auto temp = TempData::Instance();
    int64_t before = 0, left = 0;
    // Summoned units and phantoms are left out, or their life would count as the boss's. A boss
    // that starts at 5000000 and ends at 4200000 gives a total damage of 800000.
    for (const Ref<UnitCtrl>& boss : battleManager.EnemyList)
        if (!boss->IsSummonOrPhantom()) {
            before += LifeAtStart(*boss);
            left += boss->Hp;
        }
    List<UnitHpInfo> party = BattleReport::CreateUnitHpInfoList(battleManager, 0);
    // Entries without a viewer belong to no player and don't go into the report.
    party.RemoveAll([](const UnitHpInfo& unit) { return unit.viewerId == 0; });
    // Two numbers look alike here: totalDamage is the life that the boss has lost, while
    // bossDamage is taken from the first entry of the enemies' damage list, or is 0 when that is
    // empty.
    return {.clanId = UserData::Instance()->UserClan->ClanId,
            .clanBattleId = store->BattleId,
            .lapNum = store->BattleLapNum,
            .orderNum = store->BossOrderNum,
            .userUnit = {temp->UnitDamageInfoList, party},
            .bossHp = static_cast<int>(left),
            .bossDamage = temp->EnemyDamageInfoList.IsEmpty() ? 0 : temp->EnemyDamageInfoList[0]->damage,
            .remainTime = battleManager.GetMiliLimitTime(),
            .totalDamage = static_cast<int>(before - left),
            .battleLogId = battleManager.Stage->BattleLogId};
}

void ClanBattleProcessor::FinishBattle()
{
    auto report = CreateReport();
    store->ClanBattleBossRealDamage = report.totalDamage;
    // A rehearsal gets no answer, so one left from an earlier fight would be taken for its own by
    // GoOn and by the result dialog.
    store->BattleFinishReceiveParam = nullptr;
    // The report is captured by value, because the local one ends with this method.
    BattleReport::ResultApiSendExec(battleManager, Bind(this, [this, report] { QueueFinish(report); }),
                                    Bind(this, [this] { GoOn(); }));
}

void ClanBattleProcessor::QueueFinish(const ClanBattleRehearsalFinishPostParam& report) const
{
    auto requests = ApiManager::Instance();
    if (store->IsRehearsal)
        return requests->AddClanBattleRehearsalFinishPostParam(report);
    // A real fight sends the same report as a rehearsal, with the auto flag added. Only this
    // branch ever fills BattleFinishReceiveParam.
    requests->AddClanBattleFinishPostParam({report, battleManager.OnlyAutoClearFlag},
                                           Bind(this, [this](const ClanBattleFinishReceiveParam& answer) {
                                               store->BattleFinishReceiveParam =
                                                   MakeShared<ClanBattleFinishReceiveParam>(answer);
                                           }));
}

// Somebody else may have defeated the boss meanwhile. Then there is no result.
void ClanBattleProcessor::GoOn() const
{
    // A rehearsal has no answer and so passes here too; only a Dead of 1 leads to the dialog
    // below.
    if (!store->BattleFinishReceiveParam || store->BattleFinishReceiveParam->Dead != 1)
        return battleManager.CallbackRequestFinishBattle();
    // Bound to the ViewManager and holding its own share of the store, so the button doesn't
    // depend on this processor still being there.
    DialogManager::Instance()->OpenSubmit(DialogSubmit::eType::CLAN_BATTLE_INVALID_FINISHED,
                                          Bind(ViewManager::Instance(), [store = store] {
                                              store->ResetData();
                                              ViewManager::Instance()->ChangeView(eViewId::CLAN_BATTLE_TOP);
                                          }));
}

BaseBattleProcessor::ResultMotions ClanBattleProcessor::GetResultAnimeId(const UnitCtrl&) const
{
    return {UnitCtrl::Motion::ATTACK, UnitCtrl::Motion::IDLE};
}

int ClanBattleProcessor::GetResultBossPositionY() const
{
    // The lap decides the map, the map names the boss group, and the order number picks the boss
    // in it. If either row is missing, the height is 0.
    auto map = ClanBattleUtil::GetMapData(store->BattleId, store->BattleLapNum);
    auto boss = map ? MasterDataManager::Instance()->masterClanBattleBossGroup->Get(map->clan_battle_boss_group_id,
                                                                                    store->BossOrderNum)
                    : nullptr;
    return boss ? boss->result_boss_position_y : 0;
}
