// What the result screens show of levels: the one that was reached, and how full its gauge is.
#pragma once

#include "data/LevelInfo.h"

#include <array>

struct ExpStatus {
    enum class NextExpType { UNIT, TEAM };
    void Parse(const GaugeInfo& report, NextExpType type);

    int Level = 0;
    int Progress = 0;   // points within the level
    int Upgrade = 0;    // levels gained
    float ExpRatio = 0;
    int UnitId = 0;
    int Exp = 0;        // in all
};

struct LoveStatus {
    void Parse(const GaugeInfo& report);

    int Level = 0;
    int Progress = 0;
    int Upgrade = 0;
    float Ratio = 0;
    int CharaId = 0;
    int Total = 0;
};

// Of a party, whose slots are empty where a unit has gained nothing
struct LevelParameter {
    void Parse(const LevelInfo& report);

    Shared<ExpStatus> Team;
    std::array<Shared<ExpStatus>, 5> Unit;
    std::array<Shared<LoveStatus>, 5> Love;
};
