/*
 * Turns the master rows of a skill's actions into texts, values and sprite names. The text
 * functions fetch the rows through ActionsOf, pack each with NumbersFor and let NumberOf work out
 * the one number that fills the text. GetSkillData goes another way: ValuesAt raises the raw
 * values by the level and leaves the unit's attack out. Whatever looks up a skill needs the
 * MasterDataManager to be in place.
 */
#include "battle/SkillUtility.h"

#include "battle/BattleUtil.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/skill/MasterSkillData.h"
#include "engine/base/Format.h"

#include <cmath>

// The cases differ in which values hold the base and its growth per level, and in how they round,
// so moving a type to another group changes the number on the screen.
std::optional<float> SkillUtility::NumberOf(eActionType type, const Numbers& is)
{
    using enum eActionType;
    const auto [v1, v2, v3, v4, v5, v6, v7] = is.values;
    float level = is.level;
    switch (type) {
    // At level 10, values of 100, 10, 1.5 and 0.05 with 1000 atk give 200 + 2 * 1000 = 2200.
    // Details other than 1 and 3 take magicAtk.
    case ATTACK:
    case CONTINUOUS_ATTACK:
    case ATTACK_FIELD:
    case SLIP_DAMAGE_FIELD:
        return std::floor(v1 + level * v2 +
                          (v3 + level * v4) * (is.detail1 == 1 || is.detail1 == 3 ? is.atk : is.magicAtk));
    // The same sum one place further on: v1 has no part in it, and only detail 1 takes atk.
    case HEAL:
        return std::floor(v2 + level * v3 + (v4 + level * v5) * (is.detail1 == 1 ? is.atk : is.magicAtk));
    // The test is turned round here: a detail of 0 falls to atk, while an attack takes magicAtk
    // for it.
    case HEAL_FIELD:
        return std::floor(v1 + v2 * level +
                          (v4 * level + v3) * (is.detail1 == 2 || is.detail1 == 4 ? is.magicAtk : is.atk));
    // Without a 1 in detail2 the number is 0 rather than none, so the text keeps its line.
    case REGENERATION:
        return is.detail2 != 1
                   ? 0
                   : std::floor(v1 + level * v2 + (v3 + level * v4) * (is.detail1 == 1 ? is.atk : is.magicAtk));
    case BARRIER:
    case CHARGE_ENERGY:
    case CHARGE:
    case DECOY:
    case REVIVAL:
    case ENCHANT_STRIKE_BACK:
    case ACCUMULATIVE_DAMAGE:
        return std::ceil(v1 + level * v2);
    // Rounds up past a small tolerance: 10.0002 becomes 11, but 10.00005 stays 10.
    case CHANGE_PARAMETER_FIELD:
        return static_cast<float>(BattleUtil::FloatToIntReverseTruncate(v1 + level * v2));
    case NO_DAMAGE:
        return v1 + level * v2;
    case SLIP_DAMAGE:
        return std::floor(v1 + level * v2);
    case SUMMON:
    case PASSIVE:
        return std::ceil(v2 + level * v3);
    case BUFF_DEBUFF:
    case LOOP_MOTION_BUFF_DEBUFF:
        return static_cast<float>(BattleUtil::FloatToIntReverseTruncate(v2 + level * v3));
    case CHANGE_SPEED:   // the higher the level, the surer
    case CHARM:
    case BLIND:
    case SILENCE:
        return is.isLevelUp ? level : -1;
    default:
        // Depends on the order of eActionType: types without a case give 0 up to STEALTH and keep
        // their text, while later ones give none and lose their line.
        if (type > STEALTH)   // nobody carries it out
            return {};
        return 0;
    }
}

// The attack numbers don't touch the values, so ValuesAt, which reads nothing else, can pass 0 for
// them.
static SkillUtility::Numbers NumbersFor(const Master::SkillAction& action, int level, int atk, int magicAtk,
                                        bool isLevelUp)
{
    SkillUtility::Numbers numbers{.level = static_cast<float>(level),
                                  .detail1 = action.action_detail[0],
                                  .detail2 = action.action_detail[1],
                                  .atk = static_cast<float>(atk),
                                  .magicAtk = static_cast<float>(magicAtk),
                                  .isLevelUp = isLevelUp};
    for (size_t i = 0; i < numbers.values.size(); i++)
        numbers.values[i] = static_cast<float>(action.action_value[static_cast<int>(i)]);
    return numbers;
}

// An unknown skill gives an empty list, so the loops over it need no check of their own.
static List<Master::SkillAction> ActionsOf(int skillId)
{
    auto skill = MasterDataManager::Instance()->masterSkillData->Get(skillId);
    return skill ? skill->ActionDataList() : List<Master::SkillAction>();
}

List<std::string> SkillUtility::SetSubExplain(int skillId, int skillLevel, int atk, int magicAtk)
{
    List<std::string> lines;
    for (const Master::SkillAction& action : ActionsOf(skillId)) {
        std::optional<float> number = NumberOf(static_cast<eActionType>(action.action_type),
                                               NumbersFor(action, skillLevel, atk, magicAtk, false));
        if (number && !action.description.empty())
            lines.Add(Format(action.description, *number));
    }
    return lines;
}

std::string SkillUtility::EffectTextOf(int skillId, int skillLevel, int atk, int magicAtk)
{
    std::string text;
    for (const std::string& line : SetSubExplain(skillId, skillLevel, atk, magicAtk))
        text += (text.empty() ? "" : "\n") + line;
    return text;
}

