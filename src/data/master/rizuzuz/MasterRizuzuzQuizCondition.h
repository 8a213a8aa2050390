// What must be done before a quiz opens: all of its rows. 0 where nothing of the kind is needed.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RizuzuzQuizCondition {
    COLUMNS(
        int id = 0, event_id = 0, quiz_id = 0;
        int condition_quest_id = 0, condition_quiz_id = 0, condition_unit_id = 0, condition_mission_id = 0;
        int condition_time_from = 0;
    )
    PRIMARY_KEY(id)
};

}

class MasterRizuzuzQuizCondition final : public MasterTable<Master::RizuzuzQuizCondition> {
public:
    RowsWith<int, int> GetListWithEventIdAndQuizId{this, "event_id, quiz_id"};
};
