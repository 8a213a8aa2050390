// What the details of a quest tell, whichever table it stands in. Another kind of quest is another way to make one.
#pragma once

#include "data/InventoryInfo.h"
#include "data/SystemIdDefine.h"

struct QuestDetailInfo {
    using AreaType = SystemIdDefine::AreaType;

    static QuestDetailInfo Of(int questId);
    void AddRewards(int clearRewardGroup, int rankRewardGroup);   // of its row

    // How often the player may fight there today
    struct DailyTries {
        bool IsUsedUp() const { return isLimited && left <= 0; }

        bool isLimited = false;
        int left = 0, most = 0;
    };
    DailyTries Tries() const;

    int questId = 0;
    AreaType areaType = AreaType::NORMAL;
    std::string name;
    List<int> enemies, drops;   // 0: none
    List<InventoryInfo> rewards = {};   // of the first clear, then of three stars
    int firstClearRewardItemNum = 0;
    int stamina = 0;                    // with a campaign
    bool isStaminaCampaign = false;   // it would cost more
    int backgroundId = 0, backgroundPosition = 0;
};
