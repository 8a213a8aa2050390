// One wave of a quest that several players fight together. The member whose turn it is brings his party, the others send in
// a unit each now and then. It agrees with their devices on when each union burst begins, and hands over at the wave's end:
// to the lobby, where the next wave or the next member's turn begins, or to the result.
#pragma once

#include "battle/BaseBattleProcessor.h"
#include "battle/BattleManager.h"
#include "modes/coop/battle/SupportGauges.h"

class CoopAdminPromotionSequence;
class CoopQuestFinishSequence;
class CoopSuspension;
class CoopTempData;
class CoopWaveStartSequence;
class SocketMessage;
enum class eSocketResponseUri : int;

BattleOpening OpenCoopBattle();   // the first wave that is still to be won, as it stands

class CoopBattleProcessor final : public BaseBattleProcessor {
public:
    explicit CoopBattleProcessor(BattleManager& battle);
    ~CoopBattleProcessor() override;
    static CoopBattleProcessor* Of(const BattleManager& battle);   // null: this battle isn't shared

    // For the panels at the bottom
    bool IsMainPlayer() const;                  // whose party fights
    bool IsSupportSkillInactive() const;        // nobody may burst now
    void RequestSupportSkill(UnitCtrl& unit);   // a tap on one of the player's own who wait outside
    SupportGauges supportGauges;

    Action<> onAway;         // he has hidden the window
    Action<> onNewSession;   // the player was away for a moment: whoever hears others has to say so again

    int GetSeed() const override;
    int GetFrameRate() const override { return 30; }
    int GetSystemId() const override;

    bool IsAwaited() override;
    void SetupHpAndEnergy() override;
    void PrepareBattle() override;
    void CleanUpData() override;
    Shared<ContinuousUnit> GetContinuousUnit(int wave, const UnitData& unit) const override;
    Shared<UnitDamageInfo> CreateDamageData(const UnitCtrl& unit) const override;

    bool Update() override;
    void Step(bool isClockRunning) override;
    void OnDeadLastUnit(UnitCtrl& unit) override;
    void FinishBattle() override;
    float GetWaitTimeWhenFinishBattle() const override;
    float getZoomPosY() const override { return 4935; }   // what is told of the winners stands below them
    eResourceId getVexelResourceId() const override;

private:
    static CoopTempData& Coop();
    void InitializeCoopUriCallback();
    void Hear(eSocketResponseUri uri, void (CoopBattleProcessor::*method)(int, const SocketMessage&));
    void StartCoopProcess();
    void Ask(UnitCtrl& unit, int ownerId);

    void onReceiveLobbyLeave(int viewerId, const SocketMessage& message);
    void onReceiveAllDead(int viewerId, const SocketMessage& message);
    void onReceiveNoticeSkill(int viewerId, const SocketMessage& message);
    void onReceiveInvokeSkill(int viewerId, const SocketMessage& message);

    void CheckAdminChange();
    void changeCoopAdmin();
    void EndAdminChange(bool wasPaused);

    void ResumeCoopSameWave();
    void CatchUp();
    void AwaitOpenSkill();

    bool HasMoreWaves() const;
    Routine ReportAfterRecovery();
    void Report();
    void callbackCoopNextWave();
    void callbackQuestFinish(eBattleResult result);
    void StopEnemies();
    void resolveInvalidTimeUp();

    Ref<CoopSuspension> suspension;
    Shared<CoopWaveStartSequence> waveStart;
    Shared<CoopQuestFinishSequence> questFinish;
    Shared<CoopAdminPromotionSequence> adminPromotionSequence;
    bool hasBegun = false;          // everybody is ready
    bool isAdminChanging = false;   // who reports for all has left
    bool isDeadTold = false;
    int askedFrame = -1;            // the server hasn't answered yet
};
