// How others have cleared a floor of the tower, or its extra floor. Clears in auto mode can be fetched, and fought
// again.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/TowerRecords.h"

struct TowerReplayListPostParam {
    void Fields(FieldList& list);

    int questId;
    int fps;
    int teamLevel;   // those of about the same come first
};
struct TowerReplayListReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<TowerReplaySummary> ReplayList;
};

struct TowerReplayPostParam {
    void Fields(FieldList& list);

    int questId;
    int fps;
    std::string encKey;
};
struct TowerReplayReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<int> SeedList;   // of each battle
    TowerReplayPartyStatusList PartyStatusList;
    TowerReplayPartyList PartyList;
    List<Shared<UnitData>> VersusUserUnit;
};

struct TowerReplayReportPostParam : TowerReplayPostParam {};
struct TowerReplayReportReceiveParam : BaseReceiveParam {};
