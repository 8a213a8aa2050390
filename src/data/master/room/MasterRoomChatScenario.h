// The steps of such a scene.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RoomChatScenario {
    COLUMNS(
        int id = 0;
        uint8_t scenarioIdx = 0;
        uint8_t unitPosNo = 0;    // the place of who acts
        int delay = 0;            // before the step
        uint8_t affectType = 0;   // an eRoomChatAffect
        uint8_t animeId = 0, iconId = 0;
    )
    PRIMARY_KEY(id, scenarioIdx)
};

}

class MasterRoomChatScenario final : public MasterTable<Master::RoomChatScenario> {
public:
    RowsWith<int> GetListWithIdOrderByScenarioIdxAsc{this, "id", "scenarioIdx"};
};
