// The card of a clan, as the server keeps it.
#pragma once

#include "data/BaseReceiveParam.h"

struct ClanProfileCardDisplayStatus {
    void Fields(FieldList& list);

    bool level = false, member = false;
};

struct ClanProfileCardSetting {
    void Fields(FieldList& list);

    int unitId = 0;
    int skin = 0;         // a ProfileSetting::eState
    int background = 0;   // a design
    Shared<ClanProfileCardDisplayStatus> dispStatus;
    std::string inviteComment, comment;
};

// What the card can tell of the clan. Without a clan battle that it has fought in, the first three are 0.
struct ClanProfileCardClanInfo {
    void Fields(FieldList& list);

    std::string ClanName;
    int ClanBattleId = 0, Period = 0, Rank = 0;
    int GradeRank = 0;
    int Level = 0;   // its members' average
    int MemberNum = 0;
    int JoinCondition = 0;   // an eClanJoinCondition
    int Activity = 0;        // an eClanActivityGuideline
};

struct ProfileMakerGetClanProfilePostParam {};
struct ProfileMakerGetClanProfileReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    Shared<ClanProfileCardSetting> Profile;   // empty before its leader has saved one
    Shared<ClanProfileCardClanInfo> Clan;
};

struct ProfileMakerSetClanProfilePostParam {
    void Fields(FieldList& list);

    Shared<ClanProfileCardSetting> profile;
};
struct ProfileMakerSetClanProfileReceiveParam : BaseReceiveParam {};
