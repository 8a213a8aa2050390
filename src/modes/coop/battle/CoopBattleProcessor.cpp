/*
 * Plays one wave of a shared quest and keeps it in step with the other members through the socket
 * session. OpenCoopBattle cuts the current wave out of the quest and supplies the processor, whose
 * constructor connects the battle, the suspension watcher and the session. The battle is then held
 * until the wave's start sequence ends. A union burst is asked for, noticed by the server,
 * proposed with a frame and finally invoked. FinishBattle reports the outcome, and the answer
 * leads to the lobby or ends the quest. CoopTempData carries what has to survive from wave to
 * wave.
 */
#include "modes/coop/battle/CoopBattleProcessor.h"

#include "battle/unit/UnitCtrl.h"
#include "data/CoopBattleRecords.h"
#include "data/UnitParameter.h"
#include "data/UnitRecords.h"
#include "data/eSystemId.h"
#include "modes/battle/BattleReport.h"
#include "modes/coop/battle/CoopSuspension.h"
#include "modes/coop/session/CoopQuestFinishSequence.h"
#include "modes/coop/session/CoopTempData.h"
#include "modes/coop/session/CoopUtility.h"
#include "modes/coop/session/CoopWaveStartSequence.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/UnitDamageInfo.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"

using enum eSocketResponseUri;

CoopTempData& CoopBattleProcessor::Coop() { return *CoopTempData::Instance(); }
static const BattleStage& QuestStage() { return *TempData::Instance()->BattleStageData; }
static int PlayerId() { return UserData::Instance()->UserInfo->ViewerId; }

// Enemies of one kind share a record; their places in the wave tell them apart.
static List<Shared<UnitParameter>> EnemiesOf(const BattleStage& quest)
{
    List<Shared<UnitParameter>> enemies;
    // Empty places are skipped, but i still counts them, because CurrentCoopUnit is read at the
    // same index.
    for (int i = 0; i < quest.CurrentBattleWaves[0].Count(); i++)
        if (const Shared<UnitParameter>& enemy = quest.CurrentBattleWaves[0][i]) {
            // Both levels are copied. Writing IdentifyNum into the shared record would give all
            // enemies of a kind the same number and change the quest's own data.
            auto own = MakeShared<UnitParameter>(*enemy);
            own->UniqueData = MakeShared<UnitData>(*enemy->UniqueData);
            own->UniqueData->IdentifyNum = quest.CurrentCoopUnit[0][i]->Index;
            enemies.Add(own);
        }
    return enemies;
}

template <class T>
static List<T> OnlyOf(const List<T>& waves, int wave)
{
    // From three entries, wave 1 keeps just the second; wave 3 is out of range and gives an empty
    // list instead of a failed access.
    return wave < waves.Count() ? List<T>{waves[wave]} : List<T>();
}

BattleOpening OpenCoopBattle()
{
    const BattleStage& quest = QuestStage();
    if (quest.CurrentBattleWaves.IsEmpty())
        return {};
    BattleOpening opening;
    // The cuts below are made in a copy, since HasMoreWaves later counts the waves of the quest's
    // own stage.
    opening.stage = MakeShared<BattleStage>(quest);
    BattleStage& stage = *opening.stage;
    // NumStartWave counts from one. Backgrounds and music are listed for the whole quest, whereas
    // the waves left to fight begin at index 0: with a start wave of 2, the background comes from
    // index 1 and the enemies from index 0.
    int wave = quest.NumStartWave - 1;
    stage.CurrentBattleWaves = {EnemiesOf(quest)};
    stage.CurrentBattleBackgrounds = OnlyOf(quest.CurrentBattleBackgrounds, wave);
    stage.CurrentBattleBGM = OnlyOf(quest.CurrentBattleBGM, wave);
    stage.CurrentBattleBGMSheet = OnlyOf(quest.CurrentBattleBGMSheet, wave);
    const CoopBattle& battle = *CoopTempData::Instance()->CoopBattle;
    // The units of the member whose turn it is become the party; all other members' units come
    // along as partners, each under the owner's viewer id.
    for (const auto& [viewerId, units] : battle.UserUnit)
        if (viewerId == battle.PlayingViewerId)
            opening.party = units;
        else
            opening.partners.Add({viewerId, units});
    opening.createProcessor = [](BattleManager& manager) { return std::make_unique<CoopBattleProcessor>(manager); };
    return opening;
}

