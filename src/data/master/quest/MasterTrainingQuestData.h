// The quests in which gold and experience are earned.
#pragma once

#include "data/master/quest/AreaQuest.h"

namespace Master {

struct TrainingQuestData final : AreaQuest {
    COLUMNS_ON(AreaQuest,
        List<int> unlock_quest_id = List<int>(2);   // the quests that open it
        int training_quest_detail_bg_id = 0, training_quest_detail_bg_position = 0;
    )
    PRIMARY_KEY(quest_id)

    SystemIdDefine::AreaType area_type() const override
    {
        using namespace SystemIdDefine;
        return area_id == AREA_ID_EXP ? AreaType::EXP : AreaType::RUPEE;
    }
};

}

class MasterTrainingQuestData final : public MasterTable<Master::TrainingQuestData> {};
