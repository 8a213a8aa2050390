/*
 * Translates a row of the master data into an opening and a loop of skill ids, and walks a unit
 * through them. CreateAttackPattern makes the two lists, and AttackPatternPlace keeps them with an
 * index and a flag that tells which list the index counts in. Start or ReturnTo must come before
 * Current and Advance.
 */
#include "battle/unit/AttackPattern.h"

#include "data/master/unit/MasterUnitAttackPattern.h"
#include "data/master/unit/MasterUnitSkillData.h"

constexpr int ATTACK_PATTERN_TYPE_DIGIT = 1000;   // the thousands tell the kind, the rest the place
constexpr int MAIN_SKILL = 1, SPECIAL_SKILL = 2;

static int MainSkillOf(int place, const Master::UnitSkillData& skills, const Dictionary<int, int>& levels)
{
    int evolved = place < skills.MainSkillEvolutionIds.Count() ? skills.MainSkillEvolutionIds[place] : 0;
    // The evolution is tried first; an id of 0, or a skill without a level, is passed over.
    for (int skill : {evolved, skills.MainSkillIds[place]})
        if (skill != 0 && levels.Get(skill, 0) != 0)
            return skill;
    return ATTACK_ID;
}

AttackPattern CreateAttackPattern(const Master::UnitAttackPattern& row, const Master::UnitSkillData& skills,
                                  const Dictionary<int, int>& levels)
{
    AttackPattern pattern;
    auto add = [&](List<int>& sequence, int entry) {
        // 1002 gives kind 1 and place 1, counted from 0. An entry of 0 fits no branch below and is
        // left out.
        int kind = entry / ATTACK_PATTERN_TYPE_DIGIT, place = entry % ATTACK_PATTERN_TYPE_DIGIT - 1;
        if (entry == ATTACK_ID) {
            pattern.hasAttack = true;
            sequence.Add(ATTACK_ID);
        } else if (kind == MAIN_SKILL) {
            sequence.Add(MainSkillOf(place, skills, levels));
        } else if (kind == SPECIAL_SKILL) {
            sequence.Add(skills.SpSkillIds[place]);
        }
    };
    // loop_start counts from 1: with 4, the entries 0 to 2 are the opening and the loop begins at
    // entry 3.
    for (int i = 0; i < row.loop_start - 1; i++)
        add(pattern.opening, row.PatternList[i]);
    if (row.loop_start > 0)
        for (int i = row.loop_start - 1; i < row.loop_end && row.PatternList[i] != 0; i++)
            add(pattern.loop, row.PatternList[i]);
    return pattern;
}

void AttackPatternPlace::Start(AttackPattern newPattern)
{
    pattern = std::move(newPattern);
    index = 0;
    isLoop = pattern.opening.IsEmpty();
}

void AttackPatternPlace::ReturnTo(AttackPattern oldPattern)
{
    bool wasLoop = isLoop;
    Start(std::move(oldPattern));
    // Start has chosen the loop already if there is no opening; this must not undo that.
    isLoop |= wasLoop;
}

int AttackPatternPlace::Advance()
{
    if (++index >= Sequence().Count()) {
        isLoop = true;
        index = 0;
    }
    return Current();
}
