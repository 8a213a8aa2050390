/*
 * Chooses at most one unit per step whose union burst begins, and leads it through cut-in,
 * blackout and fade. TryExecUnionBurst hands its choice to StartCutIn; OnCutInEnd pays and starts
 * the skill; SetSkillExeScreen sets the time that updateBlackoutUnit counts, and OnBlackOutEnd
 * then releases everybody. SkillReadyUnit marks a cut-in, the battle's two blackout lists hold who
 * acts and who is hit, and ubUsedCount lets a fade notice a newer blackout.
 */
#include "battle/BattleUnionBurstController.h"

#include "battle/BattleManager.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"

using BattleDefine::DELTA_TIME;
using enum eChargeSkillTurn;

constexpr float FADEOUT_DURATION = 0.5f;

bool BattleUnionBurstController::IsAutoForced(eBattleCategory category)
{
    using enum eBattleCategory;
    return IsReplay(category) || category == ARENA || category == GRAND_ARENA || category == STORY;
}

// What was asked for and can't begin now is forgotten: a tap doesn't wait.
Ref<UnitCtrl> BattleUnionBurstController::NextOfParty()
{
    Ref<UnitCtrl> next;
    // A tap counts in the very frame it names. Marks that were set elsewhere stay, as this only
    // adds to them.
    for (const UnionBurstTap& tap : taps)
        for (const Ref<UnitCtrl>& unit : battle.UnitList)
            unit->IsUbExecTrying |= tap.frame == battle.FrameCount && tap.unitId == unit->UnitId;
    // Goes through the whole list even when somebody is found, as each unit's mark has to be
    // cleared. With several ready, the first in the list wins.
    for (const Ref<UnitCtrl>& unit : battle.UnitList) {
        if (!next && unit->IsAutoOrUbExecTrying() && unit->JudgeSkillReadyAndIsMyTurn())
            next = unit;
        unit->IsUbExecTrying = false;
    }
    return next;
}

// On several devices only one of them has the player who asks. Nobody asks for those who were summoned.
Ref<UnitCtrl> BattleUnionBurstController::NextOfSummoned()
{
    for (const Ref<UnitCtrl>& unit : battle.UnitList)
        if (unit->IsSummonOrPhantom() && unit->CurrentState == ActionState::IDLE && unit->JudgeSkillReadyAndIsMyTurn())
            return unit;
    return nullptr;
}

// The player's come first.
void BattleUnionBurstController::TryExecUnionBurst()
{
    if (battle.IsPauseFrameCount)
        return;   // a story has begun in this step, and a cut-in's end would let the battle go on below it
    Ref<UnitCtrl> next = NextOfParty();
    // In a shared battle the choice from the party is only passed on with onAsk and doesn't begin
    // here; a summoned unit may take its place in this step.
    if (battle.coop.IsShared()) {
        if (next && !next->IsSummonOrPhantom() && !next->unitActionController->Skill1Charging)
            battle.coop.onAsk(*next);
        next = NextOfSummoned();
    }
    for (int i = 0; i < battle.EnemyList.Count() && !next; i++)
        if (UnitCtrl& enemy = *battle.EnemyList[i];
            enemy.CurrentState == ActionState::IDLE && enemy.JudgeSkillReadyAndIsMyTurn())
            next = &enemy;
    if (next && next->unitActionController->Skill1Charging)
        next->ConsumeEnergy();   // lets go what he has charged
    else if (next)
        StartCutIn(*next);
}

void BattleUnionBurstController::StartCutIn(UnitCtrl& unit)
{
    ChargeSkillTurn = unit.IsOther ? ENEMY : PLAYER;
    // Comes before the unit is brought to the front: he may still be among those leaving the last
    // blackout, and would be sent back again.
    FinishBlackFadeOut();
    unit.SetSortOrderFront();
    SkillReadyUnit = &unit;
    battle.cameraShakes.ResetPosition();
    battle.IsPauseFrameCount = true;
    unit.unitActionController->AddBlackoutTarget(unit.UnionBurstSkillId);
    if (battle.coop.IsCoopSkipMode)
        OnCutInEnd(SkillReadyUnit);
    else
        battle.Screen().PlayCutIn(unit, Bind(this, &BattleUnionBurstController::OnCutInEnd, SkillReadyUnit));
}

void BattleUnionBurstController::OnCutInEnd(Ref<UnitCtrl> unit)
{
    if (SkillReadyUnit != unit)
        return;   // it has ended before
    SkillReadyUnit = nullptr;
    battle.IsPauseFrameCount = false;
    for (const List<Ref<UnitCtrl>>* side : {&battle.UnitList, &battle.EnemyList})
        for (const Ref<UnitCtrl>& other : *side)
            other->SetPause(true);
    // A co-op unit skips ConsumeEnergy, as || stops at the first true. When 0 comes back the skill
    // doesn't start, and the blackout has to be ended below, or the units paused above would stay
    // so.
    bool isPaid = unit->IsCoopUnit || unit->ConsumeEnergy() != 0;   // by a charge of his owner's, or with TP
    if (isPaid)
        unit->SetState(ActionState::SKILL_1);
    if (!isPaid || (unit->IsCoopUnit && battle.BlackOutUnitList->IsEmpty()))   // it reaches nobody
        OnBlackOutEnd();
}

