// The dungeon's battles, and the way out of it. What everybody has left is told after each battle and goes along to the next.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/CurrencyRecords.h"
#include "data/DungeonRecords.h"
#include "data/InventoryInfo.h"
#include "data/UnitData.h"

struct DungeonBattleStartPostParam {
    void Fields(FieldList& list);

    int questId;
    List<DungeonBattleStartUnit> unitList;   // a place each, also the empty ones
};

struct DungeonBattleStartReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<Shared<UnitData>> UserUnit, VersusUserUnit;
    int BattleLogId = 0;
    List<InventoryInfo> ItemData;
    Shared<::UserGold> UserGold;
    int Seed = 0;
};

struct DungeonBattleFinishPostParam {
    void Fields(FieldList& list);

    int questId;
    List<DungeonQueryUnit> userUnit, versusUserUnit;
    int remainTime;   // in milliseconds
};

struct DungeonBattleFinishReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int QuestId = 0;         // the floor that comes next: after a defeat the same
    bool Complete = false;   // there is none
    List<Shared<DungeonQuest>> AreaQuestList;
    List<RestChallengeInfo> RestChallengeCount;
    List<InventoryInfo> RewardList;   // of this floor, without those of the first clear
    List<InventoryInfo> ItemData;
    Shared<::UserGold> UserGold;
    int AddPresentCount = 0;
    int FirstAreaClearFlag = 0;   // 1: the area was cleared for the first time
};

struct DungeonBattleRetirePostParam {
    void Fields(FieldList& list);

    int questId;
};

struct DungeonBattleRetireReceiveParam : BaseReceiveParam {};

struct DungeonResetPostParam {
    void Fields(FieldList& list);

    int dungeonAreaId;
};

struct DungeonResetReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<RestChallengeInfo> RestChallengeCount;
    List<::DungeonArea> DungeonArea;
    int SeasonPackRate = 0;
};
