/*
 * Lists the members of ActionTime that its Fields method covers.
 */
#include "battle/action/ActionTime.h"

FIELDS(ActionTime, times, value, subvalue, targetWidth)
