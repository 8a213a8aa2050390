// What the server is asked and told about stories.
#pragma once

#include "data/BaseReceiveParam.h"

// Whether a story can be read now. A refusal says that it is closed for a while.
struct StoryMaintenanceCheckPostParam {
    void Fields(FieldList& list);

    int storyId;
};
struct StoryMaintenanceCheckReceiveParam : BaseReceiveParam {};
