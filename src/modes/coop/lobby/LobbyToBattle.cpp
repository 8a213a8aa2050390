// The way from a lobby into battle. The same stage is crossed again between two waves: who has fallen is seen to fall,
// and whose turn it is runs on to the next enemies.

#include "engine/app/Clock.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "modes/coop/chat/PartsCoopChat.h"
#include "modes/coop/lobby/PartsCoopLobby.h"
#include "modes/coop/lobby/ViewCoopLobby.h"
#include "modes/coop/session/CoopQuestResumeSequence.h"
#include "modes/coop/session/CoopQuestStartSequence.h"
#include "modes/coop/session/CoopTimer.h"
#include "modes/coop/session/CoopUtility.h"
#include "network/ApiManager.h"
#include "player/SaveDataManager.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/header/FooterController.h"
#include "ui/header/HeaderController.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewEffectCamera.h"
#include "ui/screen/ViewManager.h"

using enum eSocketResponseUri;
using State = eCoopLobbyState;

// Turns the waiting lobby into one that is on its way to the first wave. The state must still be
// IN_LOBBY, and it changes below, so a second message of this kind does nothing.
void ViewCoopLobby::onReceiveAllReady(int, const SocketMessage&)
{
    if (coopTempData->LobbyState != State::IN_LOBBY || isReceivedBreakUp)
        return;
    SocketIOManager& session = *SocketIOManager::Instance();
    // From here on a cancelled ready no longer counts, and whoever leaves is noted as disconnected
    // instead of being taken out of the battle order.
    session.RemoveUriResponseCallback(COOP_LOBBY_GET_RECONNECT_INFO);
    session.RemoveUriResponseCallback(COOP_WAVE_CANCEL_READY);
    session.SetUriResponseCallback(COOP_LOBBY_LEAVE, Bind(this, &ViewCoopLobby::onReceiveLeaveInInterval));
    // The other handlers read this flag: the back key, the news and the taking back of a start
    // then do nothing, and OnApplicationPause goes by PauseOnWay.
    isToBattleView = true;
    coopTempData->LobbyState = State::STARTING_FIRST_WAVE;
    coopTempData->AcceptResumeWave = coopTempData->CurrentWaveNum = 1;
    chatWindowLoaded->StopPolling();
    loadingMgr->DisableTips();
    frontUI->SetActive(false);
    dialogMgr->CloseAll();
    soundMgr->PlaySe(eSE::SYS_BATTLE_START);
    partsCoopLobby->PlayAnimationFirstBattle(Bind(this, &ViewCoopLobby::GoToBattle));
}

// Sets the screen up between two waves. It counts as on its way to battle from the beginning, so
// hiding the window leads to PauseOnWay and the back key does nothing while there is a session.
void ViewCoopLobby::initInterval()
{
    headerInstance->SetActive(false);
    ShowQuest();
    SocketIOManager::Instance()->SetUriResponseCallback(COOP_LOBBY_LEAVE,
                                                        Bind(this, &ViewCoopLobby::onReceiveLeaveInInterval));
    isToBattleView = true;
    // The figures are placed, and the view is started, only when UpdateTurn calls back.
    CoopUtility::UpdateTurn(Bind(this, [this] {
        partsCoopLobby->InitUnit();
        callbackStartView();
    }));
}

// Who has lost the session meanwhile reads of it, and goes where that leads.
void ViewCoopLobby::GoToBattle()
{
    soundMgr->PlaySe(eSE::SYS_TRANSITION_WHIRLPOOL);
    effectCamera->StartVortex(Bind(this, [this] {
        // isResume is set by PauseOnWay when the window was hidden during an interval;
        // onCoopResumeCompleted then leads into battle, and a second change of view from here
        // would get in its way.
        if (SocketIOManager::Instance() && !isResume)   // who comes back gets there by himself
            viewMgr->ChangeView(eViewId::BATTLE);
    }));
}

// Without the session nobody comes into battle. What told the player so leads him out.
void ViewCoopLobby::FinishView()
{
    coopTempData->IsMemberChange = false;
    CoopTimer::StopLobbyTimer();
    footerInstance->RestoreEnableByStateSave();
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    // On the way to any other view there is nothing to prepare, so the handlers are dropped and
    // the view finishes at once.
    if (viewMgr->NextViewId() != eViewId::BATTLE) {
        if (session)
            session->RemoveAllUriResponseCallback();
        return callbackFinishView();
    }
    if (!session)
        return;
    // The first wave goes through the start sequence. A later one needs only a host who is online,
    // and if he isn't, another is promoted first. Each way ends in finishQuestStart.
    if (coopTempData->LobbyState == State::STARTING_FIRST_WAVE)
        StartRoutine(startQuest());
    else if (coopTempData->GetPartyUserInfo(coopTempData->AdminViewerId).IsOnline())
        finishQuestStart();
    else
        Promote(Bind(this, &ViewCoopLobby::finishQuestStart));
}

// Starts the quest once no promotion is under way. onReceiveLeaveInInterval sets isInPromotion
// when the host leaves at this stage, and clears it when the promotion has ended.
Routine ViewCoopLobby::startQuest()
{
    while (isInPromotion)
        co_await NextFrame();
    // Asked for after the wait, as the session may have been lost in the frames between.
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    if (!session)
        co_return;
    // Not done before the wait, or a host's leaving in the meantime would go unheard.
    session->RemoveAllUriResponseCallback();
    questStart = MakeShared<CoopQuestStartSequence>(saveDataMgr->CoopUseTicketCheckbox());
    // Set before StartSequence, so that the end can't come before somebody listens for it.
    questStart->OnSequenceEnd = Bind(this, &ViewCoopLobby::finishQuestStart);
    questStart->StartSequence();
}

