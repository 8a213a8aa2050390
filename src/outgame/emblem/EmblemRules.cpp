/*
 * Picks the emblems to list and finds the text on how one is earned. Both start from
 * description_mission_id, which leads to a row in one of two mission tables; 0 stands for no
 * mission, so such an emblem is listed at any time and gets the default text.
 */
#include "outgame/emblem/EmblemRules.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/emblem/MasterRizuzuzEmblemMission.h"
#include "outgame/emblem/SortDefine.h"

static bool IsVisible(const Master::EmblemData& emblem, int64_t now, const List<int>& ownedIds)
{
    auto master = MasterDataManager::Instance();
    int missionId = emblem.description_mission_id;
    if (missionId == 0)
        return true;
    // Comes before the question of ownership, so outside its time an emblem is hidden even from
    // those who have it.
    if (!TimeUtil::IsWithinTheTimeLimit(now, emblem.start_time, emblem.end_time))
        return false;
    if (emblem.type != static_cast<int>(SortDefine::eSortFilterType::EVENT)) {
        auto mission = master->masterEmblemMissionData->Get(missionId);
        return mission && mission->visible_flag != 0;
    }
    auto mission = master->masterRizuzuzEmblemMission->Get(missionId);
    // A missing mission hides the emblem as well. With ownedIds {7}, a marked emblem 7 is listed
    // and a marked 8 is not; without the mark, both are.
    return mission && mission->visible_flag != 0 && (!emblem.event_emblem || ownedIds.Contains(emblem.emblem_id));
}

List<MasterEmblemData::Row> EmblemRules::VisibleEmblems(int64_t now, const List<int>& ownedIds)
{
    List<MasterEmblemData::Row> emblems;
    for (auto emblem : MasterDataManager::Instance()->masterEmblemData->dictionary())
        if (IsVisible(*emblem, now, ownedIds))
            emblems.Add(emblem);
    return emblems;
}

std::string EmblemRules::HowToGet(const Master::EmblemData& emblem)
{
    auto master = MasterDataManager::Instance();
    int missionId = emblem.description_mission_id;
    if (missionId == 0)
        return ConstText::Name(eTextId::HOW_TO_GET_DEFAULT_EMBLEM_TEXT);
    if (emblem.event_emblem == 1) {
        auto mission = master->masterRizuzuzEmblemMission->Get(missionId);
        return mission ? mission->description : "";
    }
    auto mission = master->masterEmblemMissionData->Get(missionId);
    return mission ? mission->description : "";
}
