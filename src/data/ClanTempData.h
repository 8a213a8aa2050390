// What the clan's screens know of the player's clan, and of another one that he looks at. Home begins without it.
#pragma once

#include "core/Singleton.h"
#include "data/ClanRecords.h"

class ClanTempData final : public Singleton<ClanTempData> {
public:
    // The only one, emptied
    static Shared<ClanTempData> Init()
    {
        DeleteInstance();
        return CreateInstance();
    }

    eUserClanJoinStatus UserStatus = eUserClanJoinStatus::NONE;
    Shared<ClanInfo> InfoData;
    List<ClanMemberInfo> MemberInfoList;
    Shared<OtherClanData> OtherClanDetailInfo;
    bool HaveJoinRequest = false;     // somebody wants to join
    int UnreadLikePresentCount = 0;

    // In its battles: challenges that he has left, what he has earned, and how the clan stands
    int RemainingCount = 0, ClanPoint = 0;
    int CurrentPeriodRanking = 0, LastTotalRanking = 0, ClanGrade = 0;

    int64_t LikedRewardUserPayGold = 0, LikedRewardUserFreeGold = 0;   // the player's gold after these
};
