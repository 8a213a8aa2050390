/*
 * Asks the server for the way back, opens a new session and, once the connection is announced and
 * no skill is being agreed on, sends his notice. The notice that comes back leads to a second
 * request, whose answer tells how the quest stands; from there he reports ready step by step or
 * finishes at once. The flags keep how far he is, so a second StartSequence takes up a later step.
 * A timer runs from the opening of the session until the second request, and StopWaiting ends both
 * it and the block on touches.
 */
#include "modes/coop/session/CoopQuestResumeSequence.h"

#include "engine/app/Clock.h"
#include "modes/coop/session/CoopQuestRequests.h"
#include "modes/coop/session/CoopRequests.h"
#include "modes/coop/session/CoopUtility.h"
#include "network/ApiManager.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"

using enum eSocketResponseUri;
using State = eCoopLobbyFiniteState;
using Ready = eCoopWaveReadyState;

CoopQuestResumeSequence::CoopQuestResumeSequence()
    : resumeTimeOutTime(UserData::Instance()->InitSettingParameter->CoopSetting->ResumeTimeout)
{
}

CoopQuestResumeSequence::~CoopQuestResumeSequence() { StopWaiting(); }

static void MarkTime() { CoopTempData::Instance()->LastResumeTime = static_cast<float>(Clock::Now()); }

void CoopQuestResumeSequence::StartSequence()
{
    if (Coop().IsResumeFailed)
        return;
    if (DialogManager::Instance()->IsUse(eDialogId::COMMON_SMALL_TEXT))
        DialogManager::Instance()->ForceCloseOne();
    isBlocking = true;
    BlockLayerManager::Instance()->SetBlockCommon(true);
    MarkTime();
    Coop().LobbyState = eCoopLobbyState::RESUME;
    Coop().IsInResume = true;
    // The flags are tested in the order in which they are set. If the first request has gone out
    // but not the second, another call goes straight to Commit, without a new session.
    if (!isPostCheckResume)
        CheckResume();
    else if (!isPostExecResume)
        Commit();
    else if (!isResumeEngaged)
        EmitWaveReady(NextReadyState());
}

// Can run several times: each exchange clears its member first, so the timer is stopped once and
// only a block set by this sequence is lifted.
void CoopQuestResumeSequence::StopWaiting()
{
    auto views = ViewManager::Instance();
    if (!views)   // the program ends
        return;
    views->StopRoutine(std::exchange(timeOut, nullptr));
    if (std::exchange(isBlocking, false))
        BlockLayerManager::Instance()->SetBlockCommon(false);
}

void CoopQuestResumeSequence::CheckResume()
{
    // Set before the answer is there, so another StartSequence in the meantime doesn't send this
    // request twice.
    isPostCheckResume = true;
    auto api = ApiManager::Instance();
    api->AddCoopCheckResumePostParam({.lobbyId = Coop().LobbyId, .doResume = 1},
                                     Bind(this, &CoopQuestResumeSequence::OpenSession));
    api->Exec(nullptr, Bind(this, &CoopQuestResumeSequence::OnRefused));
}

void CoopQuestResumeSequence::OpenSession(const CoopCheckResumeReceiveParam& answer)
{
    if (answer.NodeServer)
        SocketIOManager::UpdateNodeSetInfo(*answer.NodeServer);
    SocketIOManager::CreateSocketIOManager();
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    session->CreateTask<CoopQuestTask>();
    session->CreateTask<CoopLobbyTask>();
    session->SetExecReconnect(false);
    Hear(COOP_LOBBY_CONNECT_NOTIFY, &CoopQuestResumeSequence::OnConnect);
    Hear(COOP_RESUME_NOTICE, &CoopQuestResumeSequence::OnResumeNotice);
    HearCommon();
    Coop().ResumeFrame = 0;
    MarkTime();

    UserData& user = *UserData::Instance();
    // The end is a point in time, in Unix seconds: at 1000 with a limit of 60 it is 1060. The
    // callback does nothing until isEnd is set, and Commit stops the timer once his notice is
    // back.
    timeOut = user.TimeData.StartTimeLeft(ViewManager::Instance(), user.NowUnixTime() + resumeTimeOutTime,
                                          Bind(this, [this](TimeUtil::TimeLeftParam left) {
                                              if (left.isEnd)
                                                  OnTimeOut();
                                          }));
    session->StartRoutine(GiveNotice());
}

