/*
 * Lists through FIELDS which members of each record its Fields method hands over, with Optional
 * around those that may be lacking, and tells whether a saved party is blank. For that the highest
 * of the five unit ids decides: 0, 0, 100101, 0, 0 has 100101 as its highest, so one unit in any
 * place is enough, while five zeros are blank.
 */
#include "data/UserRecords.h"

FIELDS(EmblemData, Optional(EmblemId), Optional(ExValue))
FIELDS(UserInfo, ViewerId, UserName, UserComment, Optional(Emblem), TeamLevel, UserStamina, TeamExp, FavoriteUnitId,
       TutorialFlag, UserBirth, StaminaFullRecoveryTime, Optional(ArenaRank), Optional(InviteAcceptFlag))
FIELDS(UserChara, CharaId, CharaLove, LoveLevel)
FIELDS(UserClan, ClanId, LatestRequestTime, DonationNum, LeaveTime, Optional(ClanMemberCount))
FIELDS(UserQuestInfo, QuestId, ClearFlg, ResultType, DailyClearCount, DailyRecoveryCount)
FIELDS(UserStory, StoryId, State, PreWatchedFlag, SpecialFlag)
FIELDS(UserMissionInfo, MissionId, Optional(DispOrder), Optional(SortFilterType), MissionStatus, ClearNum,
       Optional(ReceiveStatus), Optional(NotExist))
FIELDS(SeasonPackRewardInfo, RewardType, RewardId, RewardCount)
FIELDS(UserSeasonPackInfo, MissionId, BuyId, SeasonEndTime, Optional(Extended), Received, Rewards)
FIELDS(UserEmblem, EmblemId, ExValue)
FIELDS(UserMyParty, TabNumber, PartyNumber, PartyLabelType, PartyName, UnitId1, UnitId2, UnitId3, UnitId4, UnitId5)
FIELDS(UserMyPartyTab, TabNumber, TabName)
FIELDS(UserBirthDayVoice, Birthday, BirthdayPeriod)

bool UserMyParty::IsBlankParty() const { return std::max({UnitId1, UnitId2, UnitId3, UnitId4, UnitId5}) <= 0; }
