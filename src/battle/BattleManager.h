// One battle, from its first step to its end. It runs in steps of 1/60 s, in which everything happens in one fixed order:
// the same seed, party and opponents give the same battle on every device, however fast it draws, and without a screen.
//
//     BattleStart.cpp  both sides come onto the field
//     BattleFrame.cpp  the step, and how many of them a frame takes
//     BattleWaves.cpp  who has won a wave, and the way to the next one
//     BattleEnd.cpp    the end, and the line-up of the winners
//     BattleSummon.cpp  units and fields that skills bring onto the battlefield
//
// Whoever opens a battle hands it a BattleOpening and hears of its end. It asks nothing about the player or the mode;
// what modes do differently their BaseBattleProcessor answers, and what is to be seen the BattleScreen shows.
#pragma once

#include "battle/BattleCoop.h"
#include "battle/BattleDefine.h"
#include "battle/BattleLogRecorder.h"
#include "battle/BattleRandom.h"
#include "battle/BattleScreen.h"
#include "battle/BattleTimeScale.h"
#include "battle/BattleUnionBurstController.h"
#include "battle/CoroutineManager.h"
#include "battle/effect/CameraShakes.h"
#include "battle/unit/PassiveSkills.h"
#include "data/BattleStage.h"

#include <optional>

class BaseBattleProcessor;
class FieldDataBase;
class UnitCtrl;
struct BattleLogType;
struct SummonData;

NAMED_ENUM(eBattleGameState, PLAY, IDLE, WAIT_WAVE_END, NEXT_WAVE_PROCESS)

struct BattleOpening {
    Shared<BattleStage> stage;
    List<Shared<UnitParameter>> party;
    List<CoopPartner> partners{};     // who fight along
    std::function<std::unique_ptr<BaseBattleProcessor>(BattleManager&)> createProcessor;   // null: a plain battle
    BattleScreen* screen = nullptr;   // must outlive the battle; null: nobody looks
    bool isAuto = false;              // the party's union bursts begin by themselves
    List<UnionBurstTap> taps{};       // of a battle that was fought before
    Shared<BattleLogType> log{};      // what the server wants to be told; null: nothing
};

class BattleManager final : public Component, public IBattleManagerForBattleSkeletonController {
public:
    BattleManager();
    ~BattleManager() override;

    void Init(BattleOpening opening);
    bool BattleReady() const { return isReady; }   // the screen may fade in; then it begins

    Action<eBattleResult> onEnd;       // once the winners stand there, or the loser lies
    Action<> onDecided;                // in the step that decides a wave: a side's last one falls, or the time is up

    // The two sides, and what stands between them
    Shared<BattleStage> Stage;
    List<Ref<UnitCtrl>> UnitList, EnemyList;   // the player's, and those of this wave
    const List<Ref<UnitCtrl>>& SideOf(const UnitCtrl& unit) const;
    const List<Ref<UnitCtrl>>& OpponentsOf(const UnitCtrl& unit) const;
    void RemoveFromSide(UnitCtrl& unit);
    List<Ref<UnitCtrl>> UnitCtrls;                    // the party, in the order of its places
    Ref<UnitCtrl> DecoyUnit, DecoyOther;              // draw all single attacks to themselves
    Shared<CoroutineData::Units> BlackOutUnitList = MakeShared<CoroutineData::Units>();   // their bursts run
    List<Ref<UnitCtrl>> BlackoutUnitTargetList;
    Ref<UnitCtrl> GetBossUnit() const { return bossUnit; }   // of the last wave; without a boss its first enemy
    Ref<UnitCtrl> FindEnemy(int unitId) const;

    // What skills bring
    static void PrepareSummon(int unitId);             // so that nobody waits for it later
    Ref<UnitCtrl> Summon(const SummonData& summon);   // null: nobody can come, and the log tells why
    static eUnitRespawnPos SearchRespawnPos(eUnitRespawnPos owner, const List<Ref<UnitCtrl>>& side, int summonId);
    void ExecField(const Shared<FieldDataBase>& field);
    bool ExistsField(int actionId, bool isOther) const;   // laid by this action, on the enemies' side or not, and there now

    // How it stands
    int FrameCount = 0;   // steps of this wave, from a multiple of 100000 on
    int CurrentWave = 0;
    float TimeLimit = 0;   // seconds left
    int GetMiliLimitTime() const { return static_cast<int>(TimeLimit * 1000); }
    eBattleGameState GameState{};
    eBattleResult BattleResult{-1};
    eBattleCategory BattleCategory{};
    bool OnlyAutoClearFlag = false;      // the player has left everything to his units
    bool IsBossBattle = false;           // in this wave
    bool IsSortBackBossBattle = false;   // some boss is drawn behind the others
    bool IsPauseFrameCount = false;      // no step may run
    float ActionStartTimeCounter = 0;    // before it is over the player's units don't act
    int UnitCount = 0;                   // the next unit's instance id
    int FieldIndex = 0;                  // of the newest field on the ground
    List<int64_t> ExecutedActionList;    // executions on their way
    HashSet<std::string> PendingReactions;   // templates of effects that come alone, and are about to
    BattleRandom random;
    CameraShakes cameraShakes{random};
    BattleLog battleLog{*this};
    BattleLogRecorder recorder;
    BattleTimeScale battleTimeScale{*this};
    BattleUnionBurstController unionBursts{*this};
    BattleCoop coop{*this};

