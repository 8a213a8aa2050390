/*
 * Turns the kind of an action into a new object of the class that carries it out, and tells what a
 * kind means for a partner's union burst. CreateAction looks the kind up in a table of functions
 * and calls the one it finds. SkillActionCoopOwner doesn't use that table but has its own lists,
 * so a kind added to the one isn't known to the other: it counts as NONE until it is listed there
 * too.
 */
#include "battle/action/SkillDefine.h"

#include "battle/action/AccumulativeDamageAction.h"
#include "battle/action/AilmentAction.h"
#include "battle/action/AttackAction.h"
#include "battle/action/ChangePatternAction.h"
#include "battle/action/ChargeAction.h"
#include "battle/action/ChargeEnergyAction.h"
#include "battle/action/ConditionAction.h"
#include "battle/action/ContinuousAttackAction.h"
#include "battle/action/EnchantAction.h"
#include "battle/action/FieldAction.h"
#include "battle/action/GiveValueAction.h"
#include "battle/action/HealAction.h"
#include "battle/action/KnockAction.h"
#include "battle/action/LoopMotionBuffDebuffAction.h"
#include "battle/action/LoopTriggerAction.h"
#include "battle/action/ModeChangeAction.h"
#include "battle/action/MoveAction.h"
#include "battle/action/RatioDamageAction.h"
#include "battle/action/RevivalAction.h"
#include "battle/action/SealAction.h"
#include "battle/action/SearchAreaChangeAction.h"
#include "battle/action/SummonAction.h"
#include "battle/action/TriggerAction.h"
#include "battle/action/WaveStartIdleAction.h"

using Create = Shared<ActionParameter> (*)();

// Gives every class a function of the same signature, so that one table can hold them all. The
// class has to derive from ActionParameter and be constructible without arguments; whatever it
// needs beyond that must be set on the object afterwards.
template <class Action>
static Shared<ActionParameter> Make()
{
    return MakeShared<Action>();
}

// A kind maps to exactly one class, but a class may serve several kinds: REFLEXIVE and PASSIVE
// both get the plain ActionParameter, as they do nothing of their own when they are carried out.
// The table is a static object of this file, so the static initialisers of other files can't count
// on its being filled.
static const Dictionary<eActionType, Create> SkillActionTypeDictionary{
    {eActionType::ATTACK,                   Make<AttackAction>},
    {eActionType::MOVE,                     Make<MoveAction>},
    {eActionType::KNOCK,                    Make<KnockAction>},
    {eActionType::HEAL,                     Make<HealAction>},
    {eActionType::CURE,                     Make<CureAction>},
    {eActionType::BARRIER,                  Make<BarrierAction>},
    {eActionType::REFLEXIVE,                Make<ActionParameter>},   // only tells its children where to search
    {eActionType::CHANGE_SPEED,             Make<ChangeSpeedAction>},
    {eActionType::SLIP_DAMAGE,              Make<SlipDamageAction>},
    {eActionType::BUFF_DEBUFF,              Make<BuffDebuffAction>},
    {eActionType::CHARM,                    Make<CharmAction>},
    {eActionType::BLIND,                    Make<BlindAction>},
    {eActionType::SILENCE,                  Make<SilenceAction>},
    {eActionType::MODE_CHANGE,              Make<ModeChangeAction>},
    {eActionType::SUMMON,                   Make<SummonAction>},
    {eActionType::CHARGE_ENERGY,            Make<ChargeEnergyAction>},
    {eActionType::TRIGER,                   Make<TriggerAction>},
    {eActionType::DAMAGE_CHARGE,            Make<DamageChargeAction>},
    {eActionType::CHARGE,                   Make<ChargeAction>},
    {eActionType::DECOY,                    Make<DecoyAction>},
    {eActionType::NO_DAMAGE,                Make<NoDamageAction>},
    {eActionType::CHANGE_PATTERN,           Make<ChangePatternAction>},
    {eActionType::IF_FOR_CHILDREN,          Make<IfForChildlenAction>},
    {eActionType::REVIVAL,                  Make<RevivalAction>},
    {eActionType::CONTINUOUS_ATTACK,        Make<ContinuousAttackAction>},
    {eActionType::GIVE_VALUE_AS_ADDITIVE,   Make<GiveValueAdditiveAction>},
    {eActionType::GIVE_VALUE_AS_MULTIPLE,   Make<GiveValueMultipleAction>},
    {eActionType::IF_FOR_ALL,               Make<IfForAllAction>},
    {eActionType::SEARCH_AREA_CHANGE,       Make<SearchAreaChangeAction>},
    {eActionType::DESTROY,                  Make<DestroyAction>},
    {eActionType::CONTINUOUS_ATTACK_NEARBY, Make<ContinuousAttackNearByAction>},
    {eActionType::ENCHANT_LIFE_STEAL,       Make<EnchantLifeStealAction>},
    {eActionType::ENCHANT_STRIKE_BACK,      Make<EnchantStrikeBackAction>},
    {eActionType::ACCUMULATIVE_DAMAGE,      Make<AccumulativeDamageAction>},
    {eActionType::SEAL,                     Make<SealAction>},
    {eActionType::ATTACK_FIELD,             Make<AttackFieldAction>},
    {eActionType::HEAL_FIELD,               Make<HealFieldAction>},
    {eActionType::CHANGE_PARAMETER_FIELD,   Make<ChangeParameterFieldAction>},
    {eActionType::UB_CHANGE_TIME,           Make<UbChangeSpeedAction>},
    {eActionType::LOOP_TRIGGER,             Make<LoopTriggerAction>},
    {eActionType::IF_HAS_TARGET,            Make<IfHasTargetAction>},
    {eActionType::WAVE_START_IDLE,          Make<WaveStartIdleAction>},
    {eActionType::SKILL_EXEC_COUNT,         Make<SkillExecCountAction>},
    {eActionType::RATIO_DAMAGE,             Make<RatioDamageAction>},
    {eActionType::UPPER_LIMIT_ATTACK,       Make<UpperLimitAttackAction>},
    {eActionType::REGENERATION,             Make<RegenerationAction>},
    {eActionType::BUFF_DEBUFF_CLEAR,        Make<BuffDebuffClearAction>},
    {eActionType::LOOP_MOTION_BUFF_DEBUFF,  Make<LoopMotionBuffDebuffAction>},
    {eActionType::DIVISION,                 Make<DivisionAction>},
    {eActionType::CHANGE_BODY_WIDTH,        Make<ChangeBodyWidthAction>},
    {eActionType::IF_EXISTS_FIELD_FOR_ALL,  Make<IfExistsFieldForAllAction>},
    {eActionType::STEALTH,                  Make<StealthAction>},
    {eActionType::PASSIVE,                  Make<ActionParameter>},   // counts before the battle begins
};

