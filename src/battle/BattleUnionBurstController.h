// Whose union burst comes next, and the blackout in which it runs: the field turns dark, and only who bursts goes on.
//
//     a step ends, somebody is ready     StartCutIn: his targets are found, and no step runs while the cut-in plays
//     the cut-in has ended               OnCutInEnd: it costs his TP, and his skill begins
//     the skill begins                   SetSkillExeScreen: a blackout for as long as its author wants
//     the blackout is over               everybody goes on, while the darkness fades
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Fields.h"
#include "engine/base/List.h"
#include "engine/base/Math.h"
#include "engine/scene/Routine.h"

class BattleManager;
class UnitCtrl;
enum class eBattleCategory : int;

NAMED_ENUM(eChargeSkillTurn, INVALID_VALUE = -1, NONE, PLAYER, ENEMY)

// The player asks for somebody's burst.
struct UnionBurstTap {
    int unitId = 0;
    int frame = 0;   // the BattleManager's FrameCount
};

class BattleUnionBurstController : public Object {
public:
    explicit BattleUnionBurstController(BattleManager& battle) : battle(battle) {}

    static bool IsAutoForced(eBattleCategory category);   // nobody can tap in these battles
    bool IsAutoMode = false;                              // the player's units burst by themselves
    List<UnionBurstTap> taps;                             // that come by themselves

    void TryExecUnionBurst();   // at the end of each step; at most one begins
    eChargeSkillTurn ChargeSkillTurn{};   // whose burst runs

    void AddBlackOutTarget(UnitCtrl& source, UnitCtrl& target);
    void SetSkillExeScreen(UnitCtrl& unit, float seconds, Color color);
    void SetBlackoutTimeZero() { blackoutTime = 0; }   // it ends with the next step
    bool IsSkillExeUnit(UnitCtrl& unit) const;
    bool IsPlayCutin() const { return static_cast<bool>(SkillReadyUnit); }

    void StartCutIn(UnitCtrl& unit);

private:
    Ref<UnitCtrl> NextOfParty();
    Ref<UnitCtrl> NextOfSummoned();
    void OnCutInEnd(Ref<UnitCtrl> unit);
    Routine updateBlackoutUnit();
    void OnBlackOutEnd();
    Routine updateBlackOutFadeOut(int blackout);
    void FinishBlackFadeOut();

    BattleManager& battle;
    Ref<UnitCtrl> SkillReadyUnit;   // whose cut-in plays
    bool isStarted = false;         // somebody counts the time
    float blackoutTime = 0, blackoutTimeCounter = 0;
    int ubUsedCount = 0;            // blackouts so far
    Color color{};                   // of the newest
    List<Ref<UnitCtrl>> leaving;    // stay in front until the darkness has faded
};
