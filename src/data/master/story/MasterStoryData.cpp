#include "data/master/story/MasterStoryData.h"

#include "core/text/TextUtil.h"
#include "data/master/story/MasterTowerStoryData.h"
#include "engine/base/Text.h"

std::string Master::StoryData::Title() const { return ReplaceAll(ReplaceAll(rawTitle, "\\n", " "), "_", " "); }
std::string Master::StoryData::GetTitleWithNewLine() const { return ReplaceAll(rawTitle, "\\n", "\n"); }
std::string Master::StoryData::TitleOnly() const { return TextUtil::DeleteVersionText(Title()); }

static void AddGroups(MasterStoryData& stories, MasterRows<Master::EventStoryData> groups)
{
    for (auto group : groups) {
        Master::StoryData story;
        static_cast<Master::EventStoryData&>(story) = *group;
        stories.Add(story);
    }
}

void MasterEventStoryData::Setup(MasterStoryData& stories) { AddGroups(stories, dictionary()); }
void MasterTowerStoryData::Setup(MasterStoryData& stories) { AddGroups(stories, dictionary()); }
