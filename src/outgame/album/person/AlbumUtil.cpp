/*
 * Builds the plates for the book of people and decides whether a character may be seen in her
 * other world. CreatePeopleBook goes from the units that the player has to their characters, lets
 * PlateOf make a plate for each, sorts the plates and leaves the grouping to StoryLists. PlateOf
 * and IsRealityReleased share the lookup of RealityUnitOf, where 0 stands for nobody.
 */
#include "outgame/album/person/AlbumUtil.h"

#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/album/MasterActualUnitBackground.h"
#include "data/master/story/MasterStoryData.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitProfile.h"
#include "player/UserData.h"
#include "rules/StoryUtility.h"

#include <limits>

int AlbumUtil::RealityUnitOf(int charaId)
{
    const auto& units = MasterDataManager::Instance()->masterActualUnitBackground->RealityUnitBackgroundDictionary();
    const auto* unit = units.TryGet(charaId);
    return unit ? (*unit)->unitId : 0;
}

bool AlbumUtil::IsRealityReleased(int charaId)
{
    constexpr int STORIES_OF_CHARACTER = 1000, REALITY_STORY = 4;
    // For character 1001 the story is 1001 * 1000 + 4 = 1001004. Without another self or without
    // the character the answer is false before the story is asked for.
    return RealityUnitOf(charaId) && UserData::Instance()->IsMyCharacter(charaId) &&
           StoryUtility::IsViewingUnlockStory(charaId * STORIES_OF_CHARACTER + REALITY_STORY);
}

static StoryLists::Group PlateOf(int charaId, const Master::UnitData& unit, bool isNew)
{
    auto master = MasterDataManager::Instance();
    auto stories = master->masterStoryData->Get(charaId);
    auto profile = master->masterUnitProfile->Get(unit.UnitId);
    // The worlds read 1 of 2 before the story and 2 of 2 after it. Where there is no other self,
    // count is 0 while reached stays 1.
    return {.id = charaId,
            .storyGroupId = charaId,
            .title = stories ? stories->TitleOnly() : unit.UnitNameOnly(),
            .detail = profile ? profile->catch_copy : "",
            .isNew = isNew,
            .order = stories ? stories->disp_order : std::numeric_limits<int>::max(),   // nothing is told of her yet
            .reached = AlbumUtil::IsRealityReleased(charaId) ? 2 : 1,   // worlds
            .count = AlbumUtil::RealityUnitOf(charaId) ? 2 : 0,
            .voice = profile ? profile->voice : ""};
}

List<StoryLists::Group> AlbumUtil::CreatePeopleBook(StoryDefine::CharacterStorySort tab,
                                                    const List<int>& albumViewedIdList)
{
    using enum StoryDefine::CharacterStorySort;
    auto units = MasterDataManager::Instance()->masterUnitData;
    // Several owned forms can belong to one character, so her id is added only once.
    List<int> charaIds;
    for (auto unit : units->dictionary())
        if (UserData::Instance()->IsMyUnit(unit->UnitId))
            charaIds.AddIfNoContains(UnitUtility::GetCharaId(unit->UnitId));
    List<StoryLists::Group> people;
    // The first form stands for the whole character, even if the player has only a later one: its
    // name is filtered, its profile is shown and its id is looked for among the viewed. If the
    // master data lacks it, she is left out.
    for (int charaId : charaIds)
        if (auto unit = units->Get(UnitUtility::GetUnitId(charaId, 1));
            unit && StoryUtility::FilteringCheckOfCharacterName(unit->Kana, ALL))
            people.Add(PlateOf(charaId, *unit, !albumViewedIdList.Contains(unit->UnitId)));
    people.Sort([](const auto& a, const auto& b) { return a.order < b.order; });
    // The tab matters only here; the filter above has run with ALL.
    return tab == ALL ? StoryLists::ByGuild(people) : StoryLists::ByName(people, tab);
}
