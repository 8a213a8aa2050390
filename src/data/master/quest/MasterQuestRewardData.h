// Groups of rewards that quests give for the first clear and for the stars.
#pragma once

#include "data/master/RewardSlots.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct QuestRewardData : RewardSlots {
    COLUMNS_ON(RewardSlots,
        int reward_group_id = 0;
    )
    PRIMARY_KEY(reward_group_id)

    // 0 for a place that the group doesn't have.
    int GetRewardId(int no) const { return HasPlace(no) ? reward_id[no] : 0; }
    int GetRewardNum(int no) const { return HasPlace(no) ? reward_num[no] : 0; }

private:
    bool HasPlace(int no) const { return no >= 0 && no < reward_id.Count(); }
};

}

class MasterQuestRewardData final : public MasterTable<Master::QuestRewardData> {};
