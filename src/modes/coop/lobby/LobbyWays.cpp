// How a lobby ends for its screen without a battle, and how a host comes back whose window was hidden.

#include "core/device/CustomPreference.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterCooperationQuestData.h"
#include "modes/coop/chat/PartsCoopChat.h"
#include "modes/coop/lobby/ViewCoopLobby.h"
#include "modes/coop/session/CoopRequests.h"
#include "modes/coop/session/CoopTimer.h"
#include "modes/coop/session/CoopUtility.h"
#include "modes/coop/session/SocketIOManager.h"
#include "network/ApiManager.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"

// Asks first; after the confirmation it waits for running requests to end, and then SendInvitation
// fetches the lobby and posts the text.
void ViewCoopLobby::Invite(bool isByLine)
{
    dialogMgr->OpenConfirm(
        ConstText::Name(isByLine ? eTextId::SNS_PUBLISH_LINE_TITLE : eTextId::SNS_PUBLISH_TWITTER_TITLE),
        ConstText::Name(isByLine ? eTextId::SNS_PUBLISH_LINE_SENTENCE : eTextId::SNS_PUBLISH_TWITTER_SENTENCE),
        Bind(this, [this, isByLine] {
            CoopUtility::WaitForApiTaskEnd(Bind(this, &ViewCoopLobby::SendInvitation, isByLine));
        }));
}

void ViewCoopLobby::SendInvitation(bool isByLine)
{
    // The quest, the level limit and the id in the invitation come from the server's answer. This
    // line only queues the request; Exec below sends it.
    apiMgr->AddGetLobbyInfoPostParam(
        {.lobbyId = coopTempData->LobbyId, .joinType = static_cast<int>(eCoopJoinType::DEFAULT)},
        Bind(this, [this, isByLine](const GetLobbyInfoReceiveParam& answer) {
            const LobbyInfo& lobby = *answer.LobbyInfo;
            // A quest that the master data doesn't know gives an empty name, and the invitation
            // goes out all the same.
            auto quest = masterDataMgr->masterCooperationQuestData->Get(lobby.QuestId);
            (isByLine ? CoopUtility::RecruitByLine : CoopUtility::RecruitByTwitter)(
                quest ? quest->quest_name : "", lobby.LevelLimit,
                CustomPreference::GetApplicationServerURL() + "cooperate_invitation/play/" + std::to_string(lobby.LobbyId));
        }));
    apiMgr->Exec();
}

// Only asks: the lobby tells when he is out.
void ViewCoopLobby::OnBackKey()
{
    // With no session there is nobody to ask, so he goes out at once.
    if (!SocketIOManager::Instance())
        return CoopUtility::ExitCoop(true);
    if (isToBattleView || isReceivedBreakUp)
        return;
    Action<> leave = Bind(this, &ViewCoopLobby::SendLeaving);
    if (coopTempData->IsHost())
        dialogMgr->OpenConfirm(ConstText::Name(eTextId::BREAKUP_COOP_LOBBY),
                               ConstText::Name(eTextId::DIALOG_BREAKUP_LOBBY_DETAIL), leave);
    else
        dialogMgr->OpenConfirm(DialogConfirm::eType::LEAVE_QUEST, leave);
}

// Sends the request once the dialog is confirmed. The session is looked up again because it may
// have been lost while the dialog was open. A host ends the lobby for everybody, a guest only
// leaves it; the screen closes when the message about it arrives.
void ViewCoopLobby::SendLeaving()
{
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    if (!session)
        return;
    if (coopTempData->IsHost())
        session->CreateTask<CoopLobbyTask>()->EmitLobbyBreakUp();
    else
        session->CreateTask<CoopLobbyTask>()->EmitLobbyLeave();
}

// Shows the time left and ends the lobby when it is up. If the server's message comes as well,
// EndLobby ignores whichever is second.
void ViewCoopLobby::updateTimeLimit(TimeUtil::TimeLeftParam left)
{
    labelTimeLimit->SetText(eTextId::INTERVAL_TIMER_NO_DECORATION, left.minute, left.second);
    if (left.isEnd)
        EndByBreakUp();
}

void ViewCoopLobby::onReceiveBreakup(int, const SocketMessage&) { EndByBreakUp(); }

// The server may tell of the end of its time before the clock here shows it.
void ViewCoopLobby::EndByBreakUp()
{
    constexpr int CLOCKS_MAY_DIFFER = 2;   // seconds
    using enum DialogSubmit::eType;
    // With a lobby created at 1000 that accepts for 600 seconds, an end from 1598 on is told as
    // time over, and one at 1597 as a break-up.
    int64_t end = coopTempData->CreateTime + coopTempData->AcceptTime - CLOCKS_MAY_DIFFER;
    EndLobby(UserData::Instance()->NowUnixTime() >= end ? COOP_TIME_OVER
             : coopTempData->IsHost()                   ? BREAKUP_COOP_HOST
                                                        : BREAKUP_COOP);
}

