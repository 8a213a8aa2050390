/*
 * Lists storyId as the one field that the check sends.
 */
#include "story/StoryRequests.h"

#include "network/Api.h"

FIELDS(StoryMaintenanceCheckPostParam, storyId)

DEFINE_API(StoryMaintenanceCheck)
