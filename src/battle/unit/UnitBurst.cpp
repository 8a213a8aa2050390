/*
 * Judges whether a unit may start its union burst now. JudgeSkillReadyAndIsMyTurn in the header
 * asks isMyTurn first, which deals with charging bursts, and then IsSkillReady, which looks at the
 * battle, the gauge, the unit's own state and its reach. Nothing here starts the burst: apart from
 * clearing OnlyAutoClearFlag, these functions change nothing themselves.
 */
#include "battle/BattleManager.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"

// The tower and the dungeon let nobody burst who is still on his way onto the field.
static bool MustStandFirst(eBattleCategory category)
{
    using enum eBattleCategory;
    for (eBattleCategory strict : {DUNGEON, TOWER, TOWER_REHEARSAL, TOWER_EX, TOWER_REPLAY, TOWER_EX_REPLAY})
        if (category == strict)
            return true;
    return false;
}

bool UnitCtrl::isMyTurn() const
{
    // Once a charge turn is set, a unit passes only while its own skill 1 is charging.
    return battleManager->unionBursts.ChargeSkillTurn == eChargeSkillTurn::NONE || unitActionController->Skill1Charging;
}

bool UnitCtrl::IsSkillReady() const
{
    const BattleManager& battle = *battleManager;
    const UnitActionController& skills = *unitActionController;
    bool mayAnybodyBurst = battle.GameState == eBattleGameState::PLAY && battle.GetAdvPlayed() &&
                           battle.ActionStartTimeCounter <= 0 &&
                           (StandByDone || !MustStandFirst(battle.BattleCategory));
    // A burst without a level counts as level 0, so a full gauge alone isn't enough.
    bool hasBurst = Energy() >= BattleDefine::SKILL_ENERGY_MAX && !GetIsReduceEnergy() &&
                    SkillLevels.Get(UnionBurstSkillId, 0) != 0;
    // SKILL_1 rules out a new burst except during its charge time.
    bool isFree = CurrentState != ActionState::DAMAGE && CurrentState != ActionState::DIE &&
                  (CurrentState != ActionState::SKILL_1 || skills.Skill1IsChargeTime) && !ModeChangeEnd &&
                  !skills.Skill1ModeChanging && !isAwakeMotion;
    return mayAnybodyBurst && hasBurst && IsStanding() && isFree && !IsUnableActionState() &&
           !IsAbnormalState(eAbnormalState::SILENCE) && !IsConfusionOrConvert() && HasSkillTarget();
}

bool UnitCtrl::HasSkillTarget() const
{
    // Looked up by the present UnionBurstSkillId, so an exchanged burst is measured by its own
    // width.
    float width = SkillAreaWidthList[UnionBurstSkillId];
    for (const Ref<UnitCtrl>& unit : battleManager->OpponentsOf(*this))
        if (judgeFrontAreaTarget(*unit, width))
            return true;
    return false;
}

// A tap counts whatever the unit does; by itself it bursts only while it stands idle.
bool UnitCtrl::IsAutoOrUbExecTrying()
{
    bool wouldBurstByItself = battleManager->unionBursts.IsAutoMode && CurrentState == ActionState::IDLE;
    // The flag falls only if the tap made the difference: the burst was possible, and the unit
    // wouldn't have begun it by itself.
    if (IsUbExecTrying && !wouldBurstByItself && JudgeSkillReadyAndIsMyTurn())
        battleManager->OnlyAutoClearFlag = false;
    return IsUbExecTrying || wouldBurstByItself;
}
