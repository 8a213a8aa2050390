// What a character says to a score in the tap minigame.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct PctResult {
    COLUMNS(
        int id = 0, character_id = 0;
        int score_from = 0, score_to = 0;      // below 0: no end
        List<int> comment_id = List<int>(5);   // one of them is drawn; 0 where there is none
    )
    PRIMARY_KEY(id)
};

}

class MasterPctResult final : public MasterTable<Master::PctResult> {
public:
    RowsWith<int> GetListWithCharacterId{this, "character_id"};
};
