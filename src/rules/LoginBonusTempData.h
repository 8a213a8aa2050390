// The login bonuses that are still to be presented. A load adds to the queue, and only what was presented leaves it: a
// bonus that the player never saw comes after the next load.
#pragma once

#include "data/InventoryInfo.h"
#include "data/LoginBonusRecords.h"

class LoginBonusTempData {
public:
    void SetData(const LoginBonusList& list, int64_t now);   // of a new load

    // The queue, by the bonuses' ids
    const List<int>& ReserveLoginBonusIdList() const { return reserveLoginBonusIdList; }
    bool IsReserveLoginBonus() const { return !reserveLoginBonusIdList.IsEmpty(); }
    bool IsReserveLoginBonusId(int campaignId) const { return reserveLoginBonusIdList.Contains(campaignId); }
    void UnreservingLoginBonusId(int campaignId) { reserveLoginBonusIdList.Remove(campaignId); }

    // Whether the screen of the login bonuses comes. Campaigns alone don't bring it.
    bool IsExistLoginBonus() const { return (currentCount && normalLoginCount) || lottyLoginCount; }

    // Chooses the story that a bonus tells today, at most one for each load. ViewUtil::StartAdvLoginBonus plays it.
    bool IsExistAdvLoginBonus();
    int PlayLoginBonusStoryId() const { return playLoginBonusStoryId; }   // -1: none

    ::LoginBonusList LoginBonusList;   // of the latest load
    bool IsTutorialLogin2Day = false;  // the player's second day
    Shared<::AnniversaryLoginBonusInfo> AnniversaryLoginBonusInfo;   // null: none
    int PlayLoginBonusStoryCampaignId = 0;
    List<InventoryInfo> DispAdvLoginBonusItemList;   // what there is after the story

private:
    void Reserve(const List<LoginBonusData>& bonuses);

    List<int> reserveLoginBonusIdList;
    int currentCount = 0, normalLoginCount = 0, lottyLoginCount = 0;
    int64_t checkAdvPlayUnixTime = 0;   // when the latest load came
    int playLoginBonusStoryId = -1;
};
