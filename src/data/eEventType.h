// The kinds of events that the server runs.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(eEventType, INVALID_VALUE = -1, RIZUZUZ = 1)   // a story event
