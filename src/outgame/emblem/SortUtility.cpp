/*
 * Works out which filters are worth offering. The kinds present are gathered from emblems or from
 * visible missions, then matched against SortCategoryNameForEmblem, which supplies both the names
 * and the order.
 */
#include "outgame/emblem/SortUtility.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/emblem/MasterEmblemData.h"
#include "data/master/emblem/MasterEmblemMissionData.h"
#include "outgame/mission/MissionUtility.h"

using SortDefine::eSortFilterType;

const Dictionary<eSortFilterType, eTextId> SortDefine::SortCategoryNameForEmblem{
    {eSortFilterType::NONE, eTextId::CONDITION_NONE},
    {eSortFilterType::CHARACTER, eTextId::EMBLEM_CHARACTER},
    {eSortFilterType::PLAYER_INFO, eTextId::EMBLEM_PLAYER},
    {eSortFilterType::STORY, eTextId::STORY},
    {eSortFilterType::MAIN_QUEST, eTextId::QUEST},
    {eSortFilterType::ARENA, eTextId::ARENA},
    {eSortFilterType::CLAN_BATTLE, eTextId::CLAN_BATTLE},
    {eSortFilterType::DUNGEON, eTextId::DUNGEON},
    {eSortFilterType::TOWER, eTextId::TOWER},
    {eSortFilterType::ROOM, eTextId::ROOM},
    {eSortFilterType::EVENT, eTextId::EVENT},
};

static List<eSortFilterType> TypesOfMissions()
{
    List<eSortFilterType> types;
    for (auto mission : MasterDataManager::Instance()->masterEmblemMissionData->dictionary())
        if (mission->visible_flag == 1)
            types.AddIfNoContains(MissionUtility::ConversionSortType(mission->system_id));
    return types;
}

// Ids without master data are skipped, and a kind shared by several emblems is listed once.
static List<eSortFilterType> TypesOfEmblems(const List<int>& emblems)
{
    List<eSortFilterType> types;
    for (int id : emblems)
        if (auto emblem = MasterDataManager::Instance()->masterEmblemData->Get(id))
            types.AddIfNoContains(static_cast<eSortFilterType>(emblem->type));
    return types;
}

Dictionary<eSortFilterType, eTextId> SortUtility::GetSortFilterDic(const List<int>& myEmblemList, bool isMission)
{
    // An empty emblem list falls back to the missions' kinds, even when isMission is false; EVENT
    // then stays in.
    List<eSortFilterType> present =
        isMission || myEmblemList.IsEmpty() ? TypesOfMissions() : TypesOfEmblems(myEmblemList);
    if (isMission)
        present.Remove(eSortFilterType::EVENT);
    Dictionary<eSortFilterType, eTextId> filters;
    // Walking the name table gives its order, not that of the emblems: owned types 5 and 2 yield
    // NONE, CHARACTER, ARENA. NONE is offered even if nothing is present, and a kind without a
    // name is dropped.
    for (auto [type, name] : SortDefine::SortCategoryNameForEmblem)
        if (type == eSortFilterType::NONE || present.Contains(type))
            filters.Add(type, name);
    return filters;
}
