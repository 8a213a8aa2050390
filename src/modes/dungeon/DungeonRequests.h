// Asks how the player stands in the dungeon, and enters one of its areas.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/DungeonRecords.h"

struct DungeonInfoPostParam {};

struct DungeonInfoReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int EnterAreaId = 0;   // 0: he is in none
    List<RestChallengeInfo> RestChallengeCount;
    List<::DungeonArea> DungeonArea;
    List<int> DungeonClearedAreaIdList;
    int SeasonPackRate = 0;
};

struct DungeonEnterAreaPostParam {
    void Fields(FieldList& list);

    int dungeonAreaId;
};

struct DungeonEnterAreaReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int QuestId = 0;         // the floor that comes next
    bool Complete = false;   // there is none
    List<Shared<DungeonQuest>> AreaQuestList;
    List<Shared<::DungeonUnit>> DungeonUnit;   // the player's, with what they have left
    List<RestChallengeInfo> RestChallengeCount;
    int SeasonPackRate = 0;
};