// His battle stands still, if he has any, and goes on through the step on which the others agree.
static void AnswerForSkill(int, const SocketMessage& message)
{
    auto wish = message.Read<CoopWaveNoticeSkillReceiveParam>();
    CoopTempData::Instance()->IsSkillSyncing = true;
    SocketIOManager::Instance()->CreateTask<CoopQuestTask>()->EmitSendSkillFrame(wish.UnitId, wish.UnitOwnerId,
                                                                                 CoopQuestTask::FrameCount() + 1);
}

static void RememberSkill(int, const SocketMessage& message)
{
    CoopTempData& coop = *CoopTempData::Instance();
    coop.CoopSkillHistoryRecordList.Add(message.Read<CoopWaveInvokeSkillReceiveParam>());
    coop.IsSkillSyncing = false;
}

// Shared by OpenSession and GoOn, so that the same handlers are in place in both stretches. An
// error or a broken connection only ends the waiting; the flags keep what was reached.
void CoopQuestResumeSequence::HearCommon()
{
    Hear(COOP_LOBBY_LEAVE, &CoopQuestResumeSequence::OnLeave);
    Hear(COOP_WAVE_INVOKE_SKILL, &CoopQuestResumeSequence::OnSkillInvoked);
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    session->SetUriResponseCallback(COOP_WAVE_NOTICE_SKILL, &AnswerForSkill);
    session->SetErrorCallback(Bind(this, [this](int) { StopWaiting(); }));
    session->SetDisconnectCallback(eSocketDisconnectType::NONE, Bind(this, &CoopQuestResumeSequence::StopWaiting));
}

// Those in the battle agree on a union burst first: they don't wait for whoever isn't back yet.
Routine CoopQuestResumeSequence::GiveNotice()
{
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    // Looks again in each frame. If the connect notice came with IsInSkillSync 1, mayEmitNotice is
    // already true, but the loop goes on until COOP_WAVE_INVOKE_SKILL has cleared isNeedSkillSync.
    while (!session->IsOpen() || !mayEmitNotice || isNeedSkillSync)
        co_await NextFrame();
    session->CreateTask<CoopQuestTask>()->EmitResumeNotice();
}

void CoopQuestResumeSequence::OnConnect(int, const SocketMessage& message)
{
    auto notice = message.Read<CoopLobbyConnectNotifyReceiveParam>();
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    isNeedSkillSync = notice.IsInSkillSync > 0;
    if (isNeedSkillSync)
        session->CreateTask<CoopQuestTask>()->EmitSendSkillFrame(notice.UnitId, notice.UnitOwnerId, 0);
    mayEmitNotice = true;
    session->RemoveUriResponseCallback(COOP_LOBBY_CONNECT_NOTIFY);
}

void CoopQuestResumeSequence::OnSkillInvoked(int viewerId, const SocketMessage& message)
{
    RememberSkill(viewerId, message);
    isNeedSkillSync = false;
}

// Others who come back send this notice too, so only the one with his own number leads on.
void CoopQuestResumeSequence::OnResumeNotice(int viewerId, const SocketMessage&)
{
    if (viewerId == UserData::Instance()->UserInfo->ViewerId)
        Commit();
}

void CoopQuestResumeSequence::Commit()
{
    // Stopped ahead of the test below, so a repeated call also ends the timer, yet sends nothing.
    ViewManager::Instance()->StopRoutine(std::exchange(timeOut, nullptr));
    if (std::exchange(isPostExecResume, true))
        return;
    MarkTime();
    auto api = ApiManager::Instance();
    // GoOn decides by this state, so it must be stored before OnResumed runs. A number without a
    // case in NextReadyState ends up as INVALID_VALUE, and he finishes without waiting for
    // anybody.
    api->AddCoopResumePostParam({.lobbyId = Coop().LobbyId}, Bind(this, [this](const CoopResumeReceiveParam& quest) {
                                    lobbyFiniteState = static_cast<State>(quest.LobbyFiniteState);
                                }));
    api->Exec(Bind(this, &CoopQuestResumeSequence::OnResumed), Bind(this, &CoopQuestResumeSequence::OnRefused));
}

void CoopQuestResumeSequence::OnResumed()
{
    isReceivedExecResume = true;
    MarkTime();
    // If the admin has left in the meantime, GoOnAfterPromotion calls GoOn instead; whichever of
    // the two comes last does it.
    if (!isPromoting)
        GoOn();
}

void CoopQuestResumeSequence::GoOn()
{
    if (isPromoted && lobbyFiniteState == State::WAVE_FINISH_WAIT)   // the new admin announces the decision again
        lobbyFiniteState = State::WAVE_DECIDE_WAIT;
    if (!IsSyncNeeded())
        return Finish();
    Hear(COOP_WAVE_ALL_READY, &CoopQuestResumeSequence::OnAllReady);
    HearCommon();
    EmitWaveReady(NextReadyState());
}

