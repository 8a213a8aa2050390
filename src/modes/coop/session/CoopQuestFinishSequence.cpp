/*
 * Ends a wave for the whole party in two rounds of ready messages. The admin posts how the battle
 * went; the WAVE_DECIDE round then lets the others fetch the server's decision, and the
 * FINISH_WAIT round leads to OnWaveEnd or OnQuestEnd. If the decision ends the quest, the admin
 * emits the quest's finish first and opens the WAVE_DECIDE round when COOP_QUEST_FINISH comes.
 * sequenceState keeps how far this player has got with the server, so a sequence restarted after a
 * change of admin doesn't repeat an answered request. InitQuestFinish has to run before
 * StartSequence.
 */
#include "modes/coop/session/CoopQuestFinishSequence.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "data/BattleStage.h"
#include "data/UnitParameter.h"
#include "modes/battle/BattleReport.h"
#include "modes/coop/session/CoopQuestRequests.h"
#include "modes/coop/session/CoopUtility.h"
#include "network/ApiManager.h"
#include "player/TempData.h"
#include "player/UserData.h"

using enum eSocketResponseUri;
using Decide = eCoopDecideType;

static bool IsOfQuest(Decide type) { return type == Decide::QUEST_LOSE || type == Decide::QUEST_WIN; }
static bool IsWon(Decide type) { return type == Decide::WAVE_WIN || type == Decide::QUEST_WIN; }

void CoopQuestFinishSequence::InitQuestFinish(Ref<BattleManager> battle, int wave,
                                              const List<List<Shared<CoopWaveEnemyData>>>& enemies)
{
    battleManager = battle;
    currentWave = wave;
    // The stage lists only waves still to be won, so its first entry is the wave just fought.
    coopUnits = enemies.IsEmpty() ? List<Shared<CoopWaveEnemyData>>() : enemies[0];
    // The battle's own result stands only until applyResult replaces it with the server's.
    battleResult = battle->BattleResult;
    Coop().IsWinQuestBattle = battleResult == eBattleResult::WIN;
    sequenceState = eSequenceState::INITIAL;
}

void CoopQuestFinishSequence::StartSequence()
{
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    if (!session)
        return;
    // Nothing is subscribed on this pass: the promotion's callback calls StartSequence again.
    if (IsAdminGone()) {
        session->StartRoutine(PromoteAfterAnswer());
        return;
    }
    session->CreateTask<CoopLobbyTask>();
    Hear(COOP_WAVE_ALL_READY, &CoopQuestFinishSequence::OnAllReady);
    Hear(COOP_QUEST_FINISH, &CoopQuestFinishSequence::OnQuestFinish);
    Hear(COOP_LOBBY_LEAVE, &CoopQuestFinishSequence::OnLeave);
    Coop().BeforeAdminViewerId = CoopDefine::INVALID_ADMIN_ID;
    // The others report at once, but ask the server only when WAVE_DECIDE comes back in
    // OnAllReady. An admin who already has his answer, after a restart, goes on from there instead
    // of posting the wave twice.
    if (!IsAdmin())
        EmitWaveReady(eCoopWaveReadyState::WAVE_DECIDE);
    else if (sequenceState == eSequenceState::INITIAL)
        SendWaveFinish();
    else
        onReceiveWaveFinishParam();
}

// HP count from what the unit came with: buffs of the battle end with it. Who lives has at least 1.
static int HpToReport(const UnitCtrl& unit)
{
    // With 1000 HP at the start, 2000 under a buff and 500 left, 0.5 * 500 gives 250. With 1 HP
    // left the 0.5 is cut to 0, which would report a living unit as dead, hence the 1 below.
    float scaled = static_cast<float>(unit.Start.MaxHp) / static_cast<float>(unit.MaxHp) * static_cast<float>(unit.Hp);
    auto hp = static_cast<int>(std::min(static_cast<int64_t>(scaled), unit.Start.MaxHp));
    return hp < 1 && unit.Hp > 0 ? 1 : hp;
}

