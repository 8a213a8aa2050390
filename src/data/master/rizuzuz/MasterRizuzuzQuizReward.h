// What a solved quiz gives.
#pragma once

#include "data/master/RewardSlots.h"
#include "data/master/table/MasterTable.h"

namespace Master {

// Keeps one row for each quiz, found by quiz_id, with the rewards in the columns of RewardSlots.
struct RizuzuzQuizReward : RewardSlots {
    COLUMNS_ON(RewardSlots,
        int quiz_id = 0;
    )
    PRIMARY_KEY(quiz_id)
};

}

class MasterRizuzuzQuizReward final : public MasterTable<Master::RizuzuzQuizReward> {};
