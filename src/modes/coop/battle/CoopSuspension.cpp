/*
 * Ends the co-op session when the application is paused and brings the player back when it
 * resumes. onCoopPause() sorts out a second absence during a return, and pauseCoop() notes in
 * flags what kind of return is due. onCoopResume() reads these flags: it either reconnects for the
 * stamps or runs requestResumeCoroutine(), whose sequence ends in onCoopResumeCompleted(). There
 * the battle goes on in place, or GoToBattleOnResume() takes over.
 */
#include "modes/coop/battle/CoopSuspension.h"

#include "battle/BattleManager.h"
#include "engine/app/Clock.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "modes/coop/session/CoopQuestResumeSequence.h"
#include "modes/coop/session/CoopTempData.h"
#include "modes/coop/session/CoopUtility.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "network/ApiManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewBase.h"
#include "ui/screen/ViewManager.h"

static CoopTempData& Store() { return *CoopTempData::Instance(); }

Ref<CoopSuspension> CoopSuspension::Watch(BattleManager& battle)
{
    Ref<CoopSuspension> suspension = battle.sceneObject->AddComponent<CoopSuspension>();
    suspension->battleManager = &battle;
    return suspension;
}

void CoopSuspension::OnApplicationPause(bool isPaused)
{
    if (!battleManager || Store().IsResumeFailed)
        return;
    if (isPaused)
        onCoopPause();
    else
        onCoopResume();
}

// Twice away while he was coming back is as good as lost.
void CoopSuspension::onCoopPause()
{
    if (battleManager->GameState == eBattleGameState::PLAY)   // later the battle's end waits for it
        DialogManager::Instance()->ForceCloseOne(eDialogId::VEXEL_PLAYER);
    // Three signs of an unfinished return are checked: the store's, the one here and the battle's
    // own. Only if none is set does this count as a first absence.
    if (!Store().IsInResume && !isCoopResume && !battleManager->coop.IsResume())
        return pauseCoop();
    // The routine and its sequence are dropped before the session goes, so the old return can't go
    // on without one.
    battleManager->StopRoutine(std::exchange(resumeCoroutine, nullptr));
    resume = nullptr;
    battleManager->GamePause(true);
    SocketIOManager::DestroySocketIOManager();
    isCoopResume = Store().IsInResume = false;
    CoopUtility::OpenDisconnectPopUp();
}

void CoopSuspension::pauseCoop()
{
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    if (!session || !session->IsOpen())
        return;
    session->RemoveAllDisconnectResponseCallback();
    SocketIOManager::DestroySocketIOManager();
    Store().AdminViewerId = Store().BeforeAdminViewerId = CoopDefine::INVALID_ADMIN_ID;
    if (Store().IsAllBattleFinished) {
        isCoopReconnect = true;
    } else if (ViewManager::Instance()->IsChanging()) {
        // The store keeps this flag, not the component, so whichever CoopSuspension gets the
        // resume can take it over.
        Store().IsInternalPause = true;
    } else {
        // Noted before onLeave() and GamePause(), which may change the state that
        // onCoopResumeCompleted() has to judge by.
        onSuspendBattleState = battleManager->GameState;
        onSuspendFrame = battleManager->FrameCount;
        onLeave();
        if (battleManager->GameState == eBattleGameState::PLAY)
            battleManager->GamePause(true);
        isCoopResume = true;
    }
}

void CoopSuspension::onCoopResume()
{
    if (isCoopReconnect)
        return reconnectOnChat();
    // The exchange clears the store's flag, so it counts for one return only.
    isCoopResume |= std::exchange(Store().IsInternalPause, false);
    if (isCoopResume && !resumeCoroutine.IsRunning())
        resumeCoroutine = battleManager->StartRoutine(requestResumeCoroutine());
}

Routine CoopSuspension::requestResumeCoroutine()
{
    // The first return has no interval to wait for; later ones keep RESUME_INTERVAL after the
    // last. Requests under way and a cut-in have to end as well.
    float earliest = Store().LastResumeTime > 0 ? Store().LastResumeTime + CoopDefine::RESUME_INTERVAL : 0;
    while (static_cast<float>(Clock::Now()) < earliest || ApiManager::Instance()->TaskCount() > 0 ||
           battleManager->unionBursts.IsPlayCutin())
        co_await NextFrame();
    // What the store says now is kept, because the sequence can change it; onCoopResumeCompleted()
    // compares the two.
    resumeStartPlayer = Store().CoopBattle->PlayingViewerId;
    resumeStartWave = Store().CurrentWaveNum;
    resume = MakeShared<CoopQuestResumeSequence>();
    resume->OnSequenceEnd = Bind(this, &CoopSuspension::onCoopResumeCompleted);
    resume->StartSequence();
    CoopUtility::ShowResumeText(onResumeText, ViewManager::Instance()->CurrentView()->sceneObject);
}

void CoopSuspension::onCoopResumeCompleted()
{
    isCoopResume = false;
    LoadingManager::Instance()->SetShowConnect(false);   // he may have left while the wave's end was reported
    onResumeText->PlayForward();
    // Going on in place needs the same wave and fighter, and a battle that was past frame 0 in
    // PLAY. If he left in wave 2 and is let into wave 3, the paused battle is of no use.
    bool isSameWave = Store().AcceptResumeWave == resumeStartWave && Store().CoopBattle->PlayingViewerId == resumeStartPlayer;
    if (isSameWave && onSuspendBattleState == eBattleGameState::PLAY && onSuspendFrame > 0)
        onReturn();
    else
        CoopUtility::GoToBattleOnResume();
}

void CoopSuspension::reconnectOnChat()
{
    BlockLayerManager::Instance()->SetBlockCommon(true);
    SocketIOManager::CreateSocketIOManager();
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    Store().IsResumeOnResult = true;
    // isCoopReconnect stays set after an error, so the next return to the window tries again.
    session->SetErrorCallback([](int) { BlockLayerManager::Instance()->SetBlockCommon(false); });
    session->SetUriResponseCallback(eSocketResponseUri::COOP_LOBBY_CONNECT_NOTIFY,
                                    Bind(this, [this](int, const SocketMessage&) {
                                        BlockLayerManager::Instance()->SetBlockCommon(false);
                                        Store().IsResumeOnResult = isCoopReconnect = false;
                                        SocketIOManager::Instance()->RemoveErrorCallback();
                                        onChat();
                                    }));
    // The task comes last, when both callbacks are in place for its answer.
    session->CreateTask<CoopLobbyTask>();
}
