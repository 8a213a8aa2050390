/*
 * The functions walk the tables of quests, areas and worlds and leave it to QuestUtility whether a
 * quest can be reached. Worlds are given by ranges of normal areas, so a hard area is turned into
 * its normal one before its world is sought. The last functions combine the release of the second
 * world with the step of its tutorial in the save data.
 */
#include "rules/QuestMapUtility.h"

#include "data/QuestDefine.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestAreaData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterWorldmap.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/QuestUtility.h"

using SystemIdDefine::AreaType;

List<int> QuestMapUtility::GetPlayableQuestIdList(AreaType type)
{
    List<int> quests;
    for (auto quest : MasterDataManager::Instance()->masterQuestData->dictionary())
        if (quest->area_type() == type && QuestUtility::IsReachable(*quest))
            quests.Add(quest->quest_id);
    return quests;
}

int QuestMapUtility::GetNewQuestIdFromAreaId(int areaId, AreaType type, eWorldMapQuestIdGetType range)
{
    using enum eWorldMapQuestIdGetType;
    // 0 differs from the -1 below: here the kind itself has no place on a map.
    if (type != AreaType::NORMAL && type != AreaType::HARD)
        return 0;
    // The area may be given in either numbering; it is brought into that of the wanted kind, or no
    // quest would match.
    int near = type == AreaType::HARD ? GetHardAreaId(areaId) : GetNormalAreaId(areaId), newest = -1;
    for (auto quest : MasterDataManager::Instance()->masterQuestData->dictionary()) {
        int area = quest->area_id;
        bool isInRange = range == OVER ? area >= near : range == UNDER ? area <= near : area == near;
        // The greatest id counts as the newest, so the order of the table doesn't matter. OVER and
        // UNDER include the area itself.
        if (isInRange && quest->area_type() == type && quest->quest_id > newest && QuestUtility::IsReachable(*quest))
            newest = quest->quest_id;
    }
    return newest;
}

int QuestMapUtility::GetFirstQuestId(int areaId)
{
    // This takes the first that the table yields, not the one with the smallest id.
    for (auto quest : MasterDataManager::Instance()->masterQuestData->dictionary())
        if (quest->area_id == areaId)
            return quest->quest_id;
    return -1;
}

int QuestMapUtility::GetNormalAreaId(int areaId)
{
    // An area that isn't hard comes back unchanged, so it does no harm to convert twice.
    return QuestDefine::IsHardArea(areaId) ? areaId - QuestDefine::AREA_ID_NORMAL_TO_HARD_OFFSET : areaId;
}

int QuestMapUtility::GetHardAreaId(int areaId)
{
    return QuestDefine::IsNormalArea(areaId) ? areaId + QuestDefine::AREA_ID_NORMAL_TO_HARD_OFFSET : areaId;
}

static Ref<const Master::QuestAreaData> AreaOf(int areaId)
{
    return MasterDataManager::Instance()->masterQuestAreaData->Get(areaId);
}

Ref<const Master::Worldmap> QuestMapUtility::GetWorldMapData(int areaId)
{
    int normal = GetNormalAreaId(areaId);
    // Both ends belong to the world.
    for (auto world : MasterDataManager::Instance()->masterWorldmap->dictionary())
        if (world->start_area_id <= normal && normal <= world->end_area_id)
            return world;
    return nullptr;
}

int QuestMapUtility::GetWorldMapType(int areaId)
{
    auto area = AreaOf(areaId);
    return area ? area->map_type : areaId;
}

bool QuestMapUtility::IsChangeWorldMap(int areaIdNow, int areaIdNext)
{
    return GetWorldMapType(areaIdNow) != GetWorldMapType(areaIdNext);
}

bool QuestMapUtility::IsSameMap(int worldMapIndex, int areaId)
{
    auto world = GetWorldMapData(areaId);
    // An area outside of every world is on no map, whatever the index.
    return world && world->map_id == worldMapIndex;
}

bool QuestMapUtility::IsMasterExistQuest(int areaId)
{
    auto area = AreaOf(areaId);
    // Without a row the area counts as absent, whereas QuestUtility::IsReachable lets a quest pass
    // whose area has none.
    return area && TimeUtil::IsWithinTheTimeLimit(UserData::Instance()->NowUnixTime(), area->start_time, area->end_time);
}

bool QuestMapUtility::IsHardQuestRelease() { return UserUtil::CheckReleaseContents(eSystemId::HARD_QUEST); }

bool QuestMapUtility::IsWorldMap2Released()
{
    // One reachable quest in its first area is enough.
    return QuestUtility::IsAreaOpen(WorldMapDefine::WORLD_MAP_2_START_AREA_NUM);
}

bool QuestMapUtility::IsWorldMap2TutorialFinished()
{
    constexpr int LAST_STEP = 50;
    // Step 50 itself is still part of the tutorial; it is over from 51 on.
    return SaveDataManager::Instance()->TutorialStepWorldMap2() > LAST_STEP;
}

bool QuestMapUtility::IsStartWorldMap2Tutorial() { return IsWorldMap2Released() && !IsWorldMap2TutorialFinished(); }
