/*
 * Fills the damage records that the report reads, and takes each result to the server along one
 * path. ResultApiSendExec waits until no request is under way, lets the caller queue its own,
 * sends them as one batch and, once they are answered, sends the battle's log. RetireBattle goes
 * the same way and ends in LeaveBattle, whether the server accepts or refuses.
 */
#include "modes/battle/BattleReport.h"

#include "battle/BaseBattleProcessor.h"
#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "data/QuestDefine.h"
#include "data/UnitParameter.h"
#include "modes/battle/BattleLogRequests.h"
#include "network/ApiManager.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/UnitDamageInfo.h"
#include "sound/SoundManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"

void BattleReport::ForgetDamages()
{
    auto temp = TempData::Instance();
    temp->UnitDamageInfoList.Clear();
    temp->EnemyDamageInfoList.Clear();
    temp->EnemyColorIdList.Clear();
}

Shared<UnitDamageInfo> BattleReport::CreateDamageData(const UnitCtrl& unit)
{
    // Units of the other side are booked under viewer ID 0, the player's own under his ID.
    int viewerId = unit.IsOther ? 0 : UserData::Instance()->UserInfo->ViewerId;
    auto record = TempData::Instance()->CreateDamageData(unit.UnitId, viewerId, unit.Rarity, unit.IsOther,
                                                         unit.UnitParameter->EnemyColor);
    record->skinData = unit.UnitParameter->UniqueData->SkinData;
    return record;
}

Shared<UnitDamageInfo> BattleReport::CreateDamageData(const UnitCtrl& unit, int lentUnitId, int lentOwnerId)
{
    auto record = CreateDamageData(unit);
    // The other side may field a unit with the same ID as the lent one, so the side is checked
    // too; otherwise the opponent's damage would count for the lender.
    if (!unit.IsOther && unit.UnitId == lentUnitId)
        record->viewerId = lentOwnerId;
    return record;
}

List<UnitHpInfo> BattleReport::CreateUnitHpInfoList(const BattleManager& battle, int enemyViewerId)
{
    List<UnitHpInfo> units;
    int viewerId = UserData::Instance()->UserInfo->ViewerId;
    // The record holds an int. HP above 2147483647, as a boss may have, is capped there instead of
    // wrapping to a wrong or negative number.
    for (const List<Ref<UnitCtrl>>* side : {&battle.UnitList, &battle.EnemyList})
        for (const Ref<UnitCtrl>& unit : *side)
            if (!unit->IsSummonOrPhantom())
                units.Add({unit->IsOther ? enemyViewerId : viewerId, unit->UnitId,
                           static_cast<int>(std::min<int64_t>(unit->Hp, std::numeric_limits<int>::max()))});
    return units;
}

eViewId BattleReport::ReturnView()
{
    // NONE means that no rematch has left a view behind, so the one before the current view is
    // taken.
    auto rematch = static_cast<eViewId>(TempData::Instance()->ReturnViewOnRematch);
    return rematch != eViewId::NONE ? rematch : ViewManager::Instance()->BeforeViewId();
}

int BattleReport::FrameRateOf(const BattleManager& battle)
{
    // A processor that answers 0 leaves the rate to the player's saved setting.
    int rate = battle.Processor().GetFrameRate();
    return rate ? rate : SaveDataManager::Instance()->BattleFrameRate();
}

int BattleReport::GetLatestClearStarNum(const BattleManager& battle)
{
    // Empty places are skipped. At most two stars are lost, so four fallen units cost as much as
    // two.
    int fallen = 0;
    for (const Ref<UnitCtrl>& unit : battle.UnitCtrls)
        fallen += unit && unit->IsDead;
    return QuestDefine::CLEAR_STAR_MAX - std::min(2, fallen);
}

// After a battle that was fought again that is where the first one began.
void BattleReport::LeaveBattle()
{
    LoadingManager::Instance()->DisableTips();
    ViewManager::Instance()->ChangeViewReturnId(BattleReport::ReturnView());
}

// After the result, and by itself: whatever becomes of it, the result holds.
static void SendLog(const BattleManager& battle, Action<> onSent)
{
    auto requests = ApiManager::Instance();
    // Without a recording there is nothing to send, but the callback still has to run, or the
    // caller would wait forever.
    if (!battle.recorder.IsRecording())
        return onSent();
    requests->AddSendBattleLogCsvPostParam({.battleLogId = battle.Stage->BattleLogId,
                                            .frameRate = BattleReport::FrameRateOf(battle),
                                            .battleLog = battle.recorder.ToCsv(),
                                            .systemId = battle.Processor().GetSystemId()});
    requests->Exec(onSent, Bind(requests, [onSent](int) { onSent(); }));
}

// A batch that is under way would take the requests along and tell nobody here of it.
static Routine SendWhenFree(Ref<BattleManager> battle, Action<> queueRequests, Action<> onAnswered,
                            Action<int> onRefused)
{
    auto requests = ApiManager::Instance();
    while (requests->TaskCount() > 0)
        co_await NextFrame();
    // The battle may have gone during the wait; then nothing is queued and neither callback runs.
    if (!battle)
        co_return;
    // The log waits for the answer to the result. If the result is refused, onRefused runs instead
    // and no log is sent.
    Action<> sendLog = Bind(battle, [battle = battle.Get(), onAnswered] { SendLog(*battle, onAnswered); });
    queueRequests();
    // The caller may have queued nothing. Then there is no batch whose answer could start the log,
    // so this is done directly.
    if (requests->TaskCount() > 0)
        requests->Exec(sendLog, onRefused);
    else
        sendLog();
}

void BattleReport::ResultApiSendExec(BattleManager& battle, Action<> queueRequests, Action<> onAnswered,
                                     Action<int> onRefused)
{
    // The routine belongs to the ApiManager and not to the battle, which is why it holds a Ref and
    // tests it after waiting.
    ApiManager::Instance()->StartRoutine(SendWhenFree(&battle, queueRequests, onAnswered, onRefused));
}

void BattleReport::RetireBattle(BattleManager& battle)
{
    battle.battleLog.AppendWaveEnd();
    battle.GamePause(true);
    battle.battleTimeScale.StopSlowEffect();
    battle.battleTimeScale.SetSpeedupFlag(false);
    SoundManager::Instance()->DisableSoundListener();
    // Set before the send, because with no request under way nothing holds the routine back from
    // calling BattleRetire.
    battle.BattleResult = eBattleResult::RETIRE;
    ResultApiSendExec(battle, Bind(&battle.Processor(), &BaseBattleProcessor::BattleRetire), &LeaveBattle);
}
