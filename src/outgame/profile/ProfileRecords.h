// What the server tells of another player, and of the player himself, for a profile.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/ClanRecords.h"
#include "data/SystemIdDefine.h"

struct EmblemData;
struct UnitDataForView;

struct ProfileUserInfo {
    void Fields(FieldList& list);

    int ViewerId = 0;
    std::string UserName, UserComment;
    int TeamLevel = 0, TeamExp = 0;
    int ArenaRank = 0, ArenaGroup = 0;             // a group below 1: in none
    int64_t ArenaTime = 0;                         // when the group was put together
    int GrandArenaRank = 0, GrandArenaGroup = 0;
    int64_t GrandArenaTime = 0;
    int OpenStoryNum = 0, UnitNum = 0, TotalPower = 0;
    int TowerClearedFloorNum = -1;                 // -1: never been there
    int TowerClearedExQuestCount = 0;
    Shared<EmblemData> Emblem;                     // may be empty
};

// How many quests he has cleared with one, two and three stars
struct ProfileQuestInfo {
    void Fields(FieldList& list);

    List<int> NormalQuest, HardQuest;
};

struct ProfileGetPostParam {
    void Fields(FieldList& list);

    int targetViewerId;
};

struct ProfileGetReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    Shared<ProfileUserInfo> UserInfo;
    Shared<ProfileQuestInfo> QuestInfo;
    Shared<UnitDataForView> FavoriteUnit;   // may be empty
    std::string ClanName;                   // "" without a clan
    int OwnClanRole = 0;                    // of who asks, in his own clan: an eClanRole
    int ClanInviteResultCode = 0;           // whether he may invite the other; 0: yes
    int64_t InviteEnableTime = 0;           // from then on
};

// What whoever looks for players by their ID learns of one
struct SearchUserInfo {
    void Fields(FieldList& list);

    int ViewerId = 0;
    std::string UserName, UserComment;
    int TeamLevel = 0;
    int64_t LastLoginTime = 0;
};

struct ProfileSearchUserPostParam {
    void Fields(FieldList& list);

    int targetViewerId;
};

struct ProfileSearchUserReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    Shared<SearchUserInfo> UserInfo;
    Shared<UnitDataForView> FavoriteUnit;   // may be empty
    int ClanInviteErrorCode = 0;            // as ClanInviteResultCode above
    int InviteEnableTime = 0;
    int IsClanJoin = 0;
};

// A profile as screens show it. What the answer lacked is empty, not missing.
class ProfileDataForView {
public:
    ProfileDataForView() = default;
    explicit ProfileDataForView(const ProfileGetReceiveParam& answer) { Initialize(answer); }
    void Initialize(const ProfileGetReceiveParam& answer);

    bool IsClanJoin() const { return !ClanName.empty(); }
    bool IsClanLeaderOrSubLeader() const
    {
        return OwnClanRole == eClanRole::SUB_LEADER || OwnClanRole == eClanRole::LEADER;
    }
    int QuestsWithThreeStars(SystemIdDefine::AreaType area) const;

    ProfileUserInfo UserInfo;
    Dictionary<SystemIdDefine::AreaType, List<int>> ProfileQuestInfo;   // NORMAL and HARD
    Shared<UnitDataForView> FavoriteUnit;
    std::string ClanName;
    eClanRole OwnClanRole = eClanRole::MEMBER;
    int ClanInviteResultCode = 0;
    int64_t InviteEnableTime = 0;
};
