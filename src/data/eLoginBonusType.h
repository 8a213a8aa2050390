// How login bonuses are presented, and how the stories are found that some of them tell.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(eLoginBonusType,
    START_DASH = 2, NORMAL, CAMPAIGN, CAMPAIGN_VEXEL_EFFECT, CAMPAIGN_NEWYEAR, ADV, COUNTDOWN)

NAMED_ENUM(eAdvLoginBonusStoryIDCheckType, INVALID_VALUE = -1, DATE_TIME = 1, DAY_COUNT)
