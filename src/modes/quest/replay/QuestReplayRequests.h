// Victories of other players in a quest, to watch and to learn from. The server offers them, sends what is needed to fight
// one again, and hears of those that are improper.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/QuestRecords.h"
#include "data/UnitDataForView.h"

struct QuestReplayData {
    void Fields(FieldList& list);

    int ClearFlg = 0;   // the stars
    int TeamLevel = 0;
    int Power = 0;   // of the whole party
    int Seed = 0;
    std::string EncKey;                       // the server knows it by this
    List<Shared<UnitDataForView>> UnitInfo;   // who fought
};

struct QuestReplayListPostParam {
    void Fields(FieldList& list);

    int questId;
    int fps;
    int teamLevel;
};
struct QuestReplayListReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<QuestReplayData> ReplayList;
};

struct QuestReplayPostParam {
    void Fields(FieldList& list);

    int questId;
    std::string encKey;
};
struct QuestReplayReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<Shared<UnitData>> UserUnitList;   // as they were then
    List<WaveEnemyInfoList> QuestWaveInfo;
    List<Shared<UnitData>> EnemyList;   // each once
};

struct QuestReplayReportPostParam {
    void Fields(FieldList& list);

    std::string encKey;
    int questId;
};
struct QuestReplayReportReceiveParam : BaseReceiveParam {};
