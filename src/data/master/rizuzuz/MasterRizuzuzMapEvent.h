// What happens on the map of a story event.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RizuzuzMapEvent {
    COLUMNS(
        int id = 0, target_event_id = 0;
        int event_type = 0;     // a RizuzuzDefine::eMapEventType
        int condition_id = 0;   // the quest, quiz or boss that brings it about
        int param1 = 0, param2 = 0;
    )
    PRIMARY_KEY(id)
};

}

class MasterRizuzuzMapEvent final : public MasterTable<Master::RizuzuzMapEvent> {
public:
    RowsWith<int> GetListWithTargetEventId{this, "target_event_id"};
};
