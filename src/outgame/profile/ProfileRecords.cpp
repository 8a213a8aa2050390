/*
 * Turns the server's answers about players into records and keeps one of them in a form that
 * screens can read. The field lists name what is read or written, and the API definitions tie the
 * two requests to their records. Initialize copies an answer and puts empty values where it has no
 * user or quest part, so that later readers need no check for those two.
 */
#include "outgame/profile/ProfileRecords.h"

#include "data/UnitDataForView.h"
#include "data/UserRecords.h"
#include "network/Api.h"

FIELDS(ProfileUserInfo, ViewerId, UserName, UserComment, TeamLevel, TeamExp, ArenaRank, ArenaGroup, Optional(ArenaTime),
       GrandArenaRank, GrandArenaGroup, Optional(GrandArenaTime), OpenStoryNum, UnitNum, TotalPower,
       Optional(TowerClearedFloorNum), Optional(TowerClearedExQuestCount), Optional(Emblem))
FIELDS(ProfileQuestInfo, NormalQuest, HardQuest)
FIELDS(ProfileGetPostParam, targetViewerId)
FIELDS(ProfileGetReceiveParam, UserInfo, QuestInfo, Optional(FavoriteUnit), ClanName, Optional(OwnClanRole),
       Optional(ClanInviteResultCode), Optional(InviteEnableTime))
FIELDS(SearchUserInfo, ViewerId, UserName, UserComment, TeamLevel, LastLoginTime)
FIELDS(ProfileSearchUserPostParam, targetViewerId)
FIELDS(ProfileSearchUserReceiveParam, UserInfo, Optional(FavoriteUnit), Optional(ClanInviteErrorCode),
       Optional(InviteEnableTime), Optional(IsClanJoin))

DEFINE_API(ProfileGet)
DEFINE_API(ProfileSearchUser)

void ProfileDataForView::Initialize(const ProfileGetReceiveParam& answer)
{
    using enum SystemIdDefine::AreaType;
    UserInfo = answer.UserInfo ? *answer.UserInfo : ProfileUserInfo();
    // Both areas are set even without quest info, so a second Initialize leaves no counts of an
    // earlier profile.
    ProfileQuestInfo.Set(NORMAL, answer.QuestInfo ? answer.QuestInfo->NormalQuest : List<int>());
    ProfileQuestInfo.Set(HARD, answer.QuestInfo ? answer.QuestInfo->HardQuest : List<int>());
    FavoriteUnit = answer.FavoriteUnit;
    ClanName = answer.ClanName;
    OwnClanRole = static_cast<eClanRole>(answer.OwnClanRole);
    ClanInviteResultCode = answer.ClanInviteResultCode;
    InviteEnableTime = answer.InviteEnableTime;
}

// The counts stand in order of stars, so index 2 holds those with three: {0, 0, 4, 5} gives 4. An
// area that was not set, or a list with fewer than three entries, gives 0.
int ProfileDataForView::QuestsWithThreeStars(SystemIdDefine::AreaType area) const
{
    constexpr int QUEST_CLEAR_STAR_3_INDEX = 2;
    const List<int>* counts = ProfileQuestInfo.TryGet(area);
    return counts && counts->Count() > QUEST_CLEAR_STAR_3_INDEX ? (*counts)[QUEST_CLEAR_STAR_3_INDEX] : 0;
}
