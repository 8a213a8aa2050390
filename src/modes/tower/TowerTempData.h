// What the tower's screens, requests and battles hand to each other. CreateSingletonTree finds it. It lasts as long as
// the program runs; its first request fills it.
#pragma once

#include "battle/eBattleTreasureBoxType.h"
#include "data/ClanRecords.h"
#include "data/DungeonTempData.h"
#include "data/TowerDefine.h"
#include "data/TowerRecords.h"

struct TowerTempData {
    void ResetData();   // for a new season. The extra floors that were cleared stay cleared.

    // Where the player stands
    bool IsFirst = true;       // the server hasn't told anything yet
    int CurrentQuestId = 0;    // the floor that comes next; when all are cleared, the highest
    int BeforeQuestId = 0;     // where he fought last
    bool IsClearedTop = false;
    int RemainResetCount = 0;  // full recoveries
    bool IsRehearsal = false;  // the next battle doesn't count

    // Everybody's life, as the battles have left it
    Dictionary<int, Shared<TowerUnit>> MyUnitsDictionary;   // all of the player's own
    List<int> UsedUnitIdList, KnockedOutUnitIdList;         // since the last recovery
    List<int> LvShortageUnitIdList;
    List<Shared<TowerUnit>> EnemyUnitList;   // of the floor that comes next
    ContinuousBattle TowerBattle;            // both sides of the battle that has begun last

    List<Shared<ClanDispatchUnit>> DispatchUnitList;   // that can be borrowed
    int DispatchUnitId = 0, DispatchOwnerId = 0;       // that he borrows; 0: none

    List<TowerClanMemberInfo> ClanMemberInfoList;   // who came last is first
    Dictionary<int, List<ClearedExQuestList>> ClearedExQuestDic;   // by viewer id; not every answer tells them
    bool IsNeedClanInfo = false;   // the server knows of a clan that the program doesn't

    // What the last battle has brought
    List<eBattleTreasureBoxType> TreasureTypeList;   // that its last enemy drops
    List<InventoryInfo> RewardInfoList;
    List<int> GotRoomItemReward;     // furniture that is still to be announced
    List<int> UnlockedStoryIdList;   // the same for stories

    // What the tower's top is to play when it opens. It clears them.
    bool IsPlayFloorMovingAnim = false;
    bool IsPlayExUnlockAnim = false, IsPlayExClearAnim = false;
    bool IsStartFirstTutorial = false;   // the highest floor has been cleared
    bool IsStoryDialogOpen = false;      // it is to open its stories
    int RegisteredOpeningId = TowerDefine::INVALID_STORY_ID;   // a story that comes before it
    int ReturnFloorNum = 0;              // from a replay, to the list of this floor

    // Extra floors: up to three parties fight the same enemies one after the other.
    int CurrentExQuestId = 0;
    int CurrentExPartyIndex = 0;
    List<Shared<TowerExDispatchUnit>> ExDispatchUnitList;
    int ExDispatchUnitId = 0, ExDispatchOwnerId = 0;
    Shared<TowerExPartyInfo> ExPartyInfo;
    List<int> BattleLogIdList, BattleSeedList;        // of each party
    List<Shared<TowerUnit>> ExEnemyUnitList;          // as the last party has left them
    List<TowerQueryUnit> AlreadyDeadExEnemyList;      // whom an earlier party has defeated
    List<TowerWaveResultInfo> ExWaveResultInfoList;   // of each party that has fought
    List<bool> AutoClearFlagList;                     // whether it fought without the player's help
    List<float> ExEnemyLifeList;       // the part of the enemies' life that it has left
    int ExTotalDamage = 0;
    int ExFrameRate = 30;
    bool IsClearExQuest = false;
    int LastChallengedExQuestId = TowerDefine::INVALID_EX_QUEST_ID;
    List<int> ClearedExQuestIdList;
};
