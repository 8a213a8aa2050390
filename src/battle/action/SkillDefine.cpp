#include "battle/action/SkillDefine.h"

#include "battle/action/AccumulativeDamageAction.h"
#include "battle/action/AttackAction.h"
#include "battle/action/ChargeAction.h"
#include "battle/action/ContinuousAttackAction.h"
#include "battle/action/EnchantAction.h"
#include "battle/action/KnockAction.h"
#include "battle/action/MoveAction.h"
#include "battle/action/RatioDamageAction.h"

using Create = Shared<ActionParameter> (*)();

template <class Action>
static Shared<ActionParameter> Make()
{
    return MakeShared<Action>();
}

static const Dictionary<eActionType, Create> SkillActionTypeDictionary{
    {eActionType::ATTACK, Make<AttackAction>},
    {eActionType::MOVE, Make<MoveAction>},
    {eActionType::KNOCK, Make<KnockAction>},
    {eActionType::REFLEXIVE, Make<ActionParameter>},   // only tells its children where to search
    {eActionType::DAMAGE_CHARGE, Make<DamageChargeAction>},
    {eActionType::CHARGE, Make<ChargeAction>},
    {eActionType::CONTINUOUS_ATTACK, Make<ContinuousAttackAction>},
    {eActionType::CONTINUOUS_ATTACK_NEARBY, Make<ContinuousAttackNearByAction>},
    {eActionType::ENCHANT_LIFE_STEAL, Make<EnchantLifeStealAction>},
    {eActionType::ENCHANT_STRIKE_BACK, Make<EnchantStrikeBackAction>},
    {eActionType::ACCUMULATIVE_DAMAGE, Make<AccumulativeDamageAction>},
    {eActionType::RATIO_DAMAGE, Make<RatioDamageAction>},
    {eActionType::UPPER_LIMIT_ATTACK, Make<UpperLimitAttackAction>},
    {eActionType::PASSIVE, Make<ActionParameter>},   // counts before the battle begins
};

Shared<ActionParameter> SkillDefine::CreateAction(eActionType type)
{
    auto create = SkillActionTypeDictionary.TryGet(type);
    return create ? (*create)() : nullptr;
}
