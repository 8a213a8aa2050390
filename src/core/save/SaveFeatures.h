// What the save data asks features that don't exist yet. Each answer is "nothing yet"; when the feature comes, its
// caller in SaveDataManager.cpp asks it instead, and the question goes from here.
#pragma once

#include "engine/base/List.h"
#include "story/StoryDefine.h"
#include "ui/screen/eSystemId.h"

namespace SaveFeatures {

// The player's stories
inline bool IsStoryViewed(int /*storyId*/) { return false; }
inline StoryDefine::StoryDetailType DetailTypeOfStory(int /*storyId*/) { return StoryDefine::StoryDetailType::NONE; }

// For the repair of old saves
struct DungeonArea {
    int areaId = 0;
    bool isReleased = false;   // the player is at the extra story that releases it
};
inline bool AreReleaseTablesLoaded() { return false; }
inline List<eSystemId> ReleasableSystems() { return {}; }
inline bool HasFinishedEquipEnhanceTutorial() { return false; }
inline int UnionBurstLevel(int /*unitId*/) { return 0; }
inline List<DungeonArea> DungeonAreas() { return {}; }

}