// In a wave that runs nobody waits for him.
bool CoopQuestResumeSequence::IsSyncNeeded() const { return NextReadyState() != Ready::INVALID_VALUE; }

Ready CoopQuestResumeSequence::NextReadyState() const
{
    switch (lobbyFiniteState) {
    case State::WAVE_START_WAIT:
        return Ready::START_WAIT;
    case State::WAVE_DECIDE_WAIT:
        return Ready::WAVE_DECIDE;
    case State::WAVE_FINISH_WAIT:
    case State::QUEST_FINISH_WAIT:
        return Ready::FINISH_WAIT;
    default:
        return Ready::INVALID_VALUE;
    }
}

// From the end of one wave on he goes with the others to the beginning of the next one. Their battle begins before his has
// loaded, and the time until then is made up for.
void CoopQuestResumeSequence::OnAllReady(int, const SocketMessage&)
{
    // From WAVE_DECIDE_WAIT it takes three of these messages: the first leads to WAVE_FINISH_WAIT,
    // the second to WAVE_START_WAIT, and the third finishes. From WAVE_START_WAIT one is enough.
    switch (lobbyFiniteState) {
    case State::WAVE_START_WAIT:
        if (IsAdmin())
            SocketIOManager::Instance()->CreateTask<CoopQuestTask>()->EmitWaveStart();
        Coop().ResumeStartTime = static_cast<float>(Clock::Now());
        return Finish();
    case State::WAVE_DECIDE_WAIT:
        lobbyFiniteState = State::WAVE_FINISH_WAIT;
        break;
    case State::WAVE_FINISH_WAIT:
        lobbyFiniteState = State::WAVE_START_WAIT;
        break;
    case State::QUEST_FINISH_WAIT:
        lobbyFiniteState = State::AFTER_QUEST;
        break;
    default:
        return Finish();
    }
    // NextReadyState reads the state just changed: after WAVE_DECIDE_WAIT he now reports
    // FINISH_WAIT.
    EmitWaveReady(NextReadyState());
}

void CoopQuestResumeSequence::Finish()
{
    isResumeEngaged = true;
    Coop().IsReceivedWaveAllReady = true;
    Coop().IsInResume = false;
    // The session may be gone by now. If it isn't, the callbacks bound to this object are taken
    // off, and the skill handler gives way to a free function that doesn't need the sequence.
    if (Ref<SocketIOManager> session = SocketIOManager::Instance()) {
        session->RemoveErrorCallback();
        session->RemoveAllDisconnectResponseCallback();
        session->SetUriResponseCallback(COOP_WAVE_INVOKE_SKILL, &RememberSkill);   // until his battle has loaded
    }
    StopWaiting();
    OnSequenceEnd();
}

void CoopQuestResumeSequence::OnLeave(int viewerId, const SocketMessage& message)
{
    if (!isPostExecResume || !IsPromotionNeeded(viewerId, Coop().AdminViewerId, message))   // he isn't in it yet
        return;
    // isPromoting holds back GoOn until the new admin is settled; isPromoted stays set and lets
    // GoOn turn WAVE_FINISH_WAIT into WAVE_DECIDE_WAIT.
    isPromoting = isPromoted = true;
    Promote(0, Bind(this, &CoopQuestResumeSequence::GoOnAfterPromotion));
}

// Or with the answer that is still on its way
void CoopQuestResumeSequence::GoOnAfterPromotion()
{
    isPromoting = false;
    // If GoOn has already run, it runs again here, and what he waits for is worked out anew under
    // the new admin.
    if (isReceivedExecResume)
        GoOn();
}

void CoopQuestResumeSequence::OnRefused(int resultCode)
{
    StopWaiting();
    CoopUtility::LeaveAfterRefusal(resultCode);
}

// Tells the server that he doesn't come back, and goes to the title whether or not the request
// succeeds.
static void GiveUp()
{
    auto api = ApiManager::Instance();
    api->AddCoopCheckResumePostParam({.lobbyId = CoopTempData::Instance()->LobbyId, .doResume = 0});
    api->Exec(&CoopUtility::ResetToTitle, [](int) { CoopUtility::ResetToTitle(); });
}

void CoopQuestResumeSequence::OnTimeOut()
{
    StopWaiting();
    SocketIOManager::DestroySocketIOManager();
    DialogManager::Instance()->OpenFrontSubmit(DialogSubmit::eType::COOP_RESUME_TIMEOUT, &GiveUp);
}
