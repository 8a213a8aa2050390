// What several devices need to fight one battle in step. Each runs it by itself, from the same seed with the same units; only
// the players' union bursts are agreed upon. A device that is asked for one stops after the step that it names, and learns
// the step after which the burst begins for all: the latest that anybody has named. Until there it catches up unseen.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Dictionary.h"
#include "engine/base/List.h"
#include "engine/base/Shared.h"

class BattleManager;
class UnitCtrl;
struct UnitParameter;

// A member of the lobby who isn't fighting himself. Each of his units can come once, for its union burst.
struct CoopPartner {
    int viewerId = 0;
    List<Shared<UnitParameter>> units;
};

class BattleCoop : public Object {
public:
    explicit BattleCoop(BattleManager& battle) : battle(battle) {}

    Dictionary<int, List<Ref<UnitCtrl>>> CoopUnitsDictionary;   // the partners' units, by their viewer ids

    int ServerDeadFrame = 0;       // the host saw a side fall in this step: so far every device goes at once
    bool IsResume = false;         // who comes back catches up from the wave's beginning
    bool IsCoopSkipMode = false;   // this step is one that others have seen already: nothing may hold it

private:
    BattleManager& battle;
};