CoopBattleProcessor::CoopBattleProcessor(BattleManager& battle) : BaseBattleProcessor(battle)
{
    BattleReport::ForgetDamages();   // the server adds the waves up
    supportGauges.UpdateSupportGaugeDictionary(Coop().CreateSupportGaugeFloatValueDictionary());
    battle.coop.onPropose = Bind(this, [](const CoopSkillRecordInfo& skill) {
        if (Ref<SocketIOManager> session = SocketIOManager::Instance())
            session->CreateTask<CoopQuestTask>()->EmitSendSkillFrame(skill.UnitId, skill.UnitOwnerId, skill.Frame);
    });
    // Only the member whose party fights asks for its bursts. On the other devices the same units
    // run too, and without this check each would send its own request.
    battle.coop.onAsk = Bind(this, [this](UnitCtrl& unit) {
        if (IsMainPlayer())
            Ask(unit, PlayerId());
    });
    // The gauge is spent here, when the support is reported by the battle, and not at the tap: a
    // request that is refused costs nothing.
    battle.coop.onSupport = Bind(this, [this](UnitCtrl& unit, int viewerId) {
        supportGauges.ConsumeSupportGauge(viewerId, unit.UnitId);
        battleManager.Screen().ShowSupportSkill(unit, viewerId);
    });
    // These two hooks are static, so a later processor replaces them with those of its own battle.
    CoopQuestTask::FrameCount = Bind(&battle, [&battle] { return battle.FrameCount; });
    CoopUtility::PauseBattle = Bind(&battle, [&battle] { battle.GamePause(true); });
    suspension = CoopSuspension::Watch(battle);
    // The lambdas look up onAway and onNewSession when they are called. Both are assigned from
    // outside after this constructor, so binding their present values would lose the listeners.
    suspension->onLeave = Bind(this, [this] { onAway(); });
    suspension->onReturn = Bind(this, &CoopBattleProcessor::ResumeCoopSameWave);
    suspension->onChat = Bind(this, [this] { onNewSession(); });
    Coop().AcceptResumeWave = Coop().CurrentWaveNum = QuestStage().NumStartWave;
    // Read here because CatchUp clears the resume data later. A negative ResumeFrame means that
    // nobody is coming back and the start sequence is needed.
    hasBegun = Coop().ResumeFrame >= 0;   // who comes back finds the wave under way
    // The bursts already agreed on go in before one that is still open, and messages are heard
    // only after both.
    battle.coop.Replay(Coop().CoopSkillHistoryRecordList);
    AwaitOpenSkill();
    InitializeCoopUriCallback();
}

CoopBattleProcessor::~CoopBattleProcessor() = default;

CoopBattleProcessor* CoopBattleProcessor::Of(const BattleManager& battle)
{
    return dynamic_cast<CoopBattleProcessor*>(&battle.Processor());
}

int CoopBattleProcessor::GetSeed() const { return Coop().CoopBattle->Seed; }
int CoopBattleProcessor::GetSystemId() const { return static_cast<int>(eSystemId::COOP_QUEST); }
bool CoopBattleProcessor::IsMainPlayer() const { return Coop().CoopBattle->PlayingViewerId == PlayerId(); }

// The start

void CoopBattleProcessor::Hear(eSocketResponseUri uri, void (CoopBattleProcessor::*method)(int, const SocketMessage&))
{
    SocketIOManager::Instance()->SetUriResponseCallback(uri, Bind(this, method));
}

