/*
 * Sums up what passive skills add to status values, in tables by parameter type. EachPassiveAction
 * walks through a unit's skills and hands on their passive actions, and the callers sort these by
 * target: the unit itself, its own side or the other side. Collect fills the stored tables of a
 * party or wave, and For later merges the two that bear on one side. So parties and waves must be
 * collected before For is asked.
 */
#include "battle/unit/PassiveSkills.h"

#include "battle/eActionType.h"
#include "data/UnitParameter.h"
#include "data/master/MasterDataManager.h"
#include "data/master/skill/MasterSkillData.h"

enum class PassiveTarget : int { ITSELF, OWN_SIDE, OTHER_SIDE };

static float calculateValue(const Master::SkillAction& action, int level)
{
    // Without this, a skill at level 0 would still give its fixed part.
    if (level == 0)
        return 0;
    // With a fixed part of 10 and 2 for each level, level 5 gives 10 + 5 * 2 = 20; the mode below
    // decides the sign, and an unknown mode gives 0.
    float value = static_cast<float>(action.action_value[1] + level * action.action_value[2]);
    switch (static_cast<int>(action.action_value[3])) {
    case 1: return value;
    case 2: return -value;
    default: return 0;
    }
}

static void appendPassiveSkill(PassiveActions& table, const Master::SkillAction& action, int level)
{
    auto type = static_cast<eParamType>(action.action_detail[0]);
    // Starts from what is already there, so several skills on one parameter add up instead of
    // replacing each other.
    PassiveActionValue sum = table.Get(type, {});
    int mode = static_cast<int>(action.action_value[0]);
    if (mode == 1)
        sum.Value += calculateValue(action, level);
    else if (mode == 2)
        sum.Percentage += calculateValue(action, level);
    table.Set(type, sum);
}

static void EachPassiveAction(const UnitData& unit, const std::function<void(const Master::SkillAction&, int)>& visit)
{
    auto master = MasterDataManager::Instance();
    for (const List<SkillLevelInfo>* skills : {&unit.ExSkill, &unit.FreeSkill, &unit.MainSkill})
        for (const SkillLevelInfo& skill : *skills) {
            // Id 0 is never looked up, and a skill without a master row is passed over.
            auto row = skill.SkillId == 0 ? nullptr : master->masterSkillData->Get(skill.SkillId);
            if (!row)
                continue;
            for (const Master::SkillAction& action : row->ActionDataList())
                if (static_cast<eActionType>(action.action_type) == eActionType::PASSIVE)
                    visit(action, skill.SkillLevel);
        }
}

static void Collect(PassiveActions& ownSide, PassiveActions& otherSide, const List<Shared<UnitParameter>>& units)
{
    for (const Shared<UnitParameter>& unit : units) {
        if (!unit->UniqueData)
            continue;   // it won't come
        EachPassiveAction(*unit->UniqueData, [&](const Master::SkillAction& action, int level) {
            auto target = static_cast<PassiveTarget>(action.target_assignment);
            bool isHp = static_cast<eParamType>(action.action_detail[0]) == eParamType::HP;
            if (target == PassiveTarget::OWN_SIDE)
                appendPassiveSkill(ownSide, action, level);
            else if (target == PassiveTarget::OTHER_SIDE && !isHp)   // nobody takes the other side's HP
                appendPassiveSkill(otherSide, action, level);
        });
    }
}

void PassiveSkills::CollectParty(const List<Shared<UnitParameter>>& party, int position)
{
    // Adds to the tables without emptying them: collecting the same party twice would count its
    // skills twice.
    Collect(byParty[position].ownSide, byParty[position].otherSide, party);
}

void PassiveSkills::CollectWave(const List<Shared<UnitParameter>>& enemies, int wave)
{
    Collect(byEnemies[wave].ownSide, byEnemies[wave].otherSide, enemies);
}

PassiveActions PassiveSkills::OfUnitItself(const UnitData& unit)
{
    PassiveActions table;
    EachPassiveAction(unit, [&](const Master::SkillAction& action, int level) {
        if (static_cast<PassiveTarget>(action.target_assignment) == PassiveTarget::ITSELF)
            appendPassiveSkill(table, action, level);
    });
    return table;
}

PassiveActions PassiveSkills::For(bool isOther, int wave, int position) const
{
    // A copy, so that merging leaves the stored tables as they are. Each side gets its own gifts
    // plus what its opponents lay on it.
    PassiveActions merged = isOther ? byEnemies[wave].ownSide : byEnemies[wave].otherSide;
    Add(merged, isOther ? byParty[position].otherSide : byParty[position].ownSide);
    return merged;
}

void PassiveSkills::Add(PassiveActions& to, const PassiveActions& others)
{
    // Percentages are added, not multiplied: 10 and 20 make 30, so a base of 200 becomes 260 and
    // not 264. A type missing in the target starts from zero.
    for (const auto& [type, added] : others) {
        PassiveActionValue sum = to.Get(type, {});
        to.Set(type, {sum.Value + added.Value, sum.Percentage + added.Percentage});
    }
}
