// The kinds of stories: a thousandth of their group's id. What opens them, and how far the player is with each.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(eStoryStatus, INVALID_VALUE = -1, LOCKED = 1, UNVIEWED, VIEWING)   // not open, open, and read

namespace StoryDefine {

NAMED_ENUM(StoryDetailType, NONE, CHARACTER, MAIN, GUILD, EXTRA, EVENT, TOWER = 7, QUEST = 9, MAX)
inline StoryDetailType GetStoryDetailType(int storyGroupId)
{
    auto type = static_cast<StoryDetailType>(storyGroupId / 1000);
    return NamesOf(type).NameOf(storyGroupId / 1000) ? type : StoryDetailType::NONE;
}

// What it takes to open a story.
NAMED_ENUM(eStoryVisibleType,
    PRE_STORYID_AND_LOVE_LEVEL, LOVE_LEVEL, PRE_STORY_ID, PRE_STORYID_OR_LOVE_LEVEL, UNLOCK_QUEST_ID,
    PRE_STORYID_AND_UNLOCK_QUEST_ID, JOIN_CLASS2_AND_PRESTORYID_AND_LOVE_LEVEL, CONTENTS_RELEASE,
    INVISIBLE_EVENT_STORY_LIST)

// Characters in lists, by the first letters of their names: all, or one third of the alphabet
NAMED_ENUM(CharacterStorySort, ALL, ASA, TAHA, MAWA)
NAMED_ENUM(CharacterTabState, NEW, ALL, ASA, TAHA, MAWA)   // the last three by the first letter of the name

// A story's id is its group x 1000 + its place in it.
constexpr int INVALID_STORY_ID = 0, STORY_ALL_VIEWING_SET_ID = -1, INVALID_VALUE = -1;
constexpr int STORY_GROUP_ID_DIGIT = 1000, STORY_ID_TO_STORY_TYPE_DIVISOR_NUMBER = 1000000;
constexpr int PROLOGUE_STORY_CATEGORY_ID = 2000;
constexpr int GUIDE_MOVIE = 200000201, OPENING_MOVIE = 200000280;

// Told once, within the fourth episode of the first character whose reader gets there, and never announced
constexpr int INSERT_CHARACTER_SPECIAL_STORY_ID = 1900999, INSERT_STORY_TARGET_NUMBER = 4;
constexpr int INSERT_CHECK_CHARASTORY_DIGIT = 1000, INSERT_STORY_ID_CHECK_LENGTH = 7;
constexpr float CHARACTER_SPECIAL_STORY_API_EXEC_WAIT_TIME = 0.5f;

// Groups of extra stories, each opened by a feature
constexpr int EXTRA_STORY_CHECK_ROOM_ID = 4001, EXTRA_STORY_CHECK_ARENA_CONTENTS_ID = 4002,
              EXTRA_STORY_CHECK_DUNGEON_CONTENTS_ID = 4003, EXTRA_STORY_CHECK_EVENT_CONTENTS_ID = 4004,
              EXTRA_STORY_CHECK_TOWER_CONTENTS_ID = 4005,
              EXTRA_STORY_CHECK_ROBO_LLAMA_CONTENTS_ID = 4006;   // the world raid
constexpr int ROOM_3F_UNLOCK_STATE_STORY_ID = 4001003;
constexpr int ROOM_CONTENTS_RELEASE_TARGET_GUILD_ID = 0, ROOM_CONTENTS_RELEASE_LOVELEVEL_TARGET_GUILD_ID = 1;

// Events and the tower: their first groups, and the places of certain stories in every event's group
constexpr int EVENT_STORY_FIRST_GROUP_ID = 5001, TOWER_STORY_FIRST_GROUP_ID = 7001;
constexpr int EVENT_STORY_OP_ID = 0, EVENT_STORY_TEASER_ID = 101;
constexpr int EVENT_STORY_BOSS_TIMELY_TUTORIAL_ID = 202, EVENT_STORY_HARD_UNLOCK_TUTORIAL_ID = 203,
              EVENT_STORY_HARD_BOSS_UNLOCK_TUTORIAL_ID = 204, EVENT_STORY_SP_BOSS_UNLOCK_DETAIL_TUTORIAL_ID = 211,
              EVENT_STORY_HARD_UNLOCK_COMMON_TUTORIAL_ID = 342, EVENT_STORY_HARD_BOSS_UNLOCK_COMMON_TUTORIAL_ID = 343;

constexpr int SCROLL_LIST_STORY_PLATE_HEIGHT = 150, SCROLL_LIST_ALERT_OBJECT_HEIGHT = 76;
}