static CoopUnitInfo Report(const UnitCtrl& unit, int index)
{
    return {unit.UnitId, HpToReport(unit), static_cast<int>(unit.Energy()), index};
}

static List<CoopUnitInfo> ReportParty(const BattleManager& battle)
{
    constexpr int NO_INDEX = -1;
    List<CoopUnitInfo> party;
    for (const Ref<UnitCtrl>& unit : battle.UnitList) {
        // Summons and phantoms lose their HP here and, like co-op units, stay out of the report.
        if (unit->IsSummonOrPhantom())
            unit->Hp = 0;
        if (unit->IsSummonOrPhantom() || unit->IsCoopUnit)
            continue;
        CoopUnitInfo info = Report(*unit, NO_INDEX);
        // A party that hasn't won is reported as dead, even units that still stand; their energy
        // is kept.
        if (battle.BattleResult != eBattleResult::WIN)
            info.current_hp = 0;
        party.Add(info);
    }
    return party;
}

static CoopUnitInfo ReportEnemy(const BattleManager& battle, const CoopWaveEnemyData& enemy)
{
    // Enemies are matched by their index in the wave, not by unit id, which two of them may share.
    // One that isn't found in the battle is reported with 0 HP and 0 energy.
    for (const Ref<UnitCtrl>& unit : battle.EnemyList)
        if (!unit->IsSummonOrPhantom() && unit->UnitParameter->UniqueData->IdentifyNum == enemy.Index)
            return Report(*unit, enemy.Index);
    return {enemy.UnitId, 0, 0, enemy.Index};
}

// Whatever comes meanwhile waits for the answer.
void CoopQuestFinishSequence::Send(Action<> queueRequest)
{
    // Set before the request goes out, since PromoteAfterAnswer waits for as long as this state
    // lasts.
    sequenceState = eSequenceState::API_SEND;
    BattleReport::ResultApiSendExec(*battleManager, std::move(queueRequest),
                                    Bind(this, &CoopQuestFinishSequence::onReceiveWaveFinishParam),
                                    &CoopUtility::LeaveAfterRefusal);
}

void CoopQuestFinishSequence::SendWaveFinish()
{
    List<CoopUnitInfo> enemies;
    for (const Shared<CoopWaveEnemyData>& enemy : coopUnits)
        enemies.Add(ReportEnemy(*battleManager, *enemy));
    // The server counts waves from 1, currentWave from 0: the second wave is sent as 2 while
    // currentWave is 1.
    CoopWaveFinishPostParam report{.lobbyId = Coop().LobbyId,
                                   .wave = battleManager->Stage->NumStartWave,
                                   .unitList = ReportParty(*battleManager),
                                   .enemyList = enemies,
                                   .unitDamageList = TempData::Instance()->UnitDamageInfoList,
                                   .supportSkillGaugeList = Coop().CreateSupportGaugeInfoList(),
                                   .remainTime = battleManager->GetMiliLimitTime()};
    // The report is captured by value, as the request may be queued after this method has
    // returned.
    Send(Bind(this, [this, report] {
        ApiManager::Instance()->AddCoopWaveFinishPostParam(report, Bind(this, &CoopQuestFinishSequence::applyResult));
    }));
}

void CoopQuestFinishSequence::SendWaveResult()
{
    Send(Bind(this, [this] {
        ApiManager::Instance()->AddCoopWaveResultPostParam({Coop().LobbyId},
                                                           Bind(this, &CoopQuestFinishSequence::applyResult));
    }));
}

// Takes the answer to either request. It has to run before onReceiveWaveFinishParam, which chooses
// its way by battleResult and resultType. A decision other than these four leaves LobbyState as it
// was and counts as lost.
void CoopQuestFinishSequence::applyResult(const CoopWaveResultReceiveParam& answer)
{
    resultType = static_cast<Decide>(answer.DecideType);
    switch (resultType) {
    case Decide::WAVE_LOSE:
    case Decide::WAVE_WIN:
        Coop().LobbyState = eCoopLobbyState::INTERVAL;
        break;
    case Decide::QUEST_LOSE:
        Coop().LobbyState = eCoopLobbyState::FAILURE;
        break;
    case Decide::QUEST_WIN:
        Coop().LobbyState = eCoopLobbyState::ALL_CLEAR;
        break;
    default:
        break;
    }
    Coop().IsWinQuestBattle = IsWon(resultType);
    battleResult = IsWon(resultType) ? eBattleResult::WIN : eBattleResult::LOSE;
}

