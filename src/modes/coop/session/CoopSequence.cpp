/*
 * Gives the handshakes their common means: sending and reading the ready states, and finding out
 * whether the admin's work must pass to another. If it must, Promote runs a nested sequence and
 * calls back at its end.
 */
#include "modes/coop/session/CoopSequence.h"

#include "player/UserData.h"

bool CoopSequence::IsAdmin() { return Coop().AdminViewerId == UserData::Instance()->UserInfo->ViewerId; }

bool CoopSequence::IsAdminGone()
{
    PartyUserInfo admin = Coop().GetPartyUserInfo(Coop().AdminViewerId);
    // An id that is not in the list gives an uninitialized record, which does not count as gone.
    return admin.IsInitialized && !admin.IsOnline();
}

void CoopSequence::EmitWaveReady(eCoopWaveReadyState state)
{
    if (Ref<SocketIOManager> session = SocketIOManager::Instance())
        session->CreateTask<CoopQuestTask>()->EmitWaveReady(state);
}

eCoopWaveReadyState CoopSequence::StateIn(const SocketMessage& allReady)
{
    return static_cast<eCoopWaveReadyState>(allReady.Read<CoopWaveAllReadyReceiveParam>().ReadyState);
}

// After the quest the server needs nobody who reports.
bool CoopSequence::IsPromotionNeeded(int viewerId, int adminViewerId, const SocketMessage& message)
{
    return viewerId == adminViewerId && message.Read<CoopLobbyLeaveReceiveParam>().WebProcessFlag <= 0;
}

void CoopSequence::Promote(int frame, Action<> onEnd)
{
    coopAdminPromotionSequence = MakeShared<CoopAdminPromotionSequence>(frame);
    // Set before the start, so that no end can go unheard.
    coopAdminPromotionSequence->OnSequenceEnd = std::move(onEnd);
    coopAdminPromotionSequence->StartSequence();
}
