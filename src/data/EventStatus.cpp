/*
 * Names the three fields of an event's state, none optional.
 */
#include "data/EventStatus.h"

FIELDS(EventStatus, EventType, EventId, Period)
