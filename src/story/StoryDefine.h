// The kinds of stories: a thousandth of their group's id.
#pragma once

#include "engine/base/Fields.h"

namespace StoryDefine {

NAMED_ENUM(StoryDetailType, NONE, CHARACTER, MAIN, GUILD, EXTRA, EVENT, TOWER = 7, QUEST = 9, MAX)

// What it takes to open a story.
NAMED_ENUM(eStoryVisibleType,
    PRE_STORYID_AND_LOVE_LEVEL, LOVE_LEVEL, PRE_STORY_ID, PRE_STORYID_OR_LOVE_LEVEL, UNLOCK_QUEST_ID,
    PRE_STORYID_AND_UNLOCK_QUEST_ID, JOIN_CLASS2_AND_PRESTORYID_AND_LOVE_LEVEL, CONTENTS_RELEASE,
    INVISIBLE_EVENT_STORY_LIST)

}
