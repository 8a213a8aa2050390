// What a unit is, before any player has trained it: its name, its looks, how it moves and attacks.
// Once the master data is set up, the enemies are among them.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct UnitData {
    COLUMNS(
        int UnitId = 0;
        std::string UnitName, Kana;
        int PrefabId = 0;   // its figure
        int Rarity = 0;     // with which it comes
        int MotionType = 0, SeType = 0, MoveSpeed = 0, SearchAreaWidth = 0, AtkType = 0;
        double COLUMN(normal_atk_cast_time) AtkCastTime = 0;
        int COLUMN(cutin_1) CutIn1 = 0, COLUMN(cutin_2) CutIn2 = 0;
        int GuildId = 0, ExskillDisplay = 0;
        std::string Comment;
        int OnlyDispOwned = 0;
        std::string StartTime, EndTime;
    )
    PRIMARY_KEY(UnitId)

    int VisualChangeFlag = 0;   // only enemies have it

    std::string UnitNameOnly() const;   // without the version in brackets
};

}

class MasterUnitData final : public MasterTable<Master::UnitData> {};
