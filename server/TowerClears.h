// How players have cleared the tower's floors: each battle with its seed, who fought in it, and how they began. Whoever plays
// them again one after the other sees the same.
#pragma once

#include "data/TowerRecords.h"
#include "data/UnitData.h"

struct Visit;

namespace TowerClears {

constexpr int MOST_BATTLES = 3;   // whoever needed more is no example

struct Battle {
    void Fields(FieldList& list);

    int seed = 0;
    bool isAuto = false;   // otherwise nobody knows what the player did when
    List<Shared<UnitData>> party;
    List<Shared<TowerUnit>> states;
};
void Keep(Visit& visit, int questId, const List<Battle>& battles);

}
