// How a clear of the tower ends: its battles are fought without a screen, as everybody sees them who watches it.
#pragma once

#include "modes/tower/replay/TowerReplayRequests.h"

struct TowerCase {
    void Fields(FieldList& list);

    int QuestId = 0;
    TowerReplayReceiveParam Clear;
};

struct TowerVerdict {
    void Fields(FieldList& list);

    bool IsWon = false;
    List<int> Fallen;   // in the last battle, of the player's side
};

TowerVerdict JudgeTowerClear(const TowerCase& clear);
