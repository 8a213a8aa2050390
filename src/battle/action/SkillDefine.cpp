#include "battle/action/SkillDefine.h"

#include "battle/action/AccumulativeDamageAction.h"
#include "battle/action/AttackAction.h"
#include "battle/action/RatioDamageAction.h"

using Create = Shared<ActionParameter> (*)();

template <class Action>
static Shared<ActionParameter> Make()
{
    return MakeShared<Action>();
}

static const Dictionary<eActionType, Create> SkillActionTypeDictionary{
    {eActionType::ATTACK,              Make<AttackAction>},
    {eActionType::REFLEXIVE,           Make<ActionParameter>},   // only tells its children where to search
    {eActionType::ACCUMULATIVE_DAMAGE, Make<AccumulativeDamageAction>},
    {eActionType::RATIO_DAMAGE,        Make<RatioDamageAction>},
    {eActionType::UPPER_LIMIT_ATTACK,  Make<UpperLimitAttackAction>},
    {eActionType::PASSIVE,             Make<ActionParameter>},   // counts before the battle begins
};

Shared<ActionParameter> SkillDefine::CreateAction(eActionType type)
{
    auto create = SkillActionTypeDictionary.TryGet(type);
    return create ? (*create)() : nullptr;
}
