// How players have cleared the tower's floors: each battle with its seed, who fought in it, and how they began.
// Whoever plays them again one after the other sees the same.
#pragma once

#include "data/UnitData.h"
#include "modes/tower/replay/TowerReplayRequests.h"

struct Visit;

namespace TowerClears {

constexpr int MOST_BATTLES = 3;   // whoever needed more is no example

struct Battle {
    void Fields(FieldList& list);

    int seed = 0;
    bool isAuto = false;   // otherwise nobody knows what the player did when
    List<Shared<UnitData>> party;
    List<Shared<TowerUnit>> states;   // none: they came unharmed
    List<int> fallen = {};
};

// On extra floors the parties behind the one that has won are shown, too.
void Keep(Visit& visit, int questId, const List<Battle>& parties, int fought);

// Some of the other players have been everywhere.
TowerReplayListReceiveParam ListOf(Visit& visit, const TowerReplayListPostParam& request);
TowerReplayReceiveParam Fetch(Visit& visit, const TowerReplayPostParam& request);
void Report(Visit& visit, const TowerReplayReportPostParam& request);   // he won't be shown it again

// Of a floor or an extra floor. Whom the master data don't know is left out.
List<Shared<UnitData>> EnemiesOf(int questId);

}
