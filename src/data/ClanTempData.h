// What the clan's screens know of the player's clan, and of others that he looks at. Home begins without it.
#pragma once

#include "core/Singleton.h"
#include "data/ClanRecords.h"
#include "data/InventoryInfo.h"

class ProfileDataForView;

class ClanTempData final : public Singleton<ClanTempData> {
public:
    // The only one, emptied
    static Shared<ClanTempData> Init()
    {
        DeleteInstance();
        return CreateInstance();
    }

    eUserClanJoinStatus UserStatus = eUserClanJoinStatus::NONE;
    Shared<ClanInfo> InfoData = MakeShared<ClanInfo>();
    List<Shared<ClanMemberInfo>> MemberInfoList;

    List<Shared<ClanInfo>> ClanInfoList;                       // that the search has found
    List<Shared<JoinRequestUserInfo>> JoinRequestUserInfoList;
    List<Shared<InvitedUserDetail>> ClanInvitedUserList;       // page by page, like the next two
    List<Shared<InviteClanDetail>> InviteClanList;             // that want the player
    List<BlockUserDetail> BlockUserDetailList;
    Dictionary<int, Shared<ProfileDataForView>> OtherUserDataDic;   // by their viewer ids

    // Another clan, whose members he sees
    Shared<OthersClanInfoDetail> OtherClanDetailInfo = MakeShared<OthersClanInfoDetail>();
    List<Shared<ClanMemberInfo>> ClanDetailMemberInfo;
    int IsFromInvite = 0;   // 1: it has invited him

    ClanDefine::eViewJoinClanTab ClanTab = ClanDefine::eViewJoinClanTab::NONE;
    SearchConditionOfClan ClanSearchCondition;

    // What units earned that came back from the clan: for how often they were borrowed, and for the time
    InventoryInfo ClanCountBonusInfo, ClanTimeBonusInfo;

    bool HaveJoinRequest = false;     // somebody wants to join
    bool HaveInviteRequest = false;
    int UnreadLikePresentCount = 0;

    // In its battles: challenges that he has left, what he has earned, and how the clan stands
    int RemainingCount = 0, ClanPoint = 0;
    int CurrentPeriodRanking = 0, LastTotalRanking = 0, ClanGrade = 0;

    int64_t LikedRewardUserPayGold = 0, LikedRewardUserFreeGold = 0;   // the player's gold after these
};
