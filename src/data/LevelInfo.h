// How far a result has brought the player, his units and his characters' bonds, as the server tells it.
#pragma once

#include "engine/base/Fields.h"

struct LevelParameter;

struct GaugeInfo {
    void Fields(FieldList& list);

    int StartLevel = 0;   // before
    int Total = 0;        // points, after
    int UnitId = 0;       // of a unit's experience
    int CharaId = 0;      // of a bond
};

struct LevelInfo {
    void Fields(FieldList& list);
    Shared<LevelParameter> ParsedLevelParam() const;   // by the master data

    Shared<GaugeInfo> Team;
    List<GaugeInfo> Unit;   // those that have gained something
    List<GaugeInfo> Love;
};
