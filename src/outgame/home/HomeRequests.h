// What home asks the server when it opens, and what may have changed while the player was elsewhere.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/CoopRecords.h"
#include "data/UserRecords.h"
#include "outgame/store/GoldShopHistory.h"
#include "player/Notification.h"

struct DungeonInfo;
struct LimitedShop;
struct TrainingQuestCount;

// Messages of the clan that want an answer
struct UnreadMessageList {
    void Fields(FieldList& list);

    List<::EquipRequests> EquipRequests;
    List<::CooperationData> CooperationData;
};

struct HomeIndexPostParam {
    void Fields(FieldList& list);

    int messageId;             // the first one of the clan's chat that he hasn't read
    List<int> tipsIdList;      // the tips that he has read since the last time
    int isFirst;               // 1: since the title
    int goldHistory;           // 1: the last purchases of gold may have got lost
};

struct HomeIndexReceiveParam : BaseReceiveParam {
    static constexpr bool TAKES_WHAT_FITS = true;   // who can't come home can't play at all
    void Fields(FieldList& list);
    void Apply();

    // Missions. Without any, the others say nothing either.
    List<Shared<UserMissionInfo>> Missions;
    List<Shared<UserSeasonPackInfo>> SeasonPack;
    int64_t DailyResetTime = 0;

    // The clan. What is new there, home applies itself: see HomeUtility.
    Shared<::UserClan> UserClan;
    Shared<::UnreadMessageList> UnreadMessageList;
    int HaveClanInvitation = -1;   // -1: not told
    int HaveJoinRequest = 0;
    Shared<EquipRequests> NewEquipDonation;
    int HaveClanBattleReward = 0;

    // Quests: only with a clan record, be it an empty one
    List<UserQuestInfo> QuestList;
    Shared<::DungeonInfo> DungeonInfo;
    Shared<::TrainingQuestCount> TrainingQuestCount, TrainingQuestMaxCount;
    int64_t TrainingQuestPackEndTime = 0;

    // Shops
    List<Shared<::LimitedShop>> LimitedShop;
    List<int> Gold;
    int PaidJewel = 0, FreeJewel = 0;
    List<AlchemyReward> AlchemyRewardList;
    int64_t AlchemyRewardTime = 0;
    int SeasonPackAlert = 0;   // of the daily jewel pack: an eSeasonPackAlertType
    int64_t SeasonPackEndTime = 0;
};
