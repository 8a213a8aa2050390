#include "data/SkillLimitCounter.h"

FIELDS(SkillLimitCounter, skill_id, counter)
