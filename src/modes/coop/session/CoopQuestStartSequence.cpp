/*
 * Brings the admin and the other members into the same quest, one after the other. The admin asks
 * the server for it first and then reports ready; the others report at once, wait until all are
 * ready and only then ask themselves. After a change of admin it runs again from StartSequence.
 */
#include "modes/coop/session/CoopQuestStartSequence.h"

#include "modes/coop/session/CoopQuestRequests.h"
#include "modes/coop/session/CoopUtility.h"
#include "network/ApiManager.h"

using enum eSocketResponseUri;

void CoopQuestStartSequence::StartSequence()
{
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    if (!session)
        return;
    session->CreateTask<CoopLobbyTask>();
    session->SetUriResponseCallback(COOP_WAVE_READY, nullptr);
    Hear(COOP_WAVE_ALL_READY, &CoopQuestStartSequence::OnAllReady);
    Hear(COOP_LOBBY_LEAVE, &CoopQuestStartSequence::OnLeave);
    if (IsAdmin())
        SendQuestStart();
    else
        EmitWaveReady(eCoopWaveReadyState::QUEST_START);
}

// A restart doesn't ask again. The lobby's chat may still be waiting for an answer.
void CoopQuestStartSequence::SendQuestStart()
{
    // A member who becomes admin after asking gets here again, and OnQuestStarted now makes him
    // report ready instead of ending.
    if (std::exchange(isRequestSent, true))
        return OnQuestStarted();
    CoopUtility::WaitForApiTaskEnd(Bind(this, &CoopQuestStartSequence::AskForQuest));
}

void CoopQuestStartSequence::AskForQuest()
{
    auto api = ApiManager::Instance();
    // The host sends 1 even if isUseTicket is false.
    api->AddCoopStartPostParam({.lobbyId = Coop().LobbyId,
                                .useTicket = isUseTicket || Coop().IsHost() ? USE_TICKET_FLAG : UNUSE_TICKET_FLAG});
    api->Exec(Bind(this, &CoopQuestStartSequence::OnQuestStarted), &CoopUtility::LeaveAfterRefusal);
}

void CoopQuestStartSequence::OnQuestStarted()
{
    if (IsAdmin())
        EmitWaveReady(eCoopWaveReadyState::QUEST_START);
    else
        End();
}

void CoopQuestStartSequence::OnAllReady(int, const SocketMessage& message)
{
    // The waves use this message too, so other states are passed over.
    if (StateIn(message) != eCoopWaveReadyState::QUEST_START)
        return;
    if (IsAdmin())
        End();
    else
        SendQuestStart();
}

void CoopQuestStartSequence::End()
{
    // Without a listener the shared flag isn't set either.
    if (!OnSequenceEnd)
        return;
    OnSequenceEnd();
    Coop().IsReceivedWaveAllReady = true;
}

void CoopQuestStartSequence::OnLeave(int viewerId, const SocketMessage& message)
{
    if (IsPromotionNeeded(viewerId, Coop().AdminViewerId, message))
        Promote(0, Bind(this, &CoopQuestStartSequence::StartSequence));
}