Shared<ActionParameter> SkillDefine::CreateAction(eActionType type)
{
    // A kind without a row gives an empty pointer instead of an error, so the caller has to test
    // the result. Each call makes a new object: two SEAL actions of one skill get two SealActions,
    // each with its own values.
    auto create = SkillActionTypeDictionary.TryGet(type);
    return create ? (*create)() : nullptr;
}

SkillDefine::eCoopOwnerBehaviour SkillDefine::SkillActionCoopOwner(eActionType type)
{
    using enum eActionType;
    // Built at the first call and kept from then on. No kind here may also stand in the test
    // below, which comes first and would win.
    static const HashSet<eActionType> FORWARDED{
        ATTACK, HEAL, CURE, BARRIER, CHANGE_SPEED, SLIP_DAMAGE, BUFF_DEBUFF, CHARM, BLIND, SILENCE, CHARGE_ENERGY, DECOY,
        NO_DAMAGE, CONTINUOUS_ATTACK, SEARCH_AREA_CHANGE, DESTROY, ENCHANT_LIFE_STEAL, ENCHANT_STRIKE_BACK,
        ACCUMULATIVE_DAMAGE, SEAL, ATTACK_FIELD, HEAL_FIELD, CHANGE_PARAMETER_FIELD, UB_CHANGE_TIME, UPPER_LIMIT_ATTACK,
        REGENERATION, BUFF_DEBUFF_CLEAR, LOOP_MOTION_BUFF_DEBUFF, PASSIVE};
    // The two kinds of continuous attack part here: CONTINUOUS_ATTACK_NEARBY keeps the owner on
    // the field, while CONTINUOUS_ATTACK is forwarded.
    if (type == MODE_CHANGE || type == CHANGE_PATTERN || type == CONTINUOUS_ATTACK_NEARBY)
        return eCoopOwnerBehaviour::REMAIN;
    // Whatever is in neither list ends up as NONE. REVIVAL, KNOCK and RATIO_DAMAGE do, for
    // example, although the table has a class for each of them.
    return FORWARDED.Contains(type) ? eCoopOwnerBehaviour::FORWERD : eCoopOwnerBehaviour::NONE;
}
