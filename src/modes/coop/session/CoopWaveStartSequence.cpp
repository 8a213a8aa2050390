#include "modes/coop/session/CoopWaveStartSequence.h"

#include "battle/BattleManager.h"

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
    EmitWaveReady(eCoopWaveReadyState::START_WAIT);
}

void CoopWaveStartSequence::OnAllReady(int, const SocketMessage& message)
{
    if (StateIn(message) != eCoopWaveReadyState::START_WAIT || !IsAdmin())
        return;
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
    for (eSocketResponseUri uri : {COOP_WAVE_START, COOP_WAVE_ALL_READY, COOP_LOBBY_LEAVE})
        SocketIOManager::Instance()->RemoveUriResponseCallback(uri);
    OnSequenceEnd();
}

void CoopWaveStartSequence::OnLeave(int viewerId, const SocketMessage& message)
{
    if (IsPromotionNeeded(viewerId, Coop().AdminViewerId, message))
        ChooseAdmin();
}

void CoopWaveStartSequence::ChooseAdmin()
{
    Promote(battleManager->FrameCount, Bind(this, [this] {
                battleManager->GameResumeOnFrameEnd();
                StartSequence();
            }));
    battleManager->GamePauseOnFrameEnd();
}
