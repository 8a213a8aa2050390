// What the maps with several routes draw besides their quests.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RizuzuzMultiRouteParameter {
    COLUMNS(
        int id = 0, quest_id = 0;
        int type = 0;   // a RizuzuzDefine::eMultiRouteParamType, which gives the others their meaning
        List<int> param = List<int>(3);
        std::string text_1;
    )
    PRIMARY_KEY(id)
};

}

class MasterRizuzuzMultiRouteParameter final : public MasterTable<Master::RizuzuzMultiRouteParameter> {
public:
    RowsWith<int> GetListWithQuestId{this, "quest_id"};
    RowsWith<int> GetListWithType{this, "type"};
};
