/*
 * Lists the two members that make up a skill's count.
 */
#include "data/SkillLimitCounter.h"

FIELDS(SkillLimitCounter, skillId, counter)
