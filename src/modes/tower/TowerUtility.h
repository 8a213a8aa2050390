// Rules of the tower: when it is there.
#pragma once

enum class eMissionStatusType : int;

namespace TowerUtility {

bool IsTowerOpened();   // a season runs

// Whether its missions are listed. What was achieved can be received until the day's change after the season's end.
bool IsTowerMissionEnable(eMissionStatusType status);

}
