// What the tower's screens and battles hand to each other. CreateSingletonTree finds it.
#pragma once

#include "data/ClanRecords.h"
#include "data/TowerRecords.h"

struct TowerTempData {
    Dictionary<int, Shared<TowerUnit>> MyUnitsDictionary;   // the player's own, as its battles have left them
    List<int> UsedUnitIdList, KnockedOutUnitIdList, LvShortageUnitIdList;
    bool IsRehearsal = false;
    bool IsStoryDialogOpen = false;   // the tower's top is to open its stories

    List<Shared<ClanDispatchUnit>> DispatchUnitList;      // that can be borrowed
    int DispatchUnitId = 0, DispatchOwnerId = 0;          // that he borrows; 0: none
    List<Shared<TowerExDispatchUnit>> ExDispatchUnitList;   // the same for extra floors
    int ExDispatchUnitId = 0, ExDispatchOwnerId = 0;
};
