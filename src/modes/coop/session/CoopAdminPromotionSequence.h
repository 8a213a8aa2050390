// The member who reports for all has left while the others waited for something. They agree on another one, and begin
// anew what was interrupted:
//
//     promotion = MakeShared<CoopAdminPromotionSequence>(battle.FrameCount);
//     promotion->OnSequenceEnd = Bind(this, &CoopWaveStartSequence::BeginAnew);
//     promotion->StartSequence();
#pragma once

#include "engine/base/Callback.h"

class SocketMessage;

class CoopAdminPromotionSequence final : public Object {
public:
    explicit CoopAdminPromotionSequence(int frame);   // where the player's battle stands; 0 without one

    void StartSequence();
    Action<> OnSequenceEnd;   // CoopTempData knows the new one then

private:
    void OnAllReady(int viewerId, const SocketMessage& message);

    const int frame;
};
