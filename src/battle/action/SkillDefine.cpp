#include "battle/action/SkillDefine.h"

#include "battle/action/AccumulativeDamageAction.h"
#include "battle/action/AttackAction.h"
#include "battle/action/ChangePatternAction.h"
#include "battle/action/ConditionAction.h"
#include "battle/action/GiveValueAction.h"
#include "battle/action/LoopTriggerAction.h"
#include "battle/action/ModeChangeAction.h"
#include "battle/action/RatioDamageAction.h"
#include "battle/action/RevivalAction.h"
#include "battle/action/TriggerAction.h"
#include "battle/action/WaveStartIdleAction.h"

using Create = Shared<ActionParameter> (*)();

template <class Action>
static Shared<ActionParameter> Make()
{
    return MakeShared<Action>();
}

static const Dictionary<eActionType, Create> SkillActionTypeDictionary{
    {eActionType::ATTACK,              Make<AttackAction>},
    {eActionType::REFLEXIVE,           Make<ActionParameter>},   // only tells its children where to search
    {eActionType::MODE_CHANGE,         Make<ModeChangeAction>},
    {eActionType::TRIGER,              Make<TriggerAction>},
    {eActionType::CHANGE_PATTERN,      Make<ChangePatternAction>},
    {eActionType::IF_FOR_CHILDREN,     Make<IfForChildlenAction>},
    {eActionType::REVIVAL,             Make<RevivalAction>},
    {eActionType::GIVE_VALUE_AS_ADDITIVE, Make<GiveValueAdditiveAction>},
    {eActionType::GIVE_VALUE_AS_MULTIPLE, Make<GiveValueMultipleAction>},
    {eActionType::IF_FOR_ALL,          Make<IfForAllAction>},
    {eActionType::DESTROY,             Make<DestroyAction>},
    {eActionType::ACCUMULATIVE_DAMAGE, Make<AccumulativeDamageAction>},
    {eActionType::LOOP_TRIGGER,        Make<LoopTriggerAction>},
    {eActionType::IF_HAS_TARGET,       Make<IfHasTargetAction>},
    {eActionType::WAVE_START_IDLE,     Make<WaveStartIdleAction>},
    {eActionType::SKILL_EXEC_COUNT,    Make<SkillExecCountAction>},
    {eActionType::RATIO_DAMAGE,        Make<RatioDamageAction>},
    {eActionType::UPPER_LIMIT_ATTACK,  Make<UpperLimitAttackAction>},
    {eActionType::PASSIVE,             Make<ActionParameter>},   // counts before the battle begins
};

Shared<ActionParameter> SkillDefine::CreateAction(eActionType type)
{
    auto create = SkillActionTypeDictionary.TryGet(type);
    return create ? (*create)() : nullptr;
}
