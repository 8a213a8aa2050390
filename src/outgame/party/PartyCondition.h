// Who of the player's own units can't fight in a mode now, and why. Party edits mark their units by it, lists of saved
// parties too.
#pragma once

#include "engine/base/List.h"
#include "engine/base/Shared.h"
#include "outgame/party/PartyEditDefine.h"

enum class eUnitIconBottomLabel : int;
struct TowerTempData;

namespace PartyCondition {

// NONE: he can. The party is the one that he would join, or is in already; the tower's state is only needed there.
eUnitIconBottomLabel WhyNot(ePartyEdit edit, int unitId, const List<int>& party, const Shared<TowerTempData>& tower);

// That his character is in the party already is said before that he is used up.
eUnitIconBottomLabel Foremost(eUnitIconBottomLabel reason, eUnitIconBottomLabel sameChara);

// A season of the tower has room for so many units. Those of the party that are new there count, too.
int CountTowerUnits(const List<int>& party, const TowerTempData& tower);
int MaxTowerUnits();

}