// The first time the admin tells the others that it is decided.
void CoopQuestFinishSequence::onReceiveWaveFinishParam()
{
    sequenceState = eSequenceState::API_RECEIVED;
    if (battleResult == eBattleResult::WIN)
        Coop().UpdateCoopWaveLastBeated(currentWave);
    else
        Coop().UpdatePartyMemberLastBeated(Coop().CoopBattle->BeforePlayingViewerId);
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    if (!session)
        return;
    // Everyone but an admin with no predecessor noted has come here through the WAVE_DECIDE round,
    // or goes on as if he had, so only the last round is left for him.
    if (Coop().BeforeAdminViewerId != CoopDefine::INVALID_ADMIN_ID || !IsAdmin())
        EmitWaveReady(eCoopWaveReadyState::FINISH_WAIT);
    else if (IsOfQuest(resultType))
        session->CreateTask<CoopLobbyTask>()->EmitQuestFinish();
    else
        EmitWaveReady(eCoopWaveReadyState::WAVE_DECIDE);
}

void CoopQuestFinishSequence::OnQuestFinish(int, const SocketMessage&)
{
    // All get this message, but only the admin answers it, as the others have reported WAVE_DECIDE
    // in StartSequence.
    if (IsAdmin())
        EmitWaveReady(eCoopWaveReadyState::WAVE_DECIDE);
}

void CoopQuestFinishSequence::OnAllReady(int, const SocketMessage& message)
{
    switch (StateIn(message)) {
    case eCoopWaveReadyState::WAVE_DECIDE:
        // The player noted as the previous admin asks the server nothing here and goes straight to
        // the last round.
        if (Coop().BeforeAdminViewerId == UserData::Instance()->UserInfo->ViewerId)
            EmitWaveReady(eCoopWaveReadyState::FINISH_WAIT);
        else if (sequenceState == eSequenceState::INITIAL)
            SendWaveResult();
        else
            onReceiveWaveFinishParam();
        break;
    case eCoopWaveReadyState::FINISH_WAIT:
        OnFinished();
        break;
    default:
        break;
    }
}

void CoopQuestFinishSequence::OnFinished()
{
    if (IsOfQuest(resultType))
        OnQuestEnd(battleResult);
    else
        OnWaveEnd();
}

void CoopQuestFinishSequence::OnLeave(int viewerId, const SocketMessage& message)
{
    // While a previous admin is noted, it is his leaving that matters, not that of the current
    // one.
    int before = Coop().BeforeAdminViewerId;
    int admin = before != CoopDefine::INVALID_ADMIN_ID ? before : Coop().AdminViewerId;
    if (IsPromotionNeeded(viewerId, admin, message))
        SocketIOManager::Instance()->StartRoutine(PromoteAfterAnswer());
}

Routine CoopQuestFinishSequence::PromoteAfterAnswer()
{
    // Without this wait the state kept below could be API_SEND, and the restarted sequence would
    // take an unanswered request for an answered one.
    while (sequenceState == eSequenceState::API_SEND)
        co_await NextFrame();
    // The state is captured while this callback is made, before ADMIN_CHANGE overwrites it.
    // Restored as INITIAL, it makes a new admin post the wave; as API_RECEIVED, it makes him go on
    // without posting.
    Promote(battleManager->FrameCount, Bind(this, [this, state = sequenceState] {
                sequenceState = state;
                battleManager->GameResumeOnFrameEnd();
                StartSequence();
            }));
    sequenceState = eSequenceState::ADMIN_CHANGE;
    battleManager->GamePauseOnFrameEnd();
}