void BattleUnionBurstController::AddBlackOutTarget(UnitCtrl& source, UnitCtrl& target)
{
    if (!target.DisableSortOrderFrontOnBlackoutTarget)
        target.SetSortOrderFront();
    battle.Screen().BeginTotal(target);
    // A target named repeatedly is listed, and plays its damage, once per blackout.
    if (battle.BlackoutUnitTargetList.Contains(&target))
        return;
    battle.BlackoutUnitTargetList.Add(&target);
    if (&source != &target)
        target.PlayDamageWhenIdle(false);
}

// A shorter blackout never cuts a longer one.
void BattleUnionBurstController::SetSkillExeScreen(UnitCtrl& unit, float seconds, Color newColor)
{
    ChargeSkillTurn = unit.IsOther ? ENEMY : PLAYER;
    ubUsedCount++;
    color = newColor;
    battle.Screen().SetBlackout(color);
    battle.BlackOutUnitList->AddIfNoContains(&unit);
    // Compares with what is left, not with the whole length: 3.01 s of which 1 s has passed leave
    // 2.01, so a new 1.52 s changes nothing, while 3 s would start the count anew.
    if (blackoutTime - blackoutTimeCounter < seconds) {
        blackoutTimeCounter = 0;
        blackoutTime = seconds;
    }
    // One counter serves overlapping blackouts; a second would add DELTA_TIME twice a step.
    if (!std::exchange(isStarted, true))
        battle.AppendCoroutine(updateBlackoutUnit(), ePauseType::IGNORE_BLACK_OUT, nullptr);
    battle.GamePause(false);   // for those in the list
}

Routine BattleUnionBurstController::updateBlackoutUnit()
{
    for (blackoutTimeCounter += DELTA_TIME; blackoutTime >= blackoutTimeCounter; blackoutTimeCounter += DELTA_TIME)
        co_await NextFrame();
    // The counter keeps its value, so what is left is now negative, and even a next blackout of 0
    // seconds starts its count from 0.
    blackoutTime = 0;
    OnBlackOutEnd();
    isStarted = false;
}

void BattleUnionBurstController::OnBlackOutEnd()
{
    ChargeSkillTurn = NONE;
    for (const Ref<Component>& it : *battle.BlackOutUnitList) {
        auto* unit = dynamic_cast<UnitCtrl*>(it.Get());
        if (!unit)
            continue;   // it has left the field
        if (unit->unionburstLifeStealNum != 0)
            battle.Screen().ShowRecovery(*unit, std::exchange(unit->unionburstLifeStealNum, 0));
        // Remembered for the fade, because the lists are emptied below. What FinishBlackFadeOut
        // finds in them later belongs to a newer blackout.
        leaving.AddIfNoContains(unit);
    }
    battle.Screen().ShowTotals(battle.BlackoutUnitTargetList);
    for (const Ref<UnitCtrl>& unit : battle.BlackoutUnitTargetList)
        leaving.AddIfNoContains(unit);
    battle.BlackOutUnitList->Clear();
    battle.BlackoutUnitTargetList.Clear();
    battle.GamePause(false, true);
    battle.AppendCoroutine(updateBlackOutFadeOut(ubUsedCount), ePauseType::IGNORE_BLACK_OUT, nullptr);
}

// It stays dark when another blackout has begun meanwhile.
Routine BattleUnionBurstController::updateBlackOutFadeOut(int blackout)
{
    for (float left = FADEOUT_DURATION - DELTA_TIME; left > 0; left -= DELTA_TIME) {
        if (blackout != ubUsedCount)
            break;
        // The alpha falls evenly: with 0.25 s left it's half of the colour's own.
        battle.Screen().SetBlackout(color.WithAlpha(color.a * left / FADEOUT_DURATION));
        co_await NextFrame();
    }
    if (blackout == ubUsedCount)
        battle.Screen().SetBlackout(TRANSPARENT);
    FinishBlackFadeOut();
}

// Who acts in another blackout by now stays in front.
void BattleUnionBurstController::FinishBlackFadeOut()
{
    // Taking the list empties it, so calling this again does no harm. Whoever is skipped for being
    // in a blackout list is remembered anew when that blackout ends.
    for (const Ref<UnitCtrl>& unit : std::exchange(leaving, {}))
        if (unit && !IsSkillExeUnit(*unit) && !battle.BlackoutUnitTargetList.Contains(unit))
            unit->SetSortOrderBack();
}

bool BattleUnionBurstController::IsSkillExeUnit(UnitCtrl& unit) const
{
    return SkillReadyUnit == &unit || battle.BlackOutUnitList->Contains(&unit);
}
