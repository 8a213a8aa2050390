// At the end of each wave: the admin reports how it ended, the server decides how the quest goes on, and all learn it.
//
//     finish.InitQuestFinish(battleManager, stage.NumStartWave - 1, stage.CurrentCoopUnit);
//     finish.OnWaveEnd = ...;    the next party's turn, or the next wave: over the lobby's screen
//     finish.OnQuestEnd = ...;   the results
//     finish.StartSequence();
#pragma once

#include "modes/coop/session/CoopSequence.h"

class BattleManager;
enum class eBattleResult : int;
struct CoopWaveResultReceiveParam;

class CoopQuestFinishSequence final : public CoopSequence {
public:
    void InitQuestFinish(Ref<BattleManager> battleManager, int currentWave,
                         const List<List<Shared<CoopWaveEnemyData>>>& coopUnits);
    void StartSequence();

    Action<> OnWaveEnd;
    Action<eBattleResult> OnQuestEnd;

private:
    enum class eSequenceState { INITIAL, API_SEND, API_RECEIVED, ADMIN_CHANGE };

    void SendWaveFinish();
    void SendWaveResult();
    void Send(Action<> queueRequest);
    void applyResult(const CoopWaveResultReceiveParam& answer);
    void onReceiveWaveFinishParam();
    void OnFinished();   // all know it

    void OnAllReady(int viewerId, const SocketMessage& message);
    void OnQuestFinish(int viewerId, const SocketMessage& message);
    void OnLeave(int viewerId, const SocketMessage& message);
    Routine PromoteAfterAnswer();

    Ref<BattleManager> battleManager;
    int currentWave = 0;   // from 0
    List<Shared<CoopWaveEnemyData>> coopUnits;   // who stood against the party
    eBattleResult battleResult{-1};              // the battle's, then the server's
    eCoopDecideType resultType = eCoopDecideType::INVALID_VALUE;
    eSequenceState sequenceState = eSequenceState::INITIAL;
};
