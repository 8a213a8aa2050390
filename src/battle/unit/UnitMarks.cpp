/*
 * Runs the seals, postponed states, stealth and changed search areas of a unit. Each is started by
 * a plain method that sets the state and appends a routine, which counts the time down and takes
 * the state back. Icons change together with the state, so a routine has to know whether it is the
 * last one to end.
 */
#include "battle/unit/UnitMarks.h"

#include "battle/BattleManager.h"
#include "battle/action/ActionParameter.h"
#include "battle/unit/UnitCtrl.h"

// Adds up the seals of all actions and caps the sum at the highest Max: 2 with a Max of 3 and 4
// with a Max of 5 make 6, cut to 5. The single counts aren't capped, so surplus seals fill the
// place of those that run out.
int SealData::GetCurrentCount() const
{
    int max = 0, count = 0;
    for (const auto& [actionId, seals] : SealSubDataDic) {
        max = std::max(max, seals.Max);
        count += seals.Count;
    }
    return std::min(max, count);
}

void UnitCtrl::AddSeal(eStateIconType kind, const ActionParameter& action, int max, float time)
{
    if (!SealDictionary.ContainsKey(kind))
        SealDictionary.Add(kind, {});
    SealData& seal = SealDictionary[kind];
    // Asked before the new seal is counted, so that the icon appears with the first one only.
    if (seal.GetCurrentCount() == 0)
        ShowSeal(kind, &action);
    // The Max of an action is taken from its first seal and kept, even when its count falls back
    // to 0.
    if (!seal.SealSubDataDic.ContainsKey(action.ActionId))
        seal.SealSubDataDic.Add(action.ActionId, {.Max = max});
    seal.SealSubDataDic[action.ActionId].Count++;
    AppendCoroutine(updateSeal(kind, action.ActionId, time), ePauseType::SYSTEM, this);
}

Routine UnitCtrl::updateSeal(eStateIconType kind, int actionId, float time)
{
    for (; time > 0 && !IdleOnly && !IsDead; co_await NextFrame())
        time -= DeltaTimeForPause();
    SealData& seal = SealDictionary[kind];
    // The icon goes when no action has a seal of this kind left.
    if (--seal.SealSubDataDic[actionId].Count == 0 && seal.GetCurrentCount() == 0)
        ShowSeal(kind, nullptr);
}

void UnitCtrl::ShowSeal(eStateIconType kind, const ActionParameter* action)
{
    battleManager->Screen().ChangeStateIcon(*this, kind, action);
    battleManager->Screen().ShowSeal(*this, kind, action);
}

void UnitCtrl::AddUbAbnormal(const UbAbnormalData& state)
{
    // The list and the routine share one object, so ExecUbAbnormal sees the Timer that the routine
    // counts down.
    auto pending = MakeShared<UbAbnormalData>(state);
    UbAbnormalDataList.Add(pending);
    battleManager->Screen().ChangeStateIcon(*this, eStateIconType::UB_DISABLE, true);
    AppendCoroutine(updateUbAbnormal(pending), ePauseType::SYSTEM, this);
}

Routine UnitCtrl::updateUbAbnormal(Shared<UbAbnormalData> pending)
{
    do {
        co_await NextFrame();
        pending->Timer -= BattleDefine::DELTA_TIME;
    } while (pending->Timer > 0 && !IsDead);
    // Remove fails if ExecUbAbnormal has already taken the state, and then the icon is not
    // switched off a second time.
    if (UbAbnormalDataList.Remove(pending))
        battleManager->Screen().ChangeStateIcon(*this, eStateIconType::UB_DISABLE, false);
}

void UnitCtrl::ExecUbAbnormal()
{
    while (!UbAbnormalDataList.IsEmpty()) {   // the newest first
        Shared<UbAbnormalData> pending = UbAbnormalDataList.Last();
        UbAbnormalDataList.Remove(pending);
        battleManager->Screen().ChangeStateIcon(*this, eStateIconType::UB_DISABLE, false);
        // A state whose wait has run out is dropped. The others begin only now and last their full
        // EffectTime.
        if (pending->Timer > 0)
            SetAbnormalState(pending->AbnormalState,
                             {.Source = this, .Duration = pending->EffectTime, .MainValue = pending->Value});
    }
}

void UnitCtrl::Hide(float time)
{
    IsStealth = true;
    AppendCoroutine(updateStealth(time), ePauseType::SYSTEM);
}

Routine UnitCtrl::updateStealth(float time)
{
    for (; time > 0; co_await NextFrame())
        time -= BattleDefine::DELTA_TIME;
    IsStealth = false;
}

void UnitCtrl::ChangeSearchArea(float width, float time, bool reduceEnergy, float energyRate)
{
    SearchAreaSize = width;
    IsReduceEnergyDictionary[static_cast<int>(eReduceEnergyType::SEARCH_AREA)] = reduceEnergy;
    // One routine serves all changes. A second call replaces its time, rate and mode while it
    // runs: 3 seconds left become 10 if the new call says 10.
    bool isRunning = searchAreaChange.isRunning;
    searchAreaChange = {true, time, energyRate};
    if (!isRunning)
        AppendCoroutine(updateChangeSearchArea(), ePauseType::SYSTEM, this);
}

Routine UnitCtrl::updateChangeSearchArea()
{
    bool& reducesEnergy = IsReduceEnergyDictionary[static_cast<int>(eReduceEnergyType::SEARCH_AREA)];
    for (;; co_await NextFrame()) {
        if (reducesEnergy) {
            SetEnergy(energy - DeltaTimeForPause() * searchAreaChange.energyRate, eSetEnergyType::BY_MODE_CHANGE);
            // SetEnergy clamps at 0, so the comparison is exact.
            if (energy == 0 || IsDead)
                break;
        } else if ((searchAreaChange.time -= DeltaTimeForPause()) < 0) {
            break;
        }
    }
    reducesEnergy = searchAreaChange.isRunning = false;
    SearchAreaSize = StartSearchAreaSize;
}
