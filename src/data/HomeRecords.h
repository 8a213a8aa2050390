// What the server tells of home.
#pragma once

#include "engine/base/Fields.h"

// The reminder of stories that the player hasn't read
struct UnreadStoryNoticeSetting {
    void Fields(FieldList& list);

    std::string Time;   // of the day, from which on it may appear again: "05:00:00", perhaps behind a date
    int Type = 0;       // 0: none; 1: main stories; 2: also characters'; 3: also guilds'
};
