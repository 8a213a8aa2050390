// Skills for units in a TestBattle.
#pragma once

#include "battle/action/SkillDefine.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"

// One execution of an action. Answers which of those that depend on it are to follow, where it decides that.
inline Dictionary<int, bool> ExecOnce(ActionParameter& action, const Shared<Skill>& skill, UnitCtrl& source, UnitCtrl& target,
                                      int num = 0)
{
    ActionValues values = action.EffectiveValues();
    Dictionary<int, bool> enabled;
    action.ExecAction({source, target, num, *source.unitActionController, skill, 0, values, enabled});
    return enabled;
}

// One more skill of a unit, written as the master data would say it.
struct TestSkill {
    explicit TestSkill(UnitCtrl& owner, int id = 77) : owner(owner), id(id)
    {
        skill->SkillId = id;
        skill->AnimId = UnitCtrl::Motion::SKILL;
        skill->SkillNum = 3;
        owner.unitActionController->skillDictionary.Set(id, skill);
        owner.SkillUseCount.Set(id, 0);
    }

    // It bears the next number, from 1. By default it concerns the unit itself.
    ActionParameter& Add(eActionType type, const List<int>& details, const List<float>& values = {}, List<float> times = {0},
                         eTargetAssignment side = eTargetAssignment::OWNER_SITE)
    {
        Shared<ActionParameter> action = SkillDefine::CreateAction(type);
        action->ActionType = type;
        action->ActionId = skill->ActionParameters.Count() + 1;
        auto detail = [&](int place) { return place < details.Count() ? details[place] : 0; };
        action->ActionDetail1 = detail(0);
        action->ActionDetail2 = detail(1);
        action->ActionDetail3 = detail(2);
        for (int i = 0; i < values.Count(); i++)
            action->Value[static_cast<eValueNumber>(i)] = values[i];
        for (float time : times)
            action->ActionExecTimeList.Add({time});
        action->ActionWeightSum = static_cast<float>(times.Count());
        action->TargetAssignment = side;
        action->TargetSort = side == eTargetAssignment::OWNER_SITE ? PriorityPattern::OWNER : PriorityPattern::NEAR;
        action->Direction = DirectionType::ALL;
        action->TargetNum = 1;
        skill->ActionParameters.Add(action);
        return *action;
    }

    void Prepare() const
    {
        for (const Shared<ActionParameter>& action : skill->ActionParameters)
            action->ExecActionOnStart(*skill, owner, *owner.unitActionController);
    }

    bool Use() const { return owner.unitActionController->StartAction(id); }

    UnitCtrl& owner;
    int id;
    Shared<Skill> skill = MakeShared<Skill>();
};
