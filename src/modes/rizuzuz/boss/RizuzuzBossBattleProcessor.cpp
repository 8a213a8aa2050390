/*
 * Sets the rules by which a story event's boss battle differs from the base one, from the boss's
 * starting life to the report of the damage. The selected boss and the server's answers are shared
 * through SelectedEvent(), which must be filled before these methods read it. At the end
 * FinishBattle stores the boss's life and hands over two callbacks: QueueFinish adds the report,
 * and GoOn carries on after the answer. The virtual methods for treasure, request and result let a
 * derived battle replace these and keep the same flow.
 */
#include "modes/rizuzuz/boss/RizuzuzBossBattleProcessor.h"

#include "battle/BattleManager.h"
#include "battle/eBattleTreasureBoxType.h"
#include "battle/unit/UnitCtrl.h"
#include "data/RizuzuzDefine.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/event/MasterEventBossTreasureBox.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "engine/animator/Animator.h"
#include "engine/scene/World.h"
#include "modes/battle/BattleReport.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/boss/EventSigns.h"
#include "modes/rizuzuz/boss/RizuzuzBossRequests.h"
#include "network/ApiManager.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "rules/UnitDamageInfo.h"
#include "ui/download/DownloadManager.h"
#include "ui/download/DownloadUtil.h"
#include "ui/screen/ViewBase.h"
#include "ui/screen/ViewManager.h"

using namespace RizuzuzUtility;

static int SelectedBossId() { return SelectedEvent().SelectedBossId; }

RizuzuzBossBattleProcessor::RizuzuzBossBattleProcessor(BattleManager& battle) : BaseBattleProcessor(battle)
{
    // Starts the damage records afresh, so that those of an earlier battle don't mix with this
    // one's.
    BattleReport::ForgetDamages();
}

void RizuzuzBossBattleProcessor::SetupHpAndEnergy()
{
    // TotalDamage measures from this same status value, so the two must agree. The status must
    // exist by now.
    battleManager.GetBossUnit()->SetCurrentHp(GetEventBossStatusInfo(SelectedBossId())->Hp);
}

void RizuzuzBossBattleProcessor::SetupDropItem(UnitCtrl& enemy, int, int)
{
    enemy.Rupee = enemy.RewardCount = 0;   // gold follows from the damage, and comes with the result
}

void RizuzuzBossBattleProcessor::SetupTreasureBoxEffect(UnitCtrl& enemy)
{
    auto boxes = MasterDataManager::Instance()->masterEventBossTreasureBox->Get(
        GetRizuzuzBossInfo(SelectedBossId())->event_boss_treasure_box_id_1);
    if (!enemy.IsBoss || !boxes)
        return;
    // The numbers count from 1: with 5 types, 1 takes index 0 and 5 takes index 4, while 0 and 6
    // are passed over. A number that occurs twice adds two boxes.
    for (int number : GetHitTreasureNums())
        if (number >= 1 && number <= boxes->treasureTypes.Count())
            enemy.TreasureTypeList.Add(eBattleTreasureBoxType(boxes->treasureTypes[number - 1]));
    // Counts what was really added, so numbers passed over above don't promise a reward.
    enemy.RewardCount = enemy.TreasureTypeList.Count();
}

List<int> RizuzuzBossBattleProcessor::GetHitTreasureNums() const
{
    return SelectedEvent().BossBattleStartReceiveParam->HitTreasureNums;
}

Shared<UnitDamageInfo> RizuzuzBossBattleProcessor::CreateDamageData(const UnitCtrl& unit) const
{
    return BattleReport::CreateDamageData(unit);
}

// Only where they meet for the first time
int RizuzuzBossBattleProcessor::GetNextWaveStartStoryId() const
{
    auto status = GetEventBossStatusInfo(SelectedBossId());
    auto boss = GetRizuzuzBossInfo(SelectedBossId());
    // A second attack on the same appearance finds AttackNum above 0 and gets 0, no story.
    return boss && status->AppearNum == 1 && status->AttackNum == 0 ? boss->story_id_wavestart_1 : 0;
}

int RizuzuzBossBattleProcessor::GetWaveEndStoryId() const
{
    auto boss = GetRizuzuzBossInfo(SelectedBossId());
    // Once the battle counts as already cleared, the closing story is left out.
    return boss && !TempData::Instance()->IsAlreadyCleared ? boss->story_id_waveend_1 : 0;
}

int RizuzuzBossBattleProcessor::GetSystemId() const
{
    using Difficulity = eRizuzuzBossDifficulity;
    switch (GetCurrentEventBossDifficulity(SelectedBossId())) {
    case Difficulity::NORMAL: return static_cast<int>(eSystemId::RIZUZUZ_NORMAL_BOSS);
    case Difficulity::HARD: return static_cast<int>(eSystemId::RIZUZUZ_HARD_BOSS);
    case Difficulity::VERY_HARD: return static_cast<int>(eSystemId::RIZUZUZ_VERY_HARD_BOSS);
    default: return 0;
    }
}

float RizuzuzBossBattleProcessor::GetWaitTimeWhenFinishBattle() const
{
    // Only a win holds the end back; any other result goes on at once.
    return battleManager.BattleResult == eBattleResult::WIN ? 1 : 0;
}