// The last step before battle for the first wave and for later ones. The handlers are cleared
// first and the one for leaving is set after that, as the other order would drop it again. The
// view finishes only after the turn is updated and the battle prepared.
void ViewCoopLobby::finishQuestStart()
{
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    session->RemoveAllUriResponseCallback();
    session->SetUriResponseCallback(COOP_LOBBY_LEAVE, Bind(this, &ViewCoopLobby::onReceiveLeaveInInterval));
    coopTempData->LobbyState = State::ON_PLAY;
    CoopUtility::UpdateTurn(Bind(this, [this] {
        CoopUtility::PrepareBattle();
        callbackFinishView();
    }));
}

// Notes every departure, but acts only on that of the host: he must be the admin, and
// WebProcessFlag must not be above 0. Then a promotion is started.
void ViewCoopLobby::onReceiveLeaveInInterval(int viewerId, const SocketMessage& message)
{
    coopTempData->UpdateDisconnectInfo(viewerId);
    if (viewerId != coopTempData->AdminViewerId || message.Read<CoopLobbyLeaveReceiveParam>().WebProcessFlag > 0)
        return;
    // Only startQuest waits for this flag, and it runs only in this state; in later waves the flag
    // stays false.
    isInPromotion = coopTempData->LobbyState == State::STARTING_FIRST_WAVE;
    Promote(Bind(this, [this] {
        // Set again after the promotion, so that the next host's leaving is answered, too.
        SocketIOManager::Instance()->SetUriResponseCallback(COOP_LOBBY_LEAVE,
                                                            Bind(this, &ViewCoopLobby::onReceiveLeaveInInterval));
        isInPromotion = false;
    }));
}

// Runs one promotion and calls onEnd after it. The sequence is held in a member because it goes on
// after this method has returned.
void ViewCoopLobby::Promote(Action<> onEnd)
{
    promotion = MakeShared<CoopAdminPromotionSequence>(0);
    promotion->OnSequenceEnd = std::move(onEnd);
    promotion->StartSequence();
}

// A hidden window gives its place in the quest up, and asks for it again when it is shown.
void ViewCoopLobby::PauseOnWay(bool isPaused)
{
    if (!isPaused) {
        // Resumes only if a hidden window left something to resume, noted in either flag, and no
        // request is running yet. IsInternalPause is used up by this, while isResume stays set and
        // keeps GoToBattle from changing the view.
        if ((isResume || coopTempData->IsInternalPause) && !resumeRequest.IsRunning())
            resumeRequest = StartRoutine(ResumeQuest());
        coopTempData->IsInternalPause = false;
        return;
    }
    // Hidden in the middle of a resume: the request is dropped, and the player is told unless the
    // failure is already noted.
    if (coopTempData->IsInResume) {
        StopRoutine(resumeRequest);
        if (!coopTempData->IsResumeFailed)
            CoopUtility::OpenDisconnectPopUp();
        return;
    }
    // Outside an interval there is no way back into the quest, so an open session is disconnected.
    if (coopTempData->LobbyState != State::INTERVAL) {
        if (Ref<SocketIOManager> session = SocketIOManager::Instance(); session && session->IsOpen())
            session->Disconnect();   // it tells him so
        return;
    }
    SocketIOManager::DestroySocketIOManager();
    // If a change to another view is under way, the need to resume is noted in the shared data,
    // else in this view. With BATTLE as the next view it goes to IsInternalPause; with NONE it
    // goes to isResume.
    bool isLeaving = viewMgr->NextViewId() != eViewId::NONE && viewMgr->NextViewId() != viewMgr->CurrentViewId();
    (isLeaving ? coopTempData->IsInternalPause : isResume) = true;
    // The host known so far belongs to the session just given up, so neither id may match a member
    // any more.
    coopTempData->AdminViewerId = coopTempData->BeforeAdminViewerId = CoopDefine::INVALID_ADMIN_ID;
}

Routine ViewCoopLobby::ResumeQuest()
{
    float last = coopTempData->LastResumeTime;
    // Keeps a pause between two resumes: with a last one at 100 and an interval of 10, the next
    // may begin at 110. Zero means there was none before, and nothing to wait for on that account.
    double enableTime = last > 0 ? last + CoopDefine::RESUME_INTERVAL : 0;
    while (Clock::Now() < enableTime || apiMgr->TaskCount() > 0)
        co_await NextFrame();
    // Asked again after the wait, as another resume may have begun meanwhile.
    if (coopTempData->IsInResume)
        co_return;
    questResume = MakeShared<CoopQuestResumeSequence>();
    questResume->OnSequenceEnd = Bind(this, &ViewCoopLobby::onCoopResumeCompleted);
    questResume->StartSequence();
    CoopUtility::ShowResumeText(onResumeText, sceneObject);
}

void ViewCoopLobby::onCoopResumeCompleted()
{
    onResumeText->PlayForward();
    loadingMgr->SetShowConnect(false);
    CoopUtility::GoToBattleOnResume();
}
