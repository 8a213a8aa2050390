/*
 * Gets the party to start a wave together. The callbacks are set before the player reports ready,
 * so no answer can come unheard; when all are ready the admin sends the start and ends, while the
 * others end on hearing it. If a new admin is needed, the battle pauses and the sequence starts
 * again from the top.
 */
#include "modes/coop/session/CoopWaveStartSequence.h"

#include "battle/BattleManager.h"
#include "modes/coop/session/CoopUtility.h"

using enum eSocketResponseUri;

void CoopWaveStartSequence::StartSequence()
{
    if (!SocketIOManager::Instance())
        return;
    if (IsAdminGone())
        return ChooseAdmin();
    Hear(COOP_WAVE_START, &CoopWaveStartSequence::OnWaveStart);
    Hear(COOP_WAVE_ALL_READY, &CoopWaveStartSequence::OnAllReady);
    Hear(COOP_LOBBY_LEAVE, &CoopWaveStartSequence::OnLeave);
    isAllReady = false;
    // The playing viewer is bound now and compared in GetReady, because a resume request in
    // between may change it.
    CoopUtility::UpdateTurn(Bind(this, &CoopWaveStartSequence::GetReady, Coop().CoopBattle->PlayingViewerId));
}

// For the battle that has been loaded, unless the turn has been passed on meanwhile
void CoopWaveStartSequence::GetReady(int playingViewerId)
{
    if (Coop().CoopBattle->PlayingViewerId == playingViewerId)
        EmitWaveReady(eCoopWaveReadyState::START_WAIT);
    else
        CoopUtility::GoToBattleOnResume();
}

void CoopWaveStartSequence::OnAllReady(int, const SocketMessage& message)
{
    if (StateIn(message) != eCoopWaveReadyState::START_WAIT)
        return;
    isAllReady = true;
    if (!IsAdmin())
        return;
    // The admin doesn't wait for the start to come back, which is why OnWaveStart leaves him out.
    SocketIOManager::Instance()->CreateTask<CoopQuestTask>()->EmitWaveStart();
    End();
}

void CoopWaveStartSequence::OnWaveStart(int, const SocketMessage&)
{
    if (!IsAdmin())
        End();
}

void CoopWaveStartSequence::End()
{
    // Removed before OnSequenceEnd, which may set callbacks of its own for these messages.
    for (eSocketResponseUri uri : {COOP_WAVE_START, COOP_WAVE_ALL_READY, COOP_LOBBY_LEAVE})
        SocketIOManager::Instance()->RemoveUriResponseCallback(uri);
    OnSequenceEnd();
}

void CoopWaveStartSequence::OnLeave(int viewerId, const SocketMessage& message)
{
    if (IsPromotionNeeded(viewerId, Coop().AdminViewerId, message))
        ChooseAdmin();
    else if (Coop().IsTurnLost && !isAllReady)
        StartSequence();
}

void CoopWaveStartSequence::ChooseAdmin()
{
    Promote(battleManager->FrameCount, Bind(this, [this] {
                battleManager->GameResumeOnFrameEnd();
                StartSequence();
            }));
    battleManager->GamePauseOnFrameEnd();
}
