// The kinds of stories: a thousandth of their group's id. What opens them, and how far the player is with each.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(eStoryStatus, INVALID_VALUE = -1, LOCKED = 1, UNVIEWED, VIEWING)   // not open, open, and read

namespace StoryDefine {

NAMED_ENUM(StoryDetailType, NONE, CHARACTER, MAIN, GUILD, EXTRA, EVENT, TOWER = 7, QUEST = 9, MAX)

// What it takes to open a story.
NAMED_ENUM(eStoryVisibleType,
    PRE_STORYID_AND_LOVE_LEVEL, LOVE_LEVEL, PRE_STORY_ID, PRE_STORYID_OR_LOVE_LEVEL, UNLOCK_QUEST_ID,
    PRE_STORYID_AND_UNLOCK_QUEST_ID, JOIN_CLASS2_AND_PRESTORYID_AND_LOVE_LEVEL, CONTENTS_RELEASE,
    INVISIBLE_EVENT_STORY_LIST)

// Characters in lists, by the first letters of their names: all, or one third of the alphabet
NAMED_ENUM(CharacterStorySort, ALL, ASA, TAHA, MAWA)

constexpr int INSERT_CHARACTER_SPECIAL_STORY_ID = 1900999;   // comes before another story, and is never announced
constexpr int EXTRA_STORY_CHECK_ROBO_LLAMA_CONTENTS_ID = 4006;   // the group of the world raid
constexpr int ROOM_3F_UNLOCK_STATE_STORY_ID = 4001003;
constexpr int ROOM_CONTENTS_RELEASE_LOVELEVEL_TARGET_GUILD_ID = 1;

}
