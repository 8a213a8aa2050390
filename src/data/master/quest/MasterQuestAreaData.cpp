/*
 * Collects the ids of the normal areas, told by their thousands: 11002 / 1000 is 11.
 */
#include "data/master/quest/MasterQuestAreaData.h"

#include "data/SystemIdDefine.h"

void MasterQuestAreaData::Setup()
{
    for (auto area : dictionary())
        if (area->area_id / 1000 == static_cast<int>(SystemIdDefine::AreaType::NORMAL))
            QuestAreaList.AddIfNoContains(area->area_id);
}
