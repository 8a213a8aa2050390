// When the guide of a story event may say something.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct EventNaviCommentCondition {
    COLUMNS(
        int COLUMN(comment_id) commentType = 0;
        List<int> condition_type = List<int>(3), condition_value = List<int>(3);
    )
    PRIMARY_KEY(commentType)
};

}

class MasterEventNaviCommentCondition final : public MasterTable<Master::EventNaviCommentCondition> {};
