// The floors of the dungeons.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

// One row is one floor, tied to its dungeon by DungeonAreaId.
struct DungeonQuestData {
    COLUMNS(
        int QuestId = 0, DungeonAreaId = 0, FloorNum = 0;
        int LimitTime = 0;
        List<int> reward_image = List<int>(3);
        int ChestId = 0;
        int Background = 0, DungeonQuestDetailBgId = 0, DungeonQuestDetailBgPosition = 0;
        double DungeonQuestDetailMonsterSize = 0, DungeonQuestDetailMonsterHeight = 0;
        std::string wave_bgm_sheet_id_1, wave_bgm_que_id_1;
    )
    PRIMARY_KEY(QuestId)
};

}

class MasterDungeonQuestData final : public MasterTable<Master::DungeonQuestData> {
public:
    // DungeonAreaData::FloorNum() counts these rows, so a row more makes the dungeon a floor
    // longer, whatever number stands in the row's own FloorNum.
    RowsWith<int> GetListWithDungeonAreaId{this, "DungeonAreaId"};
};
