/*
 * Registers Time and Type as the fields of UnreadStoryNoticeSetting.
 */
#include "outgame/home/HomeRecords.h"

FIELDS(UnreadStoryNoticeSetting, Time, Type)
