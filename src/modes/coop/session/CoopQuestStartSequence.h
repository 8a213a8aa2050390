// On the way from the lobby into the quest: the admin begins it for all, and the others get the same one.
#pragma once

#include "modes/coop/session/CoopSequence.h"

class CoopQuestStartSequence final : public CoopSequence {
public:
    static constexpr int USE_TICKET_FLAG = 1, UNUSE_TICKET_FLAG = 0;

    explicit CoopQuestStartSequence(bool isUseTicket) : isUseTicket(isUseTicket) {}

    void StartSequence();
    Action<> OnSequenceEnd;   // the quest stands in CoopTempData, its battle in TempData

private:
    void OnAllReady(int viewerId, const SocketMessage& message);
    void OnLeave(int viewerId, const SocketMessage& message);
    void SendQuestStart();
    void AskForQuest();
    void OnQuestStarted();
    void End();

    const bool isUseTicket;
    bool isRequestSent = false;
};
