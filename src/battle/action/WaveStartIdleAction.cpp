/*
 * Hides a unit at the start of a wave and lets it walk in after a delay. ExecActionOnWaveStart
 * moves it off the field and starts updateIdle, which counts the time down and then sets it
 * walking. It stays transparent until ExecAction gives its colour back.
 */
#include "battle/action/WaveStartIdleAction.h"

#include "battle/BattleManager.h"
#include "battle/action/Skill.h"
#include "battle/unit/UnitCtrl.h"

static bool IsAlone(const UnitCtrl& source)
{
    for (const Ref<UnitCtrl>& unit : source.Battle().SideOf(source))
        if (unit.Get() != &source && unit->Hp > 0)
            return false;
    return true;
}

void WaveStartIdleAction::ExecActionOnWaveStart(Skill& skill, UnitCtrl& source, UnitActionController&)
{
    if (IsAlone(source)) {
        // With no living ally beside it the unit doesn't hide, and the skill gets the unit's own
        // search width as its range.
        source.SkillAreaWidthList.Set(skill.SkillId, source.SearchAreaSize);
        return;
    }
    source.IdleOnly = true;
    source.transform().SetLocalPosX(source.IsOther ? -BattleDefine::INVISIBLE_X : BattleDefine::INVISIBLE_X);
    source.SetAlpha(0);
    source.AppendCoroutine(updateIdle(&source), ePauseType::SYSTEM, &source);
}

Routine WaveStartIdleAction::updateIdle(Ref<UnitCtrl> source)
{
    const BattleManager& battle = source->Battle();
    source->IsMoveSpeedForceZero = true;
    source->SetLeftDirection(source->IsOther);
    float time = Value[eValueNumber::VALUE_1] + (battle.IsBossBattle ? battle.GetBossUnit()->UnitAppearDelay : 0);
    // A step is taken off before the first check, so a time of 0 causes no wait.
    for (time -= source->DeltaTimeForPause(); time >= 0; time -= source->DeltaTimeForPause()) {
        if (battle.GameState == eBattleGameState::WAIT_WAVE_END)
            break;
        co_await NextFrame();
    }
    source->IsMoveSpeedForceZero = false;
    // When the wave ends first, the unit is shown at once and doesn't walk in.
    if (battle.GameState == eBattleGameState::WAIT_WAVE_END) {
        source->SetEnableColor();
        co_return;
    }
    source->SetLeftDirection(source->IsOther);
    source->IdleOnly = false;
    source->SetState(ActionState::WALK);
}

void WaveStartIdleAction::ExecAction(const ActionExecution& execution)
{
    if (execution.source.GetCurrentSkeletonCtrl()->CurColor().a == 0)
        execution.source.SetEnableColor();
}
