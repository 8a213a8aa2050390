#include "modes/battle/BattleReport.h"

#include "battle/BaseBattleProcessor.h"
#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "network/ApiManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "sound/SoundManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"

List<UnitHpInfo> BattleReport::CreateUnitHpInfoList(const BattleManager& battle, int enemyViewerId)
{
    List<UnitHpInfo> units;
    int viewerId = UserData::Instance()->UserInfo->ViewerId;
    for (const List<Ref<UnitCtrl>>* side : {&battle.UnitList, &battle.EnemyList})
        for (const Ref<UnitCtrl>& unit : *side)
            if (!unit->IsSummonOrPhantom())
                units.Add({unit->IsOther ? enemyViewerId : viewerId, unit->UnitId,
                           static_cast<int>(std::min<int64_t>(unit->Hp, std::numeric_limits<int>::max()))});
    return units;
}

eViewId BattleReport::ReturnView()
{
    auto rematch = static_cast<eViewId>(TempData::Instance()->ReturnViewOnRematch);
    return rematch != eViewId::NONE ? rematch : ViewManager::Instance()->BeforeViewId();
}

static void LeaveBattle()
{
    LoadingManager::Instance()->DisableTips();
    ViewManager::Instance()->ChangeViewReturnId(BattleReport::ReturnView());
}

// A batch that is under way would take the requests along and tell nobody here of it.
static Routine SendWhenFree(Action<> queueRequests, Action<> onAnswered)
{
    auto requests = ApiManager::Instance();
    while (requests->TaskCount() > 0)
        co_await NextFrame();
    queueRequests();
    if (requests->TaskCount() > 0)
        requests->Exec(onAnswered, [](int) { LeaveBattle(); });
    else
        onAnswered();
}

void BattleReport::ResultApiSendExec(Action<> queueRequests, Action<> onAnswered)
{
    ApiManager::Instance()->StartRoutine(SendWhenFree(queueRequests, onAnswered));
}

void BattleReport::RetireBattle(BattleManager& battle)
{
    battle.GamePause(true);
    battle.battleTimeScale.StopSlowEffect();
    battle.battleTimeScale.SetSpeedupFlag(false);
    SoundManager::Instance()->DisableSoundListener();
    battle.BattleResult = eBattleResult::RETIRE;
    ResultApiSendExec(Bind(&battle.Processor(), &BaseBattleProcessor::BattleRetire), &LeaveBattle);
}
