// Pictures with advice, shown after a defeat to players who have come far enough.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct QuestDefeatNotice {
    COLUMNS(
        int id = 0, image_id = 0;
        int required_team_level = 0, required_quest_id = 0;   // 0: no quest
    )
    PRIMARY_KEY(id)
};

}

class MasterQuestDefeatNotice final : public MasterTable<Master::QuestDefeatNotice> {};
