// The groups of stories: chapters of the main story, the stories of a character, of a guild, of an event.
// Once the master data is set up, those of events and of the tower are among them.
#pragma once

#include "data/master/story/MasterEventStoryData.h"

namespace Master {

struct StoryData final : EventStoryData {
    COLUMNS_ON(EventStoryData,
        int order = 0;
    )
    PRIMARY_KEY(story_group_id)

    std::string Title() const;                 // in one line
    std::string GetTitleWithNewLine() const;   // in the lines that the table gives
    std::string TitleOnly() const;             // without the version in brackets
};

}

class MasterStoryData final : public MasterTable<Master::StoryData> {};