    void AppendCoroutine(Routine routine, ePauseType pauseType, Ref<Component> unit) override;
    void RemoveCoroutine(Ref<Component> unit) { coroutines.RemoveCoroutine(unit); }
    void CallAtEndOfStep(Action<> action) { atEndOfStep.push_back(std::move(action)); }
    void GamePause(bool isPaused, bool isBlackoutEnd = false);
    void GamePauseOnFrameEnd() { pauseOnFrameEnd = true; }   // of the frames that are drawn; the last word counts
    void GameResumeOnFrameEnd() { pauseOnFrameEnd = false; }
    void SetPauseTimeLimit(bool isPaused) { isPauseTimeLimit = isPaused; }

    // Units tell
    void CallbackStanbyDone(UnitCtrl& unit);
    void CallbackStartDashDone(UnitCtrl& unit);
    void CallbackDead(UnitCtrl& unit);
    void CallbackActionEnd(int64_t actionId) { ExecutedActionList.Remove(actionId); }
    bool GetAdvPlayed() const { return startAdvPlayed; }

    // Processors ask
    void NextWaveProcess();
    void WinWave();   // its aim is reached, whoever still stands
    void CallbackRequestFinishBattle();   // the end was reported
    void PlayStory(int storyId, Action<> onEnd);
    void RunOutBattleResult();   // the winners leave for the next adventure

    PassiveSkills passiveSkills;

    BattleScreen& Screen() const { return *screen; }
    BaseBattleProcessor& Processor() const { return *battleProcessor; }

    // By the template: TP for each skill, for a kill, and how much of the damage becomes TP, by the place in the party
    float energyGainValueSkillFront = 0, energyGainValueSkillMiddle = 0, energyGainValueSkillBack = 0;
    float energyStackValueDefeat = 300;
    float energyStackRatioDamagedFront = 0.5f, energyStackRatioDamagedMiddle = 0.75f, energyStackRationDamageBack = 1;
    void Fields(FieldList& list) override;

    // For the figures
    float DeltaTime() const override { return BattleDefine::DELTA_TIME; }
    void AddUnitSkeletonControllerList(Ref<BattleSkeletonController> controller) override;
    void RemoveUnitSkeletonControllerList(Ref<BattleSkeletonController> controller) override;

private:
    void Wake() override;
    void Update() override;
    void CatchUp();
    void updateFrame();
    void EachFigure(void (BattleSkeletonController::*update)());
    void EndByTime();
    Routine TellTimeUp();

    // The start
    Routine CreateUnits(List<Shared<UnitParameter>> party, List<CoopPartner> partners);
    Ref<UnitCtrl> CreatePartnerUnit(const Shared<UnitParameter>& parameter, int place);
    void BeginBattle();
    void Enlist(UnitCtrl& unit);   // gives it its number, and a record of what it does
    bool IsBossWave(int wave) const;
    void onDieEnemy(Ref<UnitCtrl> enemy);
    Routine GoOnAfterStory(bool isFast, Action<> onEnd);
    Ref<UnitCtrl> CreateUnit(const Shared<UnitParameter>& parameter, bool isOther, bool isPartner = false);
    Ref<UnitCtrl> CreateFigure(const Shared<UnitParameter>& parameter, Ref<SceneObject> parent, bool isOther);
    void LoadEnemy(const Shared<UnitParameter>& parameter, int wave);
    void ChooseBoss();
    void setupCurrentEnemy();

    // Waves
    bool IsSideDead(const List<Ref<UnitCtrl>>& side) const;
    void endFight(const List<Ref<UnitCtrl>>& winners);
    void endFightOfNobody();
    bool IsWaveOver() const;
    void finishWave();
    Routine updateNextBattleWalk();
    void incrementWave();

    // The end
    void finishBattle(eBattleResult result);
    void TakePartsFromSides();
    Routine WaitAndStartUnitMove();
    List<Ref<UnitCtrl>> RecreateDeadUnits() const;   // answers the whole party, the fallen last
    Routine WalkToResult();
    Routine StartResult();
    Routine RunOut(Ref<UnitCtrl> unit);

    BattleScreen* screen;
    BattleScreen nobody;
    std::unique_ptr<BaseBattleProcessor> battleProcessor;
    CoroutineManager coroutines{BlackOutUnitList};
    List<Ref<BattleSkeletonController>> unitSkeletonControllerList;
    std::vector<Action<>> atEndOfStep;
    Ref<SceneObject> unitParent, enemyParent;

    List<List<Ref<UnitCtrl>>> allWaveEnemyUnitCtrlList;   // all waves wait from the beginning
    Ref<UnitCtrl> bossUnit;
    List<Ref<UnitCtrl>> divisionParts;   // at the end, of whoever was divided
    Dictionary<int, List<Shared<FieldDataBase>>> fields;   // by the action that has laid them; also those that are over
    float deltaTimeAccumulated = 0, cutinSkipTimeAccumulated = 0;
    bool isReady = false, hasStepRun = false;
    bool isPauseTimeLimit = false;
    std::optional<bool> pauseOnFrameEnd;
    bool allStandByDone = false, startAdvPlayed = false;
    int nextWaveStartStoryId = 0;
    int rupee = 0;

    bool playerAllDead = false, otherAllDead = false;
    float actionWaitTime = 0;   // how long executions may still keep a decided wave open
};
