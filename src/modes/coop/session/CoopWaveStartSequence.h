// Before each wave: everybody's units stand on the field, and the admin gives the sign.
#pragma once

#include "modes/coop/session/CoopSequence.h"

class BattleManager;

class CoopWaveStartSequence final : public CoopSequence {
public:
    explicit CoopWaveStartSequence(Ref<BattleManager> battleManager) : battleManager(battleManager) {}

    void StartSequence();
    Action<> OnSequenceEnd;   // the wave may begin

private:
    void GetReady(int playingViewerId);
    void OnAllReady(int viewerId, const SocketMessage& message);
    void OnWaveStart(int viewerId, const SocketMessage& message);
    void OnLeave(int viewerId, const SocketMessage& message);
    void ChooseAdmin();
    void End();

    Ref<BattleManager> battleManager;
    bool isAllReady = false;   // only the sign is missing
};
