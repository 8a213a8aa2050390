/*
 * Builds the album's lists from the master tables and the player's progress. Create goes through
 * the stories, passes over those whose type has no list or which are still hidden, and puts the
 * movies and then the stills of each into groups that are made on first use; so a group without
 * items never comes up. Comics join the characters at the end, and CharactersByName makes a
 * filtered and sorted copy for display. Whether something was seen is copied into the items, so
 * the lists must be created anew to show later progress.
 */
#include "outgame/album/memory/MemoryItems.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/album/MasterMovie.h"
#include "data/master/album/MasterStill.h"
#include "data/master/etc/MasterTips.h"
#include "data/master/story/MasterStoryData.h"
#include "data/master/story/MasterStoryDetail.h"
#include "data/master/unit/MasterUnitData.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "resource/ResourceManager.h"
#include "rules/StoryUtility.h"
#include "story/StoryReading.h"

#include <strings.h>

using StoryDefine::StoryDetailType;

// The result is checked for null in CharactersByName, which leaves out characters without a unit.
static Ref<const Master::UnitData> UnitOf(int characterId)
{
    return MasterDataManager::Instance()->masterUnitData->Get(UnitUtility::GetUnitId(characterId, 1));
}

std::string MemoryItemData::getLockNotificationText() const
{
    // A comic's StoryId is the id of its tips row, so it has to be answered before the lookup
    // among the stories.
    if (ItemType == eItemType::COMIC)
        return ConstText::Name(eTextId::NOTIFY_LOCK_COMIC_MEMORY);
    auto story = MasterDataManager::Instance()->masterStoryDetail->Get(StoryId);
    StoryDetailType type = StoryUtility::TypeOfStory(StoryId);
    bool isOfEvent = type == StoryDetailType::EVENT;   // whose title stands above
    // Events share the text of the main story but name only the episode: "The Fair, Episode 1"
    // becomes "Episode 1". Main stories and the others put in their whole title.
    return ConstText::Format(isOfEvent || type == StoryDetailType::MAIN ? eTextId::NOTIFY_LOCK_MAIN_STORY_MEMORY
                                                                        : eTextId::NOTIFY_LOCK_OTHER_STORY_MEMORY,
                             isOfEvent ? StoryUtility::GetStoryNumberText(story->title) : story->title);
}

int MemoryGroup::ViewingCount() const
{
    int count = 0;
    for (const MemoryItemData& item : Items)
        count += item.IsViewing;
    return count;
}

// Null for stories that leave nothing to look at.
static List<MemoryGroup>* ListOf(MemoryLists& lists, StoryDetailType type)
{
    switch (type) {
    case StoryDetailType::MAIN:
        return &lists.main;
    case StoryDetailType::CHARACTER:
        return &lists.characters;
    case StoryDetailType::GUILD:
        return &lists.guilds;
    case StoryDetailType::EVENT:
        return &lists.events;
    case StoryDetailType::TOWER:
        return &lists.tower;
    default:
        return nullptr;
    }
}

// Events and the tower give nothing away before the server opens their stories.
static bool IsListed(StoryDetailType type, int storyId)
{
    auto user = UserData::Instance();
    // Each half lets the other types through, so a main story passes both and an event only has to
    // be in its own list.
    return (type != StoryDetailType::EVENT || user->EventUnlockStoryIdList.Contains(storyId)) &&
           (type != StoryDetailType::TOWER || user->TowerUnlockStoryIdList.Contains(storyId));
}

// The stories come group by group, so it is nearly always the last one.
static MemoryGroup& GroupOf(List<MemoryGroup>& groups, int storyGroupId)
{
    for (int i = groups.Count() - 1; i >= 0; i--)
        if (groups[i].StoryGroupId == storyGroupId)
            return groups[i];
    auto row = MasterDataManager::Instance()->masterStoryData->Get(storyGroupId);
    // A group without a story row gets an empty title. The reference returned points into the
    // list, so use it at once and don't keep it while more groups are added.
    groups.Add({storyGroupId, row ? row->Title() : "", {}});
    return groups.Last();
}

