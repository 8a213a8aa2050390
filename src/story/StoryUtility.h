// What a story's ids say.
#pragma once

#include "story/StoryDefine.h"

namespace StoryUtility {

// Group 4006 gives 4, which is EXTRA; 6012 gives 6, which has no name, so NONE.
inline StoryDefine::StoryDetailType GetStoryDetailType(int storyGroupId)
{
    auto type = static_cast<StoryDefine::StoryDetailType>(storyGroupId / 1000);
    return NamesOf(type).NameOf(storyGroupId / 1000) ? type : StoryDefine::StoryDetailType::NONE;
}

}
