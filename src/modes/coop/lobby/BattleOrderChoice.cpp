/*
 * Keeps a place for each party, 0 for none; the places given run from 1 without gaps, as taking
 * one out moves the later ones up.
 */
#include "modes/coop/lobby/BattleOrderChoice.h"

#include <utility>

int BattleOrderChoice::Chosen() const { return Parties().Count(); }

void BattleOrderChoice::Touch(int party)
{
    int before = std::exchange(orders[party], 0);
    if (before > 0) {
        for (int& order : orders)
            order -= order > before;
    } else {
        orders[party] = Chosen() + 1;
    }
    // With three parties, the touch that gives place 2 leaves a single 0, which becomes 3.
    if (orders.Count() != orders[party] + 1)
        return;
    for (int& order : orders)
        if (order == 0)
            order = orders.Count();
}

List<int> BattleOrderChoice::Parties() const
{
    List<int> parties;
    for (int order = 1; order <= orders.Count(); order++)
        if (int party = orders.IndexOf(order); party >= 0)
            parties.Add(party);
    return parties;
}
