// The kinds and states of missions, as the server and the master data number them.
#pragma once

#include "data/eMissionType.h"

NAMED_ENUM(eMissionStatusType, INVALID_VALUE = -1, NoClear, EnableReceive, AlreadyReceive, ChallengePeriodEnd = 101)
NAMED_ENUM(eMissionReceiveStatus, INVALID_VALUE = -1, BothEnable, BulkDisable, BothDisable)   // one by one, and all at once
NAMED_ENUM(eMissionConditionType, INVALID_VALUE = -1, Unique = 1, Count)

namespace MissionDefine {

constexpr int SORT_LOGIN_MISSION_ID_BASE = 10000000;

NAMED_ENUM(UnitParameterType, INVALID_VALUE = -1, PROMOTION = 1, RARITY)

// The first digit of a reward's id, which has eight
NAMED_ENUM(eMissionRewardTypeHeaderId,
    NORMAL_MISSION_DAIRY = 1, NORMAL_MISSION_STATIONARY, NORMAL_EMBLEM_MISSION = 5, EVENT_MISSION_DAIRY,
    EVENT_MISSION_STATIONARY, EVENT_MISSION_SPECIAL, EVENT_EMBLEM_MISSION)

}
