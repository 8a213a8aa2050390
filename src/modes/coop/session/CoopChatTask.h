// The stamps that players send each other during a battle.
#pragma once

#include "modes/coop/session/SocketIOBaseTask.h"

class CoopChatTask final : public SocketIOBaseTask {
public:
    static constexpr eSocketTaskType TYPE = eSocketTaskType::COOP_CHAT;
    CoopChatTask();

    void EmitCoopPartyChatMessage(int messageId);   // a stamp's

private:
    void Apply(eSocketResponseUri uri, int viewerId, const SocketMessage& message) override;
};
