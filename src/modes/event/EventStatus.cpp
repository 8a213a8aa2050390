/*
 * Names EventType, EventId and Period as the fields of EventStatus.
 */
#include "modes/event/EventStatus.h"

FIELDS(EventStatus, EventType, EventId, Period)
