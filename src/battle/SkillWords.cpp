/*
 * Maps the numeric details of an action to text ids. The functions are independent of each other,
 * keep no state and look nothing up beyond their arguments. A number they don't know isn't
 * refused: it falls to the last word of its choice, or to NONE for a status type.
 */
#include "battle/SkillWords.h"

#include "core/text/TextId.h"

using Word = eTextId;

eTextId SkillUtility::GetTargetBuffType(int type)
{
    return type == 3 ? Word::SKILL_TEXT_OVERALL : Word::SKILL_TEXT_TARGET;
}

// Whatever is neither 0 nor 1 counts as the enemy's side.
eTextId SkillUtility::GetTargetPassiveType(int type)
{
    return type == 0   ? Word::SKILL_TEXT_MYSELF_OVERALL
           : type == 1 ? Word::SKILL_TEXT_ALLY_OVERALL
                       : Word::SKILL_TEXT_ENEMY_OVERALL;
}

// Only a change above 0 is a rise, so 0 gets the word for a fall.
eTextId SkillUtility::GetUpDownText(float change, bool isLevelUp)
{
    if (change > 0)
        return isLevelUp ? Word::SKILL_TEXT_BUFFER_VALUE : Word::SKILL_TEXT_GAIN;
    return isLevelUp ? Word::SKILL_TEXT_DEBUFF_VALUE : Word::SKILL_TEXT_REDUCE;
}

// Barriers 1 and 2 keep off physical and magic damage, 3 and 4 heal by it; 5 and 6 do so with both.
eTextId SkillUtility::GetBarrierTypeText(int barrier)
{
    return barrier == 2 || barrier == 4   ? Word::TYPE_MAGIC
           : barrier == 5 || barrier == 6 ? Word::TYPE_PHYSIC_AND_MAGIC
                                          : Word::TYPE_PHYSIC;
}

// Absorbing goes first and ignores isLevelUp, which only chooses between the two words for
// barriers that keep damage off.
eTextId SkillUtility::GetBarrierEffectText(int barrier, bool isLevelUp)
{
    bool absorbs = barrier == 3 || barrier == 4 || barrier == 6;
    return absorbs ? Word::SKILL_TEXT_ABSORB : isLevelUp ? Word::SKILL_TEXT_INVALIDATE : Word::SKILL_TEXT_INVALIDATION;
}

eTextId SkillUtility::GetValueFormat(int valueType)
{
    return valueType == 1 ? Word::SKIL_TEXT_VALUE : Word::SKILL_TEXT_PERCENTAGE;
}
eTextId SkillUtility::GetDamageAttributeText(int damageType)
{
    return damageType == 1 ? Word::TYPE_PHYSIC : Word::TYPE_MAGIC;
}
eTextId SkillUtility::GetDurationDodgeText(int kind)
{
    return kind == 1 ? Word::SKILL_TEXT_DODGE : Word::SKILL_TEXT_INVALIDATION;
}

eTextId SkillUtility::GetStatusTypeBuff(int statusType)
{
    // The place in this list is the status type without its last digit, so the order matters: 41 /
    // 10 = 4 gives MAGIC_DEFENSE.
    constexpr eTextId WORDS[] = {Word::NONE,
                                 Word::ATTACK,
                                 Word::DEFENSE,
                                 Word::MAGIC_ATTACK,
                                 Word::MAGIC_DEFENSE,
                                 Word::DODGE_RATE,
                                 Word::CRITICAL_RATE,
                                 Word::MAGIC_CRITICAL_RATE,
                                 Word::ENERGY_GAIN_AMOUNT,
                                 Word::HP_DRAIN};
    int kind = statusType / 10;   // the last digit tells whether it rises
    // Keeps the index inside the list: 100 and above give NONE, and so do negative types and those
    // below 10.
    return kind > 0 && kind < 10 ? WORDS[kind] : Word::NONE;
}
