// The gacha of a story event: a box that holds so many of each reward. An empty one, or one without its rare rewards,
// is exchanged for a full one.
#pragma once

#include "data/eInventoryType.h"

struct EventBoxGachaSet {
    void Fields(FieldList& list);

    int BoxSetId = 0;
    int Step = 0;   // the number of its box
    eInventoryType RewardType = eInventoryType::INVALID_VALUE;
    int RewardId = 0, RewardCount = 0;
    int InboxCount = 0;         // in a full box
    int RemainInboxCount = 0;   // in this one
    int ResetTarget = 0;        // 1: without it the box may be exchanged
    int DispGroup = 0;
    std::string OddsFile = "";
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

// The same as the device keeps it
struct EventBoxGachaRewardData {
    EventBoxGachaRewardData() = default;
    explicit EventBoxGachaRewardData(const EventBoxGachaSet& set);
    void Fields(FieldList& list);

    bool IsRandomReward() const { return !OddsFileName.empty() && OddsFileName != "0"; }   // drawn anew each time

    int BoxSetId = 0;
    eInventoryType RewardType = eInventoryType::INVALID_VALUE;
    int RewardId = 0, RewardCount = 0;
    int InboxCount = 0, RemainInboxCount = 0;
    bool ResetTarget = false;
    int DispGroup = 0;
    std::string OddsFileName;
};

struct EventBoxGachaStepData {
    void Fields(FieldList& list);
    EventBoxGachaRewardData* Find(int boxSetId);   // null: it isn't in this box

    int StepCount = 0;
    List<EventBoxGachaRewardData> RewardDatas = {};
};

// Boxes of one player in one event
struct EventBoxGachaData {
    void Fields(FieldList& list);
    EventBoxGachaStepData* Find(int step);

    int ViewerId = 0;
    bool Refresh = false;   // a draw or an exchange is under way: nobody knows yet what is left
    int EventId = 0, GachaId = 0;
    List<EventBoxGachaStepData> BoxDatas = {};
};
