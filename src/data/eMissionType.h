// The kinds of missions.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(eMissionType, INVALID_VALUE = -1, Daily = 1, Always, Special, Emblem)