// He is told once, whatever else comes. The notice stays should the screen change meanwhile.
void ViewCoopLobby::EndLobby(DialogSubmit::eType notice)
{
    // The first caller sets the flag and goes on; each later one finds it set and returns. The
    // other handlers read the same flag to know that the lobby is over.
    if (std::exchange(isReceivedBreakUp, true))
        return;
    chatWindowLoaded->StopPolling();
    CoopTimer::StopLobbyTimer();
    // Must come before the notice is opened, or it would close the notice, too.
    dialogMgr->CloseAll();
    SocketIOManager::DestroySocketIOManager();
    // Bound to the view manager and not to this view, so the button still works when this view is
    // gone.
    dialogMgr->OpenFrontSubmit(notice, Bind(viewMgr, &ViewCoopLobby::exitCoop), true, true);
}

void ViewCoopLobby::exitCoop()
{
    auto views = ViewManager::Instance();
    // He may have got there while the notice was open, and then there is nothing left to leave.
    if (views->CurrentViewId() == eViewId::COOP_TOP)
        return;
    views->SetIgnoreStopBgm();
    CoopUtility::ExitCoop(true);
}

// Hidden or shown again, he can't set out now. Only the host gives his place in the session back while he is away.
void ViewCoopLobby::OnApplicationPause(bool isPaused)
{
    // On the way to battle other rules hold, as the place to win back is then in the quest and not
    // in the lobby.
    if (isToBattleView)
        return PauseOnWay(isPaused);
    if (!chatWindowLoaded || isReceivedBreakUp)
        return;
    if (isReadyState)
        SendReady(false);
    if (!coopTempData->IsHost())
        return;
    if (isPaused) {
        EndReconnection();   // of the last time, should it still be under way
        StopRoutine(timeOutCoroutine);
        chatWindowLoaded->StopPolling();
        if (Ref<SocketIOManager> session = SocketIOManager::Instance()) {
            // Set only if there was a session to give up, so being shown again without one starts
            // no reconnection.
            isReconnect = true;
            session->RemoveAllDisconnectResponseCallback();   // its end is none of the next reconnection
            SocketIOManager::DestroySocketIOManager();
        }
    } else if (isReconnect) {
        // Keeps the player from touching the lobby until EndReconnection takes the block away.
        blockLayerMgr->SetBlockCommon(true);
        StartRoutine(Reconnect());
    }
}

// The old session is gone with the end of the frame.
Routine ViewCoopLobby::Reconnect()
{
    // The time runs from the moment the window is shown again, not from when it was hidden: shown
    // at 5000 with a timeout of 30, it ends at 5030.
    int64_t limit = UserData::Instance()->NowUnixTime() + UserData::Instance()->InitSettingParameter->CoopSetting->ResumeTimeout;
    timeOutCoroutine = UserData::Instance()->TimeData.StartTimeLeft(this, limit, Bind(this, [this](TimeUtil::TimeLeftParam left) {
        if (left.isEnd)
            OnReconnectTimeOut();
    }));
    co_await NextFrame();
    SocketIOManager::CreateSocketIOManager();
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    session->CreateTask<CoopLobbyTask>();
    session->CreateTask<CoopQuestTask>();
    session->SetExecReconnect(false);
    // An error or a lost connection only lifts the block; the time limit goes on running.
    session->SetErrorCallback(Bind(this, [this](int) { EndReconnection(); }));
    session->SetDisconnectCallback(eSocketDisconnectType::NONE, Bind(this, &ViewCoopLobby::EndReconnection));
    // The new session has no handlers yet, and the rest of the reconnection comes through two of
    // them: the accepted connection, then the lobby's answer.
    initLobbyCallback();
}

// The connection stands, but the lobby has yet to take the host back, which this asks for.
void ViewCoopLobby::onReceiveReconnectAccepted(int, const SocketMessage&)
{
    SocketIOManager::Instance()->CreateTask<CoopLobbyTask>()->EmitLobbyReconnect();
}

// Undoes what hiding the window did: the block is lifted, the chat polls again and the party is
// drawn anew. The timer is stopped, or OnReconnectTimeOut would later end a lobby that is in
// order.
void ViewCoopLobby::onReceiveReconnectSuccess(int, const SocketMessage&)
{
    EndReconnection();
    StopRoutine(timeOutCoroutine);
    SocketIOManager::Instance()->RemoveErrorCallback();
    chatWindowLoaded->ResumePolling();
    updatePartyDisplay();
}

// May be called at any time and more than once. The block is lifted only while a reconnection is
// pending, so one that was set for something else stays.
void ViewCoopLobby::EndReconnection()
{
    if (std::exchange(isReconnect, false))
        blockLayerMgr->SetBlockCommon(false);
}

void ViewCoopLobby::OnReconnectTimeOut()
{
    if (!SocketIOManager::Instance())   // lost once more, and he has read so
        return;
    EndReconnection();
    // Set here directly because this way doesn't go through EndLobby; a break-up that is told of
    // later then opens no second notice.
    isReceivedBreakUp = true;
    CoopTimer::StopLobbyTimer();
    SocketIOManager::DestroySocketIOManager();
    // Needs nothing of this view, so it works after the view is gone.
    dialogMgr->OpenFrontSubmit(DialogSubmit::eType::COOP_DISCONNECT, [] { CoopUtility::ExitCoop(false); });
}

// The block layer and the lobby timer aren't part of this view and would outlast it.
void ViewCoopLobby::OnDestroy()
{
    EndReconnection();
    CoopTimer::StopLobbyTimer();
}
