/*
 * Turns a server's box record into the form kept on the device, and finds a box by its step, then
 * a reward in it by its set id. The conversion leaves out Step, which the enclosing
 * EventBoxGachaStepData holds as StepCount, and makes ResetTarget a bool.
 */
#include "data/EventBoxGacha.h"

FIELDS(EventBoxGachaSet, BoxSetId, Optional(Step), RewardType, RewardId, RewardCount, InboxCount,
       Optional(RemainInboxCount), ResetTarget, DispGroup, Optional(OddsFile))
FIELDS(EventGachaInfo, GachaStep, BoxSetList)
FIELDS(EventBoxGachaHitRewardInfo, BoxSetId, HitRewardCount)
FIELDS(EventBoxGachaRewardData, BoxSetId, RewardType, RewardId, RewardCount, InboxCount, RemainInboxCount, ResetTarget,
       DispGroup, OddsFileName)
FIELDS(EventBoxGachaStepData, StepCount, RewardDatas)
FIELDS(EventBoxGachaData, ViewerId, Refresh, EventId, GachaId, BoxDatas)

EventBoxGachaRewardData::EventBoxGachaRewardData(const EventBoxGachaSet& set)
    : BoxSetId(set.BoxSetId), RewardType(set.RewardType), RewardId(set.RewardId), RewardCount(set.RewardCount),
      InboxCount(set.InboxCount), RemainInboxCount(set.RemainInboxCount), ResetTarget(set.ResetTarget != 0),
      DispGroup(set.DispGroup), OddsFileName(set.OddsFile)
{
}

// The pointer leads into RewardDatas, so it must not be kept across a change of that list. With
// duplicate ids the first is found.
EventBoxGachaRewardData* EventBoxGachaStepData::Find(int boxSetId)
{
    for (EventBoxGachaRewardData& reward : RewardDatas)
        if (reward.BoxSetId == boxSetId)
            return &reward;
    return nullptr;
}

// Null when no box has this step; test it before looking for a reward.
EventBoxGachaStepData* EventBoxGachaData::Find(int step)
{
    for (EventBoxGachaStepData& box : BoxDatas)
        if (box.StepCount == step)
            return &box;
    return nullptr;
}