void CoopBattleProcessor::InitializeCoopUriCallback()
{
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    if (!session)
        return;
    // Starts from a clean slate, which also drops the callbacks of other listeners. After a return
    // they have to be told through onNewSession.
    session->RemoveAllUriResponseCallback();
    session->CreateTask<CoopQuestTask>();
    session->CreateTask<CoopLobbyTask>();
    Hear(COOP_LOBBY_LEAVE, &CoopBattleProcessor::onReceiveLobbyLeave);
    Hear(COOP_WAVE_NOTICE_DEAD, &CoopBattleProcessor::onReceiveAllDead);
    Hear(COOP_WAVE_NOTICE_SKILL, &CoopBattleProcessor::onReceiveNoticeSkill);
    Hear(COOP_WAVE_INVOKE_SKILL, &CoopBattleProcessor::onReceiveInvokeSkill);
    session->SetUriResponseCallback(COOP_LOBBY_BREAKUP, nullptr);   // the lobby tells it after the battle
    Coop().CoopChatLogList.Clear();
}

bool CoopBattleProcessor::IsAwaited()
{
    // Asked repeatedly while the battle waits. waveStart keeps the sequence from being started
    // twice, and a member who comes back skips it, as hasBegun is already true.
    if (!hasBegun && !waveStart)
        StartCoopProcess();
    return !hasBegun;
}

void CoopBattleProcessor::StartCoopProcess()
{
    isAdminChanging = false;   // the wave's start sees to it
    waveStart = MakeShared<CoopWaveStartSequence>(&battleManager);
    waveStart->OnSequenceEnd = Bind(this, [this] {
        // Set again in case the sequence has put its own handler in this place.
        Hear(COOP_LOBBY_LEAVE, &CoopBattleProcessor::onReceiveLobbyLeave);
        hasBegun = true;
    });
    waveStart->StartSequence();
}

void CoopBattleProcessor::SetupHpAndEnergy()
{
    auto* party = Coop().CoopUnitDic.TryGet(Coop().CoopBattle->PlayingViewerId);
    // Units without a carried record, such as those of a party that has no entry at all, keep the
    // values they were created with.
    for (const Ref<UnitCtrl>& unit : List(battleManager.UnitList))
        if (const UserCoopUnitParam* carried = party ? party->TryGet(unit->UnitId) : nullptr) {
            // The carried value may exceed what the unit has here: 1200 carried with a maximum of
            // 1000 gives 1000.
            unit->SetCurrentHp(std::min<int64_t>(carried->CurrentHp, unit->MaxHp));
            unit->SetEnergy(static_cast<float>(carried->Energy), eSetEnergyType::INITIALIZE);
        }
}

Shared<ContinuousUnit> CoopBattleProcessor::GetContinuousUnit(int, const UnitData& unit) const
{
    // Kind and place both have to match. Two enemies with the same UnitId differ only in the
    // IdentifyNum that EnemiesOf gave them. The wave argument isn't needed, as the stage holds a
    // single wave.
    for (const Shared<CoopWaveEnemyData>& enemy : QuestStage().CurrentCoopUnit[0])
        if (enemy->UnitId == unit.Id && enemy->Index == unit.IdentifyNum) {
            auto carried = MakeShared<ContinuousUnit>();
            carried->Hp = enemy->CurrentHp;
            carried->Energy = enemy->Energy;
            carried->SkillLimitCounter = enemy->SkillLimitCounter;
            return carried;
        }
    return nullptr;
}

// Whoever has helped in this very wave does it again for one who comes back.
void CoopBattleProcessor::PrepareBattle()
{
    for (const auto& [viewerId, units] : battleManager.coop.CoopUnitsDictionary)
        for (const Ref<UnitCtrl>& unit : units) {
            auto* party = Coop().CoopUnitDic.TryGet(viewerId);
            UserCoopUnitParam* carried = party ? party->TryGet(unit->UnitId) : nullptr;
            if (!carried)
                continue;
            // A burst in the history is replayed, so its mark is taken off before it reaches the
            // unit. One that isn't in the history stays used.
            for (const CoopSkillRecordInfo& skill : Coop().CoopSkillHistoryRecordList)
                if (skill.UnitOwnerId == viewerId && skill.UnitId == unit->UnitId)
                    carried->IsExercisedSupportSkill = false;
            unit->SupportSkillUsed = carried->IsExercisedSupportSkill;
        }
}

void CoopBattleProcessor::CleanUpData()
{
    if (Coop().ResumeFrame >= 0)
        CatchUp();
}

