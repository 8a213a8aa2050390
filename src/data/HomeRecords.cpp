/*
 * Names the time and type of the reminder, both required.
 */
#include "data/HomeRecords.h"

FIELDS(UnreadStoryNoticeSetting, Time, Type)
