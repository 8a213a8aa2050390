// The records in which the server describes the player.
#pragma once

#include "engine/base/Fields.h"

// The emblem that he shows
struct EmblemData {
    // The body comes from the FIELDS list in UserRecords.cpp. A new member must be added there
    // too, or the FieldList never gets to know it; the same goes for the records below.
    void Fields(FieldList& list);

    int EmblemId = 0;
    int ExValue = 0;
};

struct UserInfo {
    void Fields(FieldList& list);

    int ViewerId = 0;
    std::string UserName;
    std::string UserComment;
    // Optional in the list, so a player can be without one: test it before use.
    Shared<EmblemData> Emblem;
    int TeamLevel = 0;
    int UserStamina = 0;
    int TeamExp = 0;
    int FavoriteUnitId = 0;
    int TutorialFlag = 0;
    int UserBirth = 0;   // year and month
    int64_t StaminaFullRecoveryTime = 0;
    int ArenaRank = 0;
    int InviteAcceptFlag = 0;
};

struct UserChara {
    void Fields(FieldList& list);

    int CharaId = 0;
    int CharaLove = 0;
    // A record that nothing has filled already stands at level 1, though CharaLove begins at 0.
    int LoveLevel = 1;
};

struct UserClan {
    void Fields(FieldList& list);

    int ClanId = 0;   // 0 without a clan
    int64_t LatestRequestTime = 0;
    int DonationNum = 0;
    int64_t LeaveTime = 0;
    int ClanMemberCount = 0;
};

struct UserQuestInfo {
    void Fields(FieldList& list);

    int QuestId = 0;
    int ClearFlg = 0;   // above 0 once it was cleared
    int ResultType = 0;
    int DailyClearCount = 0;
    int DailyRecoveryCount = 0;
};

struct UserStory {
    void Fields(FieldList& list);

    int StoryId = 0;
    // -1 keeps a record that nothing has filled apart from one with state 0.
    int State = -1;
    int PreWatchedFlag = 0;
    int SpecialFlag = 0;
};

struct UserMissionInfo {
    void Fields(FieldList& list);

    int MissionId = 0;
    int DispOrder = 0;
    int SortFilterType = 0;
    // Begins at -1 for the same reason as the State of a story: 0 can then be told from a status
    // never set.
    int MissionStatus = -1;
    int ClearNum = 0;
    int ReceiveStatus = 0;
    // Optional and false from the start, so a mission counts as existing unless it is said
    // otherwise.
    bool NotExist = false;
};

struct SeasonPackRewardInfo {
    void Fields(FieldList& list);

    int RewardType = 0;
    int RewardId = 0;
    int RewardCount = 0;
};

// A pack bought for a season: its rewards hang on a mission.
struct UserSeasonPackInfo {
    void Fields(FieldList& list);

    int MissionId = 0;
    int BuyId = 0;
    int SeasonEndTime = 0;
    int Extended = 0;
    int Received = 0;
    // Each entry has a Fields method and a list of its own, in which all three members are
    // required.
    List<SeasonPackRewardInfo> Rewards;
};

// Has the same two members as EmblemData, but here neither is Optional.
struct UserEmblem {
    void Fields(FieldList& list);

    int EmblemId = 0;
    int ExValue = 0;
};

// A saved party
struct UserMyParty {
    void Fields(FieldList& list);

    int TabNumber = 0;
    int PartyNumber = 0;
    int PartyLabelType = 0;
    std::string PartyName;
    int UnitId1 = 0, UnitId2 = 0, UnitId3 = 0, UnitId4 = 0, UnitId5 = 0;   // 0 is an empty place

    bool IsBlankParty() const;   // without any unit
};

// Shares TabNumber with UserMyParty; the name is kept here once instead of with each party.
struct UserMyPartyTab {
    void Fields(FieldList& list);

    int TabNumber = 0;
    std::string TabName;
};

struct UserBirthDayVoice {
    void Fields(FieldList& list);

    int Birthday = 0;
    int BirthdayPeriod = 0;
};

// Unlike the other records it has no Fields method, so a FieldList can't be applied to it
// directly.
struct UserStamp {
    int StampId = 0;
};
