// What a player can look at again: the pictures and movies of his stories, and the comics that turn up while the game
// loads. What he hasn't seen yet is among them, so that he knows that there is something to find.
#pragma once

#include "data/StoryDefine.h"
#include "engine/base/List.h"

struct MemoryItemData {
    NAMED_ENUM_IN_CLASS(eItemType, MOVIE, STILL, COMIC)

    eItemType ItemType{};
    List<int64_t> ThumbnailIdList;   // its number; stills that belong together are one item, and follow the first one
    int StoryId = 0;                 // that it comes from; a comic's own
    int StillGroupId = 0;            // 0: it stands alone
    bool IsViewing = false;          // he has seen it

    std::string getLockNotificationText() const;
};

// Those of one chapter, character, guild, event or season.
struct MemoryGroup {
    int StoryGroupId = 0;
    std::string Title;
    List<MemoryItemData> Items;

    int ViewingCount() const;
};

struct MemoryLists {
    static MemoryLists Create();

    static constexpr int ONE_ROW_ITEM_NUM = 5;

    List<MemoryGroup> main, characters, guilds, events, tower;
};

// By their names, and only those with these first letters.
List<MemoryGroup> CharactersByName(const List<MemoryGroup>& characters, StoryDefine::CharacterStorySort sort);
