// The minigames of story events, and what opens them.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct Minigame {
    COLUMNS(
        int id = 0, minigame_scheme_id = 0, event_id = 0;
        int release_conditions_1 = 0, conditions_id_1 = 0;
    )
    PRIMARY_KEY(id)
};

}

class MasterMinigame final : public MasterTable<Master::Minigame> {
public:
    RowsWith<int> GetListWithEventId{this, "event_id"};
};
