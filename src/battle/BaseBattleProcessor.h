// What a mode does in its own way while a battle runs. The battle asks at fixed moments; as it stands here it answers for
// an ordinary quest without rewards, stories or a server.
#pragma once

#include "battle/BattleDefine.h"
#include "engine/base/Callback.h"
#include "engine/base/List.h"

#include <optional>

class BattleManager;
class UnitCtrl;
enum class eBattleResult : int;
enum class eResourceId : int;
enum class eSkeletonCharacterAnimeId : int;
struct ContinuousUnit;
struct UnitDamageInfo;
struct UnitData;
struct UnitParameter;

class BaseBattleProcessor : public Object {
public:
    explicit BaseBattleProcessor(BattleManager& battle) : battleManager(battle) {}

    // The start
    virtual int GetSeed() const;
    virtual int GetFrameRate() const { return 0; }           // that it is drawn with; 0: as the player likes it
    virtual float GetActionStartTime() const { return 0; }   // until then the player's units wait
    virtual void AddUnitSkillUseCount(Dictionary<int, int>& /* by the skills */, int /* unitId */) {}
    virtual void SetupHpAndEnergy() {}
    virtual void SetupHpAndEnergyAfterApplyPassiveSkill() {}
    virtual void PrepareBattle() {}
    virtual void CleanUpData() {}
    virtual bool IsAwaited() { return false; }   // others fight along, and aren't ready yet; asked once all units are there
    virtual bool Update() { return true; }             // each frame; false: nothing of the battle goes on in it
    virtual void Step(bool /* the clock runs */) {}    // each step

    // Enemies; those of the tower and the dungeon bring along how they stood before
    virtual const List<Shared<UnitParameter>>& GetEnemyAtWaveIdx(int wave) const;
    virtual Shared<ContinuousUnit> GetContinuousUnit(int, const UnitData&) const { return nullptr; }
    virtual bool CheckContinuousUnitDead(int wave, const UnitData& unit) const;   // then it doesn't come
    virtual void ModifyUnitCtrl(UnitCtrl&, const UnitData&) {}   // before it takes its values
    virtual void SetupDropItem(UnitCtrl&, int wave, int enemyId);   // gold and rewards; nothing
    virtual void SetupTreasureBoxEffect(UnitCtrl& enemy);   // in what they come
    virtual void SetupEnemyStartProcess(UnitCtrl& enemy, int index);
    virtual bool IsBossKnown() const { return false; }   // to the player; then it doesn't show itself again
    virtual std::optional<EnemyEntry> GetEntry(const UnitCtrl&) const { return std::nullopt; }   // of who doesn't walk in
    virtual void SortPosition(List<Ref<UnitCtrl>>& units) const;   // who reaches least stands in front
    virtual Shared<UnitDamageInfo> CreateDamageData(const UnitCtrl& unit) const;   // what it has done, for the reports
    virtual bool JudgeIgnoreUnit(const UnitCtrl&) const { return false; }   // whether a side stands without it

    // Stories; 0 for none
    virtual int GetNextWaveStartStoryId() const { return 0; }
    virtual int GetWaveEndStoryId() const { return 0; }
    virtual bool TellsStories() const { return true; }   // or only stops for them, as the battle did when they were told

    // The log
    virtual bool IsLogged() const { return true; }   // if the server wants it
    virtual int GetSystemId() const { return 0; }    // of which kind of battle it is

    // The end
    virtual void OnDeadLastUnit(UnitCtrl&) {}
    virtual void FinishWave();     // leads on to the next one
    virtual void BattleRecovery(UnitCtrl& unit) const;   // before it
    virtual void FinishBattle();   // reports it, and calls CallbackRequestFinishBattle
    virtual void BattleRetire() {}   // the player gives up; queues what the server is to be told
    virtual float GetWaitTimeWhenFinishBattle() const { return 0; }
    virtual float GetResultWaitTime(eBattleResult result) const;

    // How that is seen
    virtual void PlayTimeup(Action<> onEnd);
    virtual eResourceId getVexelResourceId() const;      // the sign above the winners
    virtual float getZoomPosY() const { return 4780; }   // the camera looks at them from there: the lower, the lower they stand
    virtual float GetDropTreasureBoxDeltaTime() const { return BattleDefine::DELTA_TIME; }   // boxes come by that clock
    struct ResultMotions {
        eSkeletonCharacterAnimeId first, loop;
    };
    virtual ResultMotions GetResultAnimeId(const UnitCtrl& boss) const;   // whom nobody has defeated
    virtual int GetResultBossPositionY() const { return 0; }              // so much lower he stands then

protected:
    virtual eUnitRespawnPos getUnitRespawnPos(int index) const;

    BattleManager& battleManager;
};