List<std::string> SkillUtility::GetSkillEffectValue(int skillId, int skillLevel, int levelsMore, int atk, int magicAtk)
{
    List<std::string> lines;
    for (const Master::SkillAction& action : ActionsOf(skillId)) {
        // Both levels are rounded before they are subtracted, so the gain fits the numbers shown:
        // a barrier of 10 + 0.2 a level is 11 at levels 1 and 2, and gets no line.
        auto numberAt = [&](int level) {
            return NumberOf(static_cast<eActionType>(action.action_type),
                            NumbersFor(action, level, atk, magicAtk, true))
                .value_or(0);
        };
        float gain = numberAt(skillLevel + levelsMore) - numberAt(skillLevel);
        if (gain != 0 && !action.level_up_disp.empty())
            lines.Add(Format(action.level_up_disp, gain));
    }
    return lines;
}

// The values that grow, each by the next one a level
static List<int> GrowingValues(eActionType type)
{
    using enum eActionType;
    // Counted from 1: {1, 3} lets value 1 grow by value 2, and value 3 by value 4. A number here
    // must stay below 7, as ValuesAt reads the value after it.
    switch (type) {
    case ATTACK:
    case CHANGE_SPEED:
    case SLIP_DAMAGE:
    case CHARM:
    case BLIND:
    case SILENCE:
    case CONTINUOUS_ATTACK:
    case ENCHANT_LIFE_STEAL:
    case CHANGE_PARAMETER_FIELD:
    case SLIP_DAMAGE_FIELD:
    case CHANGE_SPEED_FIELD:
    case UPPER_LIMIT_ATTACK:
        return {1, 3};
    case HEAL:
    case BUFF_DEBUFF:
    case REVIVAL:
    case SEARCH_AREA_CHANGE:
    case CONTINUOUS_ATTACK_NEARBY:
    case ACCUMULATIVE_DAMAGE:
    case LOOP_MOTION_BUFF_DEBUFF:
        return {2, 4};
    case CURE:
    case BARRIER:
    case MODE_CHANGE:
    case CHARGE_ENERGY:
    case TRIGER:
    case DAMAGE_CHARGE:
    case CHARGE:
    case DECOY:
    case NO_DAMAGE:
    case ENCHANT_STRIKE_BACK:
    case RATIO_DAMAGE:
    case BUFF_DEBUFF_CLEAR:
        return {1};
    case SUMMON:
    case GIVE_VALUE_AS_ADDITIVE:
    case GIVE_VALUE_AS_MULTIPLE:
    case PASSIVE:
    case PASSIVE_INTERMITTENT:
        return {2};
    case ATTACK_FIELD:
    case HEAL_FIELD:
    case REGENERATION:
        return {1, 3, 5};
    default:
        return {};
    }
}

static SkillActionValue ValuesAt(int skillLevel, const Master::SkillAction& action)
{
    auto type = static_cast<eActionType>(action.action_type);
    std::array<float, 7> values = NumbersFor(action, skillLevel, 0, 0, false).values, grown = values;
    for (int number : GrowingValues(type))
        grown[number - 1] = values[number - 1] + static_cast<float>(skillLevel) * values[number];
    // Starts again from the raw value, since the loop has already added value 3 for each level.
    // With value 4 at 0, a base of 4 and a value 3 of 2 come to 4 + 3 * (2 + 1) = 13 at level 3. A
    // value 4 of 1 keeps the loop's result; others leave the base as it is.
    if (type == eActionType::GIVE_VALUE_AS_MULTIPLE &&
        values[3] != 1) {   // which tells how the factor grows, if at all
        float growth = values[3] != 0 ? 0 : static_cast<float>(action.action_value[2] + 1);
        grown[1] = values[1] + static_cast<float>(skillLevel) * growth;
    }
    return {grown[0], grown[1], grown[2], grown[3], grown[4], grown[5], grown[6]};
}

Shared<SkillData> SkillUtility::GetSkillData(int skillId, int skillLevel)
{
    // ActionsOf can't tell an unknown skill from one without actions; this check makes the first
    // null and the second an empty ActionInfoList.
    if (!MasterDataManager::Instance()->masterSkillData->HasKey(skillId))
        return nullptr;
    auto data = MakeShared<SkillData>();
    data->SkillId = skillId;
    for (const Master::SkillAction& action : ActionsOf(skillId))
        data->ActionInfoList.Add({action.action_id, ValuesAt(skillLevel, action)});
    return data;
}

std::string SkillUtility::GetSkillTextIconSpriteName(int slot)
{
    return slot < 0    ? ""
           : slot == 0 ? "common_skill_texticon_unionburst"
           : slot < 3  ? "common_skill_texticon_skill"
                       : "common_skill_texticon_exskill";
}

struct PlaceOfSkill {
    int slot = -1;
    eTextId label = eTextId::NONE;
};

// MAIN_SKILL_2 can share slot 1, because slots 1 and 2 have the same sprite. Free skills have a
// label, but their slot of -1 gives an empty sprite name.
static PlaceOfSkill Describe(eSkillLocationCategory place)
{
    using enum eSkillLocationCategory;
    switch (place) {
    case UNION_BURST_SKILL:
        return {0, eTextId::UNION_BURST};
    case MAIN_SKILL_1:
    case MAIN_SKILL_2:
        return {1, eTextId::SKILL_LABEL};
    case EX_SKILL_1:
    case EX_SKILL_2:
    case EX_SKILL_3:
        return {3, eTextId::EX_SKILL};
    case FREE_SKILL_1:
    case FREE_SKILL_2:
    case FREE_SKILL_3:
        return {-1, eTextId::FREE_SKILL_LABEL};
    default:
        return {};
    }
}

std::string SkillUtility::GetSkillTextIconSpriteName(eSkillLocationCategory place)
{
    return GetSkillTextIconSpriteName(Describe(place).slot);
}

eTextId SkillUtility::GetSkillTypeLabel(eSkillLocationCategory place) { return Describe(place).label; }
