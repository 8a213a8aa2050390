// The grades of a tap: 1 perfect, 2 good, 3 nice, 4 miss. Row 5 tells only how wide a fruit is.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct PctEvaluation {
    COLUMNS(
        int evaluation_id = 0, evaluation_point = 0, fever_point = 0;
        int meet_width = 0;   // in thousandths of the track; each grade begins where the one before ends
    )
    PRIMARY_KEY(evaluation_id)
};

}

class MasterPctEvaluation final : public MasterTable<Master::PctEvaluation> {};
