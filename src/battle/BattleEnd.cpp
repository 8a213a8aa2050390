/*
 * Takes a battle from its result to the call of onEnd. finishBattle records the first result,
 * stops the clock and sets the units to idle; CallbackRequestFinishBattle lets divided units
 * become whole and then starts the wait. After a victory the party and its helpers run to their
 * places before the result is shown; otherwise it follows the wait directly. divisionParts links
 * the first two: finishBattle fills it and the callback empties it. RunOutBattleResult is a
 * separate exit to the right.
 */
#include "battle/BaseBattleProcessor.h"
#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/scene/World.h"

#include <cmath>

constexpr float WIN_WALK_SPEED = 1600, REST_AFTER_WALK = 0.6f;
constexpr float RESULT_POS_DIFF_MIN = 0.1f;   // whoever is so near has arrived

void BattleManager::finishBattle(eBattleResult result)
{
    // A later result is ignored, such as TIME_OVER after a victory.
    if (BattleResult != eBattleResult::INVALID_VALUE)
        return;
    BattleResult = result;
    isPauseTimeLimit = true;
    battleTimeScale.StopSlowEffect();
    battleTimeScale.SetSpeedupFlag(false);
    for (const List<Ref<UnitCtrl>>* side : {&EnemyList, &UnitList})
        for (const Ref<UnitCtrl>& unit : *side)
            unit->IdleOnly = true;
    TakePartsFromSides();
    battleProcessor->FinishBattle();
}

// Reports tell of whoever has divided. Its parts are only seen, until it is whole again.
void BattleManager::TakePartsFromSides()
{
    // Goes through a copy, since the side itself is changed. Three parts of one unit put their
    // source there once, but all three go into divisionParts.
    for (List<Ref<UnitCtrl>>* side : {&EnemyList, &UnitList})
        for (const Ref<UnitCtrl>& part : List(*side))
            if (part->IsDivision()) {
                side->Remove(part);
                side->AddIfNoContains(part->SummonSource);
                divisionParts.Add(part);
            }
}

void BattleManager::CallbackRequestFinishBattle()
{
    Action<> end = Bind(this, [this] { StartRoutine(WaitAndStartUnitMove()); });
    for (const Ref<UnitCtrl>& part : std::exchange(divisionParts, {})) {
        part->DisappearForDivision(true, true);
        UnitCtrl& source = *part->SummonSource;
        if (source.IsDead || !source.IsDivisionSourceForDamage)
            continue;
        source.ReturnFromDivision();
        // The first source to be restored takes the continuation along and leaves an empty action,
        // so neither a second source nor the call below starts the end again.
        source.StartUndoDivision(std::exchange(end, nullptr), BattleResult == eBattleResult::TIME_OVER);
    }
    end();   // unless somebody has to become whole first
}

Routine BattleManager::WaitAndStartUnitMove()
{
    co_await Seconds(battleProcessor->GetWaitTimeWhenFinishBattle());
    // The walk joins the battle's own coroutines, which advance by DELTA_TIME; that is why it
    // counts in DELTA_TIME itself.
    if (BattleResult == eBattleResult::WIN)
        AppendCoroutine(WalkToResult(), ePauseType::SYSTEM, nullptr);
    else
        StartRoutine(StartResult());
}

Routine BattleManager::StartResult()
{
    screen->ShowEnd(BattleResult);
    co_await Seconds(battleProcessor->GetResultWaitTime(BattleResult));
    onEnd(BattleResult);
}

static bool HasArrived(const UnitCtrl& unit, float x, float targetX)
{
    // Only x counts. Running right to 280, a unit at 279.95 or at 300 has arrived, so a long step
    // can't carry it past the target for good.
    return std::abs(x - targetX) <= RESULT_POS_DIFF_MIN || (unit.IsLeftDir() ? x <= targetX : x >= targetX);
}

// The fallen come back for the victory, from outside and behind all others. A replay only shows who was left.
List<Ref<UnitCtrl>> BattleManager::RecreateDeadUnits() const
{
    List<Ref<UnitCtrl>> party = UnitCtrls, fallen;
    // Also drops the empty slots. The fallen are collected here and added last, so they get the
    // last places.
    party.RemoveAll([&](const Ref<UnitCtrl>& unit) {
        if (unit && unit->IsDead)
            fallen.Add(unit);
        return !unit || unit->IsDead;
    });
    if (IsReplay(BattleCategory))
        return party;
    for (const Ref<UnitCtrl>& unit : fallen) {
        party.Add(unit);
        unit->transform().SetLocalPosition({BattleDefine::INVISIBLE_X, BattleDefine::QUEST_WIN_POS_Y, 0});
        unit->SetEnableColor();
        unit->sceneObject->SetActive(true);
    }
    return party;
}

