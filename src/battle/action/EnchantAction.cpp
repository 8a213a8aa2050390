/*
 * Two actions that give a unit a stock of something to use up later. The strike-back one learns
 * its limit in ExecActionOnStart from the pieces of the effect's circle, and each ExecAction then
 * fills only the places that the target still has free. The life-steal one passes two whole
 * numbers on and keeps nothing itself.
 */
#include "battle/action/EnchantAction.h"

#include "battle/BattleUtil.h"
#include "battle/action/UnitActionController.h"
#include "battle/effect/CircleEffectChild.h"
#include "battle/unit/UnitCtrl.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

using enum eValueNumber;

// How many there can be is seen from the pieces of the circle.
void EnchantStrikeBackAction::ExecActionOnStart(Skill&, UnitCtrl&, UnitActionController&)
{
    bool isToy = ActionDetail2 == static_cast<int>(eStrikeBackEffectType::TOY);
    bool isZeved = ActionDetail2 == static_cast<int>(eStrikeBackEffectType::ZEVED);
    if (!isToy && !isZeved)
        return;
    auto circle = ResourceManager::Instance()->LoadResourceImmediately<SceneObject>(
        isToy ? eResourceId::FX_TOY_STRIKE_BACK : eResourceId::FX_ZEVED_STRIKE_BACK);
    // Without a circle places keeps its 0, and ExecAction finds no free place.
    if (!circle)
        return;
    List<Ref<CircleEffectChild>> pieces = circle->GetComponentsInChildren<CircleEffectChild>(true);
    places = pieces.Count();
    // The first piece speaks for all of them; an empty circle has none to ask.
    endTime = pieces.IsEmpty() ? 0 : pieces[0]->EndTime;
}

void EnchantStrikeBackAction::ExecAction(const ActionExecution& execution)
{
    auto type = static_cast<eStrikeBackEffectType>(ActionDetail2);
    // With 8 places and 6 of them taken, a VALUE_3 of 5 adds only 2.
    int free = places - execution.target.StrikeBackCount(type);
    execution.target.AddStrikeBacks({.StrikeBackType = static_cast<StrikeBackData::eStrikeBackType>(ActionDetail1),
                                     .EffectType = type,
                                     .Damage = BattleUtil::Truncate(execution.values[VALUE_1]),
                                     .EndTime = endTime,
                                     .skill = execution.skill,
                                     .action = this},
                                    std::min(BattleUtil::Truncate(execution.values[VALUE_3]), free));
}

void EnchantLifeStealAction::ExecAction(const ActionExecution& execution)
{
    execution.target.AddLifeSteal(
        {BattleUtil::Truncate(execution.values[VALUE_1]), BattleUtil::Truncate(execution.values[VALUE_3])});
}
