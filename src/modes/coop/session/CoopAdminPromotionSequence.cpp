/*
 * Lets the remaining members agree that they are ready to go on under another admin. The
 * constructor takes over the session's callbacks, StartSequence reports this player as ready, and
 * OnAllReady ends the sequence once the server says that everybody is. OnSequenceEnd must be set
 * before that answer arrives.
 */
#include "modes/coop/session/CoopAdminPromotionSequence.h"

#include "modes/coop/session/SocketIOManager.h"

using enum eSocketResponseUri;

// Who else leaves meanwhile changes nothing: the server waits for those who are left.
CoopAdminPromotionSequence::CoopAdminPromotionSequence(int frame) : frame(frame)
{
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    if (!session)
        return;
    // Silences the handlers of the interrupted step, so that they don't react while the promotion
    // runs.
    for (eSocketResponseUri uri : {COOP_WAVE_READY, COOP_LOBBY_LEAVE, COOP_LOBBY_BREAKUP})
        session->SetUriResponseCallback(uri, nullptr);
    session->SetUriResponseCallback(COOP_WAVE_ALL_READY, Bind(this, &CoopAdminPromotionSequence::OnAllReady));
}

void CoopAdminPromotionSequence::StartSequence()
{
    if (Ref<SocketIOManager> session = SocketIOManager::Instance())
        session->CreateTask<CoopQuestTask>()->EmitWaveReady(eCoopWaveReadyState::ADMIN_PROMOTION_READY, frame);
}

void CoopAdminPromotionSequence::OnAllReady(int, const SocketMessage& message)
{
    auto ready = static_cast<eCoopWaveReadyState>(message.Read<CoopWaveAllReadyReceiveParam>().ReadyState);
    // The same message also closes other waits, such as QUEST_START_READY; those must not end this
    // one.
    if (ready != eCoopWaveReadyState::ADMIN_PROMOTION_READY)
        return;
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    // The callbacks go before OnSequenceEnd, because the step that begins anew may register its
    // own for the same messages, and a later removal would take those away.
    session->RemoveUriResponseCallback(COOP_WAVE_READY);
    session->RemoveUriResponseCallback(COOP_WAVE_ALL_READY);
    OnSequenceEnd();
}
