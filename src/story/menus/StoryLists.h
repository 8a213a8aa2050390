// Which stories a player sees in the lists, newest first. Where he has reached the newest one, PartsStoryPlate::ALERT_ID
// stands in front.
#pragma once

#include "data/StoryDefine.h"
#include "engine/base/List.h"

#include <string>

namespace StoryLists {

struct Chapters {
    List<int> groupIds;
    int lockedGroupId = 0;   // the one that comes next; 0: none
};
Chapters MainChapters();

// Those that he may know of, and the first one that is hidden still.
List<int> MainStories(int storyGroupId);
List<int> CharacterStories(int characterId);
List<int> GuildStories(int guildId);
List<int> EventStories(int storyGroupId);
List<int> TowerStories(int storyGroupId);   // 0: those of the first season
List<int> ExtraStories(int storyGroupId);
bool IsExtraStoryReadable(int storyId);     // most are told where they belong, and stand here to be read again

// What stands for several stories: a character, a guild, an event, a season of the tower, or a kind of extra stories.
struct Group {
    int id = 0;            // of the character or the guild, else of the group; 0: only a title above others
    int storyGroupId = 0;
    std::string title{}, detail{};
    bool isNew = false;    // it has an unread story
    bool isOpen = true;
    int order = 0;
    int reached = 0, count = 0;   // stories; without a count none is shown
    std::string voice{};          // only in the book of people: who speaks. There the count is that of worlds.
};
List<Group> Characters(StoryDefine::CharacterTabState tab);   // ALL: under the names of their guilds
List<Group> Guilds();
List<Group> Events();
List<Group> TowerSeasons();
bool IsTowerListed();   // it tells its first story itself
List<Group> ExtraKinds();

// The order of lists of characters: under the names of their guilds, or those with certain first letters by their names
List<Group> ByGuild(const List<Group>& characters);
List<Group> ByName(List<Group> characters, StoryDefine::CharacterStorySort letters);

}
