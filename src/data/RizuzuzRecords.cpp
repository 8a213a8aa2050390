/*
 * Lists the members that make up each record of a story event.
 */
#include "data/RizuzuzRecords.h"

// What is Optional may be left out and then keeps its default: an enemy unit without order has 0,
// so it stands where its table says.
FIELDS(RizuzuzEventStoryState, StoryId, IsUnlocked, IsReaded)
FIELDS(RizuzuzLoginBonusData, Optional(TodaysCount), Optional(Rewards))
FIELDS(RizuzuzUserEventQuest, QuestId, ClearFlag, ResultType, IsUnlocked, LimitTime, Optional(WavePatternIds),
       Optional(DailyClearCount), Optional(DailyRecoveryCount))
FIELDS(RizuzuzEventBossStatus, BossId, Optional(Hp), IsUnlocked, Optional(AppearNum), Optional(AttackNum),
       Optional(KillNum), Optional(IsForceUnlocked), Optional(DailyKillCount), Optional(OneblowKillCount))
FIELDS(EventQuizInfo, QuizId, IsCorrect)
FIELDS(SpecialBattleInfo, EnemyUnit, EnemyPoint, Mode, KillLimit)
FIELDS(EventSpecialEnemyUnit, unitId, hp, Optional(order))
FIELDS(EventEnemyInfo, enemyUnit, enemyPoint, seed, mode, Optional(killOrder))
