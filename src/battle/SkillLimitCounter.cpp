/*
 * Lists skill_id and counter as the fields of a SkillLimitCounter.
 */
#include "battle/SkillLimitCounter.h"

FIELDS(SkillLimitCounter, skill_id, counter)
