// What the arenas' answers leave for their screens and battles.
#pragma once

#include "data/ArenaRecords.h"

struct ArenaParametersBase {
    void ClearEnemyIndex() { SelectedEnemyIndex = -1; }

    int SelectedEnemyIndex = -1;   // of the opponents on offer; -1: none is chosen
    int Seed = 0;   // of the battle that comes next
    int64_t ArenaApplyLimitTime = 0;   // until then the chosen opponent waits
    List<Shared<ArenaWaveInfo>> WaveInfoList;
};

struct ArenaParameters : ArenaParametersBase {
    Shared<::ArenaInfo> ArenaInfo = MakeShared<::ArenaInfo>();
};

struct GrandArenaParameters : ArenaParametersBase {
    Shared<GrandArenaInfo> Info = MakeShared<GrandArenaInfo>();
};