// In one row; who stands in front of it comes to the right.
static Vector3 PlaceInRow(int place, int count)
{
    // Five units stand at 560, 280, 0, -280 and -560; a single one stands at 0.
    float x = BattleDefine::QUEST_WIN_OFFSET * (static_cast<float>(count - 1) / 2 - static_cast<float>(place));
    return {x, BattleDefine::QUEST_WIN_POS_Y, 0};
}

// The whole party runs there, each at a pace of its own, and those who have helped it.
Routine BattleManager::WalkToResult()
{
    struct Walker {
        Ref<UnitCtrl> unit;
        Vector3 target;
        float pace;   // 0 once it stands there
    };
    constexpr int ORDER_IN_MIDDLE = 5000;
    List<Walker> walkers;
    List<Ref<UnitCtrl>> party = RecreateDeadUnits();
    bool isAlone = coop.CoopUnitsDictionary.Count() == 0;
    for (int place = 0; place < party.Count(); place++)
        walkers.Add({party[place], isAlone ? PlaceInRow(place, party.Count()) : coop.PlaceOfWinner(0, place), 1});
    for (const BattleCoop::Winner& helper : coop.HelpersForVictory())
        walkers.Add({helper.unit, helper.place, 1});
    for (auto& [unit, target, pace] : walkers) {
        // At a pace of 1 a unit covers about 26.7 in a step, at 0.8 about 21.3 and at 1.2 it is
        // 32.
        pace = random.Float(0.8f, 1.2f);
        if (!isAlone)   // in several rows, one before the other
            unit->GetCurrentSkeletonCtrl()->SetDepth(ORDER_IN_MIDDLE - static_cast<int>(target.y) * 8);
        // HasArrived goes by this direction, so it has to be set before the first step.
        unit->SetLeftDirection(target.x < unit->X());
        unit->PlayAnime(UnitCtrl::Motion::RUN, true);
    }
    for (bool isAnybodyWalking = true; isAnybodyWalking;) {
        isAnybodyWalking = false;
        for (auto& [unit, target, pace] : walkers) {
            if (pace == 0)
                continue;
            Vector3 from = unit->transform().LocalPosition(), way = target - from;
            // Asked before the division below: whoever gets past it is more than 0.1 away, so the
            // length isn't 0.
            if (HasArrived(*unit, from.x, target.x)) {
                unit->transform().SetLocalPosition(target);
                unit->PlayAnime(UnitCtrl::Motion::IDLE, true);
                pace = 0;
                continue;
            }
            Vector3 next = from + way * (WIN_WALK_SPEED * BattleDefine::DELTA_TIME * pace / way.Length());
            // Whoever reaches the target in this step still counts as walking; the next pass sets
            // it to idle.
            unit->transform().SetLocalPosition(HasArrived(*unit, next.x, target.x) ? target : next);
            isAnybodyWalking = true;
        }
        if (isAnybodyWalking)
            co_await NextFrame();
    }
    for (float rest = BattleDefine::DELTA_TIME; rest <= REST_AFTER_WALK; rest += BattleDefine::DELTA_TIME)
        co_await NextFrame();
    StartRoutine(StartResult());
}

void BattleManager::RunOutBattleResult()
{
    for (const Ref<UnitCtrl>& unit : UnitCtrls)
        if (unit)
            StartRoutine(RunOut(unit));
    for (const auto& [viewerId, helpers] : coop.CoopUnitsDictionary)
        for (const Ref<UnitCtrl>& helper : helpers)
            StartRoutine(RunOut(helper));
}

// However large they are shown by now
Routine BattleManager::RunOut(Ref<UnitCtrl> unit)
{
    // At a size of 0.5 that is 1200 a second until x is past 775. Read once, so a later change of
    // size has no effect.
    const float size = unit->sceneObject->LocalScale().x, speed = 2400 * size, outside = 1550 * size;
    unit->SetLeftDirection(false);
    unit->PlayAnime(UnitCtrl::Motion::RUN, true);
    while (unit && unit->X() <= outside) {
        co_await NextFrame();
        unit->transform().SetLocalPosX(unit->X() + speed * World::Current().DeltaTime());
    }
}
