// A new battle order while it is being made: the player touches one party after the other. Who is touched again is out, and
// the last one left follows by itself.
#pragma once

#include "engine/base/List.h"

class BattleOrderChoice {
public:
    explicit BattleOrderChoice(int count = 0) : orders(count) {}

    void Touch(int party);
    int OrderOf(int party) const { return orders[party]; }   // from 1; 0: none yet
    bool IsComplete() const { return Chosen() == orders.Count(); }
    List<int> Parties() const;   // those that have a place, the first one first

private:
    int Chosen() const;

    List<int> orders;
};
