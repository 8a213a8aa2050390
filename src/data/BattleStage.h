// The battle that is about to begin: against whom, where, and for how long. Whoever opens it fills this.
#pragma once

#include "data/InventoryInfo.h"
#include "data/eBattleCategory.h"

struct BossInfo;
struct ContinuousUnit;
struct CoopWaveEnemyData;
struct UnitParameter;

struct BattleStage {
    List<List<Shared<UnitParameter>>> CurrentBattleWaves;   // the opponents
    List<List<Shared<ContinuousUnit>>> CurrentContinuousUnit;   // HP and TP that they bring along
    List<List<Shared<CoopWaveEnemyData>>> CurrentCoopUnit;
    Shared<BossInfo> CurrentClanBattleBossInfo;
    List<InventoryInfo> CurrentBattleReward;
    List<Shared<UnitParameter>> ReplayPartyUnits;
    eBattleCategory CurrentBattleCategory = eBattleCategory::QUEST;
    List<int> CurrentBattleBackgrounds;   // of each wave
    List<std::string> CurrentBattleBGM, CurrentBattleBGMSheet;
    int CurrentBattleId = 0;
    std::string BattleName, BattleLevel;
    float BattleTimeLimit = 0;   // in seconds
    int NumStartWave = 0, NumEndWave = 0;
    int BattleLogId = 0;
    int CurrentBattleGold = 0;
    int ArenaBattleId = 0;
    bool IsDefenceMode = false;   // seen from the defending side
    int Seed = 0;
};