void CoopBattleProcessor::CatchUp()
{
    // The cast comes before the multiplication, so only whole seconds count. At a rate of 30, 2.9
    // s gives 60 frames, and a ResumeFrame of 300 leads to 360.
    int elapsed = static_cast<int>(Coop().ResumeElapsedTime()) * BattleDefine::LOGIC_FRAME_RATE;
    battleManager.coop.CatchUpTo(Coop().ResumeFrame + elapsed);
    // Comes last, since the frame and the elapsed time above are taken from this data.
    Coop().ClearResumeData();
}

// One on which the others agreed while he was on his way here
void CoopBattleProcessor::AwaitOpenSkill()
{
    // Reads and clears the mark in one step, so an open burst is awaited once and not again at the
    // next return.
    if (std::exchange(Coop().IsSkillSyncing, false))
        battleManager.coop.AwaitSkill();
}

Shared<UnitDamageInfo> CoopBattleProcessor::CreateDamageData(const UnitCtrl& unit) const
{
    // An enemy has owner 0. For the players' side, 0 from OwnerOf means that no helper sent the
    // unit, so its damage goes to the member whose turn it is.
    int owner = unit.IsOther ? 0 : battleManager.coop.OwnerOf(unit);
    if (!unit.IsOther && owner == 0)
        owner = Coop().CoopBattle->PlayingViewerId;
    auto damage = BattleReport::CreateDamageData(unit);
    damage->viewerId = owner;
    return damage;
}

// Union bursts

bool CoopBattleProcessor::IsSupportSkillInactive() const
{
    const BattleCoop& coop = battleManager.coop;
    if (coop.IsBusy() || coop.IsCoopSkipMode || coop.ServerDeadFrame != 0 || !Coop().IsReceivedWaveAllReady ||
        battleManager.GameState != eBattleGameState::PLAY)
        return true;
    // With nobody left to hit, a burst would be wasted, so one living enemy is what makes it
    // available.
    for (const Ref<UnitCtrl>& enemy : battleManager.EnemyList)
        if (enemy->Hp > 0)
            return false;
    return true;
}

// A refusal is silent: after a while it may be tried again.
void CoopBattleProcessor::Ask(UnitCtrl& unit, int ownerId)
{
    constexpr int LONGEST_ANSWER = 60;
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    // An askedFrame of -1 means that no request is open. After one at frame 100, new ones are
    // dropped up to frame 159 and allowed again from 160.
    bool isAsking = askedFrame >= 0 && battleManager.FrameCount < askedFrame + LONGEST_ANSWER;
    if (!session || isAsking || IsSupportSkillInactive())
        return;
    askedFrame = battleManager.FrameCount;
    session->CreateTask<CoopQuestTask>()->EmitNoticeSkill(unit.UnitId, ownerId);
}

void CoopBattleProcessor::RequestSupportSkill(UnitCtrl& unit) { Ask(unit, PlayerId()); }

void CoopBattleProcessor::onReceiveNoticeSkill(int, const SocketMessage& message)
{
    // Any notice ends the wait, even one for another member's unit, so the player can ask again at
    // once.
    askedFrame = -1;
    auto notice = message.Read<CoopWaveNoticeSkillReceiveParam>();
    battleManager.coop.NoticeSkill(notice.UnitId, notice.UnitOwnerId);
}

void CoopBattleProcessor::onReceiveInvokeSkill(int, const SocketMessage& message)
{
    battleManager.coop.InvokeSkill(message.Read<CoopWaveInvokeSkillReceiveParam>());
}

// While it runs

bool CoopBattleProcessor::Update()
{
    // An admin change noticed during a return isn't lost: isAdminChanging stays set until a later
    // call gets past this line.
    if (Coop().IsInResume)
        return false;
    CheckAdminChange();
    return true;
}

void CoopBattleProcessor::Step(bool isClockRunning)
{
    if (isClockRunning)
        supportGauges.Charge(battleManager);
}

