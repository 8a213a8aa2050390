// What the server tells of a story event: its stories, quests, bosses and quizzes, as they stand for the player.
#pragma once

#include "data/EventStatus.h"
#include "data/InventoryInfo.h"
#include "data/UnitRecords.h"

// As the event's first screen is told it. With the player's state comes an EventStatus of its own.
struct RizuzuzEventStatus : EventStatus {};

struct RizuzuzEventStoryState {
    void Fields(FieldList& list);

    int StoryId = 0;
    int IsUnlocked = 0;   // 1: it may be read
    bool IsReaded = false;
};

// What the player is given for coming today
struct RizuzuzLoginBonusData {
    void Fields(FieldList& list);

    int TodaysCount = 0;   // the days so far
    List<InventoryInfo> Rewards;
};

struct RizuzuzUserEventQuest {
    void Fields(FieldList& list);

    int QuestId = 0;
    int ClearFlag = 0;   // above 0 once it was cleared
    int ResultType = 0;
    int IsUnlocked = 0;
    int LimitTime = 0;
    List<int> WavePatternIds = {};   // the last one's rewards show on its point
    int DailyClearCount = 0, DailyRecoveryCount = 0;
};

// A defeated boss appears again, with all its HP.
struct RizuzuzEventBossStatus {
    void Fields(FieldList& list);

    int BossId = 0;
    int Hp = 0;   // that it has left
    int IsUnlocked = 0;
    int AppearNum = 0;   // from 1
    int AttackNum = 0;   // battles since it appeared
    int KillNum = 0;
    int IsForceUnlocked = 0;   // not by the player, but in time
    int DailyKillCount = 0;
    int OneblowKillCount = 0;   // defeats in one battle each
};

struct EventQuizInfo {
    void Fields(FieldList& list);

    int QuizId = 0;
    int IsCorrect = 0;   // not 0 once it was answered
};

// The special boss, who fights in several modes. Each has its own enemies, and some carry points.
struct SpecialBattleInfo {
    void Fields(FieldList& list);

    List<UnitHpInfo> EnemyUnit;
    int EnemyPoint = 0;
    int Mode = 0;        // from 1, in which the next battle begins
    int KillLimit = 0;   // so often it can be defeated; 0: any number
};

struct EventSpecialEnemyUnit {
    void Fields(FieldList& list);

    int unitId = 0;
    int hp = 0;      // 0: it is defeated
    int order = 0;   // where it stands; 0: as its table says
};

struct EventEnemyInfo {   // of one mode, from the start of a battle and with its end
    void Fields(FieldList& list);

    List<EventSpecialEnemyUnit> enemyUnit;
    int enemyPoint = 0;
    int seed = 0;
    int mode = 0;
    List<int> killOrder;   // those with points, as they fell
};
