// Who is with the player, who can come to him now, and who is still far off.
#pragma once

#include "outgame/unit/UnitListPlate.h"

namespace UnitCollection {

struct Lists {
    List<UnitListPlates::Unit> first;    // who can come, then all who are there, as sorted
    List<UnitListPlates::Unit> locked;   // everybody else who can be met at this time
};
Lists Sorted(const UnitSort::Order& order);

// Asks the server for her. She is welcomed, and then `onChanged` comes.
void Welcome(int unitId, Action<> onChanged);
void WelcomeNewForm(int unitId, Action<> onChanged);   // of a character whom the player has
void DownloadEntrance(int unitId, Action<bool> goOn);   // what is seen and heard as she comes, if it is missing

}