void CoopBattleProcessor::OnDeadLastUnit(UnitCtrl& unit)
{
    // What the helpers have summoned stays in the battle, but from now on it only stands idle.
    for (const auto& [viewerId, units] : battleManager.coop.CoopUnitsDictionary)
        for (const Ref<UnitCtrl>& partner : units)
            for (const auto& [action, summoned] : partner->SummonUnitDictionary)
                summoned->IdleOnly = true;
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    // Only the admin tells the server, and only once. The exchange comes last on purpose: a member
    // who isn't the admin yet doesn't use up his one report and can still send it after a
    // promotion.
    if (!session || Coop().AdminViewerId != PlayerId() || std::exchange(isDeadTold, true))
        return;
    using enum CoopDefine::eQuestDeadSide;
    session->CreateTask<CoopQuestTask>()->EmitNoticeDead(battleManager.FrameCount, unit.IsOther ? ENEMY : PLAYER);
}

void CoopBattleProcessor::onReceiveAllDead(int, const SocketMessage& message)
{
    battleManager.coop.NoticeDead(message.Read<CoopQuestWaveNoticeDeadReceiveParam>().FrameCount);
}

void CoopBattleProcessor::onReceiveLobbyLeave(int viewerId, const SocketMessage& message)
{
    Coop().UpdateDisconnectInfo(viewerId);
    // Added with "or", so that an ordinary member who leaves afterwards doesn't wipe out the
    // admin's departure before CheckAdminChange has acted on it.
    isAdminChanging |= viewerId == Coop().AdminViewerId && message.Read<CoopLobbyLeaveReceiveParam>().WebProcessFlag < 1;
}

// Not before a union burst that all have agreed on
void CoopBattleProcessor::CheckAdminChange()
{
    // If the others' frame is 130 and this device is at 120, the change waits until 130 is reached
    // here.
    if (isAdminChanging && battleManager.coop.FrameOfOthers() <= battleManager.FrameCount) {
        isAdminChanging = false;
        changeCoopAdmin();
    }
}

void CoopBattleProcessor::changeCoopAdmin()
{
    // Noted before the pause below, so that EndAdminChange resumes only a battle that was running
    // and leaves an earlier pause in place.
    bool wasPaused = battleManager.IsPauseFrameCount;
    adminPromotionSequence = MakeShared<CoopAdminPromotionSequence>(battleManager.FrameCount);
    adminPromotionSequence->OnSequenceEnd = Bind(this, &CoopBattleProcessor::EndAdminChange, wasPaused);
    adminPromotionSequence->StartSequence();
    if (!wasPaused)
        battleManager.GamePause(true);
}

void CoopBattleProcessor::EndAdminChange(bool wasPaused)
{
    Hear(COOP_LOBBY_LEAVE, &CoopBattleProcessor::onReceiveLobbyLeave);
    if (!wasPaused)
        battleManager.GameResumeOnFrameEnd();
}

// It goes on where it was left, unless the others have gone another way meanwhile.
void CoopBattleProcessor::ResumeCoopSameWave()
{
    // When the recorded bursts no longer fit this battle, it is left for a newly opened one, and
    // none of the steps below may run.
    if (!battleManager.coop.GoOn(Coop().CoopSkillHistoryRecordList))
        return CoopUtility::GoToBattleOnResume();
    Coop().LobbyState = eCoopLobbyState::ON_PLAY;
    AwaitOpenSkill();
    CatchUp();
    // Removes all callbacks before setting its own, so onNewSession has to follow. The battle is
    // released last, when it has caught up and hears messages again.
    InitializeCoopUriCallback();
    onNewSession();
    battleManager.GamePause(false);
}

// The end

bool CoopBattleProcessor::HasMoreWaves() const { return QuestStage().CurrentBattleWaves.Count() > 1; }

void CoopBattleProcessor::FinishBattle()
{
    // The helpers' units go first, so that neither the recovery nor the report finds them in the
    // party.
    battleManager.UnitList.RemoveAll([](const Ref<UnitCtrl>& unit) { return unit->IsCoopUnit; });
    // Only a won wave with another one to come brings recovery. The count includes the wave just
    // fought, so two or more means that one is left.
    if (battleManager.BattleResult == eBattleResult::WIN && HasMoreWaves())
        battleManager.StartRoutine(ReportAfterRecovery());
    else
        Report();
}

