#include "battle/action/SkillDefine.h"

#include "battle/action/AccumulativeDamageAction.h"
#include "battle/action/AttackAction.h"
#include "battle/action/FieldAction.h"
#include "battle/action/RatioDamageAction.h"
#include "battle/action/SummonAction.h"

using Create = Shared<ActionParameter> (*)();

template <class Action>
static Shared<ActionParameter> Make()
{
    return MakeShared<Action>();
}

static const Dictionary<eActionType, Create> SkillActionTypeDictionary{
    {eActionType::ATTACK,              Make<AttackAction>},
    {eActionType::REFLEXIVE,           Make<ActionParameter>},   // only tells its children where to search
    {eActionType::SUMMON,              Make<SummonAction>},
    {eActionType::ACCUMULATIVE_DAMAGE, Make<AccumulativeDamageAction>},
    {eActionType::ATTACK_FIELD,        Make<AttackFieldAction>},
    {eActionType::HEAL_FIELD,          Make<HealFieldAction>},
    {eActionType::CHANGE_PARAMETER_FIELD, Make<ChangeParameterFieldAction>},
    {eActionType::RATIO_DAMAGE,        Make<RatioDamageAction>},
    {eActionType::UPPER_LIMIT_ATTACK,  Make<UpperLimitAttackAction>},
    {eActionType::DIVISION,            Make<DivisionAction>},
    {eActionType::PASSIVE,             Make<ActionParameter>},   // counts before the battle begins
};

Shared<ActionParameter> SkillDefine::CreateAction(eActionType type)
{
    auto create = SkillActionTypeDictionary.TryGet(type);
    return create ? (*create)() : nullptr;
}
