// The gacha of a story event: a box that holds so many of each reward. An empty one, or one without its rare rewards,
// is exchanged for a full one.
#pragma once

#include "data/eInventoryType.h"

struct EventBoxGachaSet {
    void Fields(FieldList& list);

    bool IsRandomReward() const { return !OddsFile.empty() && OddsFile != "0"; }   // drawn anew each time

    int BoxSetId = 0;
    int Step = 0;   // the number of its box
    eInventoryType RewardType = eInventoryType::INVALID_VALUE;
    int RewardId = 0, RewardCount = 0;
    int InboxCount = 0;         // in a full box
    int RemainInboxCount = 0;   // in this one
    int ResetTarget = 0;        // 1: without it the box may be exchanged
    int DispGroup = 0;
    std::string OddsFile;
};

// The player's box
struct EventGachaInfo {
    void Fields(FieldList& list);

    int GachaStep = 0;
    List<EventBoxGachaSet> BoxSetList;
};

struct EventBoxGachaHitRewardInfo {
    void Fields(FieldList& list);

    int BoxSetId = 0;
    int HitRewardCount = 0;   // how many of it were drawn
};