Routine CoopBattleProcessor::ReportAfterRecovery()
{
    constexpr float RECOVERY_TIME = 1;   // both numbers are seen
    // The fallen aren't revived between waves, and summoned units and phantoms get nothing either.
    for (const Ref<UnitCtrl>& unit : battleManager.UnitList)
        if (!unit->IsSummonOrPhantom() && unit->Hp > 0)
            unit->BattleRecovery();
    co_await Seconds(RECOVERY_TIME);
    Report();
}

void CoopBattleProcessor::Report()
{
    // Stored before the check for a return, so that the gauges are kept for the next wave in
    // either case.
    Coop().UpdateSupportGaugeValueDictionary(supportGauges.CoopSupportGaugeDictionary);
    if (Coop().IsInResume)
        return;   // the way back leads to what the others have made of it
    LoadingManager::Instance()->SetShowConnect(true);
    questFinish = MakeShared<CoopQuestFinishSequence>();
    // Takes the wave counted from zero: a start wave of 2 is passed as 1.
    questFinish->InitQuestFinish(&battleManager, QuestStage().NumStartWave - 1, QuestStage().CurrentCoopUnit);
    questFinish->OnWaveEnd = Bind(this, &CoopBattleProcessor::callbackCoopNextWave);
    questFinish->OnQuestEnd = Bind(this, &CoopBattleProcessor::callbackQuestFinish);
    questFinish->StartSequence();
}

void CoopBattleProcessor::callbackCoopNextWave()
{
    LoadingManager::Instance()->SetShowConnect(false);
    if (Ref<SocketIOManager> session = SocketIOManager::Instance())
        session->RemoveAllUriResponseCallback();   // CoopTempData learns all the same who leaves
    ViewManager::Instance()->ChangeViewReturnId(eViewId::COOP_LOBBY);
}

// The server has the last word.
void CoopBattleProcessor::callbackQuestFinish(eBattleResult result)
{
    LoadingManager::Instance()->SetShowConnect(false);
    if (Ref<SocketIOManager> session = SocketIOManager::Instance())
        session->RemoveAllUriResponseCallback();
    Coop().IsAllBattleFinished = true;
    // This and the next check compare the server's result with the local one, so both have to come
    // before BattleResult is overwritten. WIN from the server against TIME_OVER here is the case
    // for resolveInvalidTimeUp.
    bool isInvalidTimeUp = result == eBattleResult::WIN && battleManager.BattleResult == eBattleResult::TIME_OVER;
    if (result == eBattleResult::LOSE && battleManager.BattleResult != result)
        StopEnemies();
    battleManager.BattleResult = result;
    if (isInvalidTimeUp)
        resolveInvalidTimeUp();
    battleManager.CallbackRequestFinishBattle();
}

// For good, but without the fall: it would bring the losers gold and chests.
void CoopBattleProcessor::StopEnemies()
{
    for (const Ref<UnitCtrl>& enemy : battleManager.EnemyList)
        if (enemy->Hp > 0) {
            // Cleared before the state changes, so that no revival can answer this death.
            enemy->OnDeadForRevival = nullptr;
            enemy->CurrentState = ActionState::DIE;
        }
}

// The others have won while the time was up here: everybody comes to rest, and then it is a victory.
void CoopBattleProcessor::resolveInvalidTimeUp()
{
    battleManager.battleTimeScale.SetSpeedupFlag(false);
    for (const Ref<UnitCtrl>& unit : battleManager.UnitList)
        unit->CureAllAbnormalState();
    // The battle has to run again for the units to come to rest; normal speed and the cured states
    // are set before it does.
    battleManager.GamePause(false);
}

float CoopBattleProcessor::GetWaitTimeWhenFinishBattle() const
{
    // Reads the result that callbackQuestFinish has settled, so a victory that only the server
    // knew of gets its second of waiting too.
    return battleManager.BattleResult == eBattleResult::WIN ? 1 : 0;
}

eResourceId CoopBattleProcessor::getVexelResourceId() const
{
    return eResourceId::VEXEL_COMBINEANIMATION_BATTLEWIN_UP_LOOP;
}
