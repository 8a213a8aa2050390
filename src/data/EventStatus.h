// Which events there are, and how far each is.
#pragma once

#include "data/eEventType.h"

NAMED_ENUM(eEventPeriod, INVALID_VALUE = -1, TEASER = 1, OPEN, RESULT)

struct EventStatus {
    void Fields(FieldList& list);

    eEventType EventType{};
    int EventId = 0;
    eEventPeriod Period{};
};
