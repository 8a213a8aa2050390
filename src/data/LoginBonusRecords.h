// The login bonuses that a load brings.
#pragma once

#include "data/eInventoryType.h"

struct LoginBonusData {
    void Fields(FieldList& list);

    int CampaignId = 0;   // the id of the bonus
    int TotalCount = 0;   // the days that count so far, with today
    int CountNum = 0;     // today's number, from 1
    std::string Type;
    eInventoryType RewardType = eInventoryType::INVALID_VALUE;
    int RewardId = 0;
    int RewardCount = 0;
    int LotteryType = 0;
};

struct LoginBonusList {
    void Fields(FieldList& list);

    List<LoginBonusData> First, Normal, Campaign, Lottery;
    List<LoginBonusData> Adv;   // those that tell a story
    List<LoginBonusData> Countdown;
};

// The anniversary's bonus: a race
struct AnniversaryLoginBonusInfo {
    void Fields(FieldList& list);

    int FortuneId = 0;
    int Rank = 0;
    int Seed = 0;
    List<int> UnitList;   // the runners
};
struct AnniversaryLoginBonusRewardList {
    void Fields(FieldList& list);

    int Type = 0;
    int Id = 0;
    int Received = 0;
};
