// The world map changes with each of these quests that is cleared, in their order.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RizuzuzBgChange {
    COLUMNS(
        int area_id = 0;
        List<int> quest_id = List<int>(5);   // 0 where there is none
    )
    PRIMARY_KEY(area_id)

    List<int> QuestIdList() const
    {
        List<int> quests = quest_id;
        quests.RemoveAll([](int id) { return id <= 0; });
        return quests;
    }
};

}

class MasterRizuzuzBgChange final : public MasterTable<Master::RizuzuzBgChange> {};