static MemoryItemData* FindStillGroup(List<MemoryGroup>& groups, int stillGroupId)
{
    // A still group of 0 ends the loop before it starts, so that stills which stand alone are
    // never joined. Otherwise all groups of the list are searched, not just the current one.
    for (int i = groups.Count() - 1; i >= 0 && stillGroupId != 0; i--)
        for (MemoryItemData& item : groups[i].Items)
            if (item.StillGroupId == stillGroupId)
                return &item;
    return nullptr;
}

// Sorts a table's rows by story once, so that Create can look them up for each story instead of
// going through the whole table every time.
template <class Table>
static auto ByStory(Table& table)
{
    Dictionary<int, List<typename Table::Row>> rows;
    for (auto row : table.dictionary()) {
        if (!rows.ContainsKey(row->story_id))
            rows.Add(row->story_id, {});
        rows[row->story_id].Add(row);
    }
    return rows;
}

// Also those of characters whose stories have none
static void AddComics(List<MemoryGroup>& characters)
{
    List<int> read = SaveDataManager::Instance()->ReadedTipsIdList();
    for (auto comic : MasterDataManager::Instance()->masterTips->dictionary()) {
        int characterId = UnitUtility::GetCharaId(comic->value);
        // Character stories use the character's number as their group, so the comics of unit
        // 100101 land beside the stills of group 1001. The picture's number is made from both the
        // unit and tips_index, as one unit can have several comics.
        GroupOf(characters, characterId)
            .Items.Add({.ItemType = MemoryItemData::eItemType::COMIC,
                        .ThumbnailIdList = {ResourceManager::CreateIndex(comic->value, comic->tips_index)},
                        .StoryId = comic->id,
                        .IsViewing = read.Contains(comic->id)});
    }
}

MemoryLists MemoryLists::Create()
{
    using enum MemoryItemData::eItemType;
    auto master = MasterDataManager::Instance();
    auto movies = ByStory(*master->masterMovie);
    auto stills = ByStory(*master->masterStill);
    MemoryLists lists;
    for (auto story : master->masterStoryDetail->dictionary()) {
        int id = story->story_id;
        StoryDetailType type = StoryUtility::GetStoryDetailType(story->story_group_id);
        List<MemoryGroup>* groups = ListOf(lists, type);
        // A story that is skipped here takes all its movies and stills with it.
        if (!groups || !IsListed(type, id))
            continue;
        bool isRead = StoryUtility::CheckIsAlreadyViewing(story);
        if (const auto* ofStory = movies.TryGet(id))
            for (auto movie : *ofStory)
                GroupOf(*groups, movie->story_group_id)
                    .Items.Add({MOVIE, {movie->movie_id}, id, 0, isRead});
        if (const auto* ofStory = stills.TryGet(id))
            for (auto still : *ofStory) {
                // Comes before the search for a group, so that an ignored still neither joins an
                // item nor starts one.
                if (still->album_ignore > 0)
                    continue;
                // The item keeps the StoryId and IsViewing of the still that started it. If still
                // 10 of a read story is followed by still 12 of an unread one in the same still
                // group, the item stays seen.
                if (MemoryItemData* item = FindStillGroup(*groups, still->still_group_id))
                    item->ThumbnailIdList.Add(still->still_id);
                else
                    GroupOf(*groups, still->story_group_id)
                        .Items.Add({STILL, {still->still_id}, id, still->still_group_id, isRead});
            }
    }
    // After the stories, so that the comics stand behind a character's movies and stills.
    AddComics(lists.characters);
    return lists;
}

List<MemoryGroup> CharactersByName(const List<MemoryGroup>& characters, StoryDefine::CharacterStorySort sort)
{
    List<MemoryGroup> found;
    for (const MemoryGroup& character : characters)
        if (auto unit = UnitOf(character.StoryGroupId);
            unit && StoryUtility::FilteringCheckOfCharacterName(unit->Kana, sort)) {
            // The copy gets the unit's name as its title, which the sorting below needs: a
            // character known only from comics may have come without one. The filter goes by Kana,
            // but the order by UnitName, without regard to case.
            found.Add(character);
            found.Last().Title = unit->UnitName;
        }
    found.Sort([](const auto& a, const auto& b) { return strcasecmp(a.Title.c_str(), b.Title.c_str()) < 0; });
    return found;
}
