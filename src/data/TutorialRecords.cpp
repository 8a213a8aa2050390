/*
 * Names the members that make up each answer within the first tutorial, and includes the full
 * types of what the header only declares.
 */
#include "data/TutorialRecords.h"

#include "data/GachaInfo.h"
#include "data/ShopRecords.h"
#include "data/UnitData.h"

// FIELDS_ON takes the base first and adds to its members, so a change to TutorialBattleStart
// reaches both kinds of battle. TeamLevel and TeamExp may be absent: their -1 then means no
// change, which 0 could not tell.
FIELDS(TutorialHomeIndex, MissionCount, UnreadMessageCount, Optional(LimitedShop), Optional(UserClan))
FIELDS(TutorialBattleStart, QuestWaveInfo, LimitTime, QuestId, EnemyList, Optional(UserInfo))
FIELDS_ON(TutorialBattleStart, TutorialStoryQuestStart, GuestData)
FIELDS_ON(TutorialBattleStart, TutorialQuestStart, BattleLogId)
FIELDS(TutorialQuestFinish, Optional(LevelInfo), Optional(UserInfo), Optional(FlagExchangeTeamExp),
       Optional(UnlockQuestList), Optional(LimitedShopList), Optional(OpenStoryIds), Optional(QuestId),
       Optional(ClearFlag), Optional(ResultType), Optional(DailyClearCount), Optional(Rewards),
       Optional(AddPresentCount))
FIELDS(TutorialUnitEquip, UnitData, EquipData)
FIELDS(TutorialGachaIndex, GachaInfo)
FIELDS(TutorialGachaExec, RewardInfoList, Optional(AddPresentCount))
FIELDS(TutorialMissionIndex, Missions, DailyResetTime)
FIELDS(TutorialMissionAccept, Optional(TeamLevel), Optional(TeamExp), Optional(StaminaInfo), Optional(Rewards),
       FlagExchangeTeamExp, Optional(AddPresentCount))