static int HpOf(const UnitCtrl& unit)
{
    // The limit is applied before the cast, so that 3,000,000,000 becomes 2,147,483,647 instead of
    // a wrong, perhaps negative, number.
    return static_cast<int>(std::min<int64_t>(unit.Hp, std::numeric_limits<int>::max()));
}

void RizuzuzBossBattleProcessor::RememberBossHp() const { SelectedEvent().BossHp = HpOf(*battleManager.GetBossUnit()); }

// Some of them heal themselves.
int RizuzuzBossBattleProcessor::TotalDamage() const
{
    // From 5000 down to 3200 makes 1800; a boss healed up to 5600 gives 0, not -600. This holds
    // only while the status still has the life from before the battle.
    return std::max(0, GetEventBossStatusInfo(SelectedBossId())->Hp - HpOf(*battleManager.GetBossUnit()));
}

RizuzuzBossBattleFinishUnit RizuzuzBossBattleProcessor::ReportOfParty() const
{
    List<UnitHpInfo> party = BattleReport::CreateUnitHpInfoList(battleManager);
    // Units with viewer id 0 are dropped from the life list only; the damage list goes out as it
    // is.
    party.RemoveAll([](const UnitHpInfo& unit) { return unit.viewerId == 0; });
    return {TempData::Instance()->UnitDamageInfoList, party};
}

void RizuzuzBossBattleProcessor::FinishBattle()
{
    // Done before the request, so that the value is in place when the answer is handled.
    RememberBossHp();
    BattleReport::ResultApiSendExec(battleManager, Bind(this, [this] { QueueFinish(); }),
                                    Bind(this, [this] { GoOn(); }));
}

// Who has joined by this victory speaks soon.
void RizuzuzBossBattleProcessor::GoOn() const
{
    // Both ways below end in this one call, without which the battle would not be told to finish.
    Action<> goOn = Bind(&battleManager, &BattleManager::CallbackRequestFinishBattle);
    Shared<UnitData> joined = ResultOfFinish().UnlockUnit;
    if (!joined)
        return goOn();
    auto downloads = DownloadManager::Instance();
    // The battle waits for the voice download, but goes on whatever the download reports.
    downloads->StartRoutine(
        DownloadUtil::DownloadCharaCmnVoice({joined->Id}, Bind(downloads, [goOn](bool) { goOn(); }), true));
}

const RizuzuzBossResult& RizuzuzBossBattleProcessor::ResultOfFinish() const
{
    // Valid only once the finish request has been answered; before that there may be nothing to
    // dereference.
    return *SelectedEvent().BossBattleFinishReceiveParam;
}

void RizuzuzBossBattleProcessor::QueueFinish()
{
    // Only adds the request. Sending it is left to the caller, which got this method as a
    // callback.
    ApiManager::Instance()->AddRizuzuzBossBattleFinishPostParam(
        {.eventId = SelectedEvent().SelectedEventId,
         .bossId = SelectedBossId(),
         .userUnit = ReportOfParty(),
         .remainTime = battleManager.GetMiliLimitTime(),
         .totalDamage = TotalDamage()});
}

// How it is seen

static Routine CallAtEnd(Ref<SceneObject> sign, Action<> onEnd)
{
    // Waits for the length of the animation, so the sign needs an Animator. It is removed before
    // onEnd runs.
    co_await Seconds(sign->GetComponent<Animator>()->Length());
    sign->Destroy();
    onEnd();
}

void RizuzuzBossBattleProcessor::PlayTimeup(Action<> onEnd)
{
    auto view = ViewManager::Instance()->CurrentView();
    Ref<SceneObject> sign = EventSigns::Show(eResourceId::ANIM_EVENT_BATTLE_TIMEUP, view->sceneObject);
    // Without a sign the base version takes over and receives onEnd, so the callback isn't lost.
    if (!sign)
        return BaseBattleProcessor::PlayTimeup(std::move(onEnd));
    battleManager.Screen().SetBlackout({});
    battleManager.StartRoutine(CallAtEnd(sign, std::move(onEnd)));
}

// They are worth seeing, also by who likes to fight fast.
float RizuzuzBossBattleProcessor::GetDropTreasureBoxDeltaTime() const
{
    // Divides the speed out again: at time scale 2 the step is half as long, and twice as many
    // steps cover the same time. The floor of 0.01 keeps a stopped clock from dividing by zero.
    return BattleDefine::DELTA_TIME / std::max(World::Current().timeScale, 0.01f);
}

eResourceId RizuzuzBossBattleProcessor::getVexelResourceId() const
{
    return eResourceId::VEXEL_COMBINEANIMATION_BATTLEWIN_WAIT_UP_LOOP;
}

BaseBattleProcessor::ResultMotions RizuzuzBossBattleProcessor::GetResultAnimeId(const UnitCtrl& boss) const
{
    using Motion = UnitCtrl::Motion;
    // The two motions are checked separately, so a boss who has only one of the result motions
    // still shows that one and uses the ordinary motion for the other.
    auto has = [&](Motion motion) { return boss.GetCurrentSkeletonCtrl()->IsAnimation(motion); };
    return {has(Motion::AWAKE_RESULT) ? Motion::AWAKE_RESULT : Motion::AWAKE,
            has(Motion::IDLE_RESULT) ? Motion::IDLE_RESULT : Motion::IDLE};
}

int RizuzuzBossBattleProcessor::GetResultBossPositionY() const
{
    return GetRizuzuzBossInfo(SelectedBossId())->result_boss_position_y;
}
