// Rules of the tower: when it is there, and how far up it goes.
#pragma once

#include "engine/base/Object.h"

#include <cstdint>

enum class eMissionStatusType : int;
namespace Master {
struct TowerSchedule;
}

namespace TowerUtility {

bool IsTowerReleased(int64_t now);   // since its first season
Ref<const Master::TowerSchedule> GetCurrentSchedule();   // the season that runs, or null
Ref<const Master::TowerSchedule> GetLatestSchedule();    // the last to begin, or null
bool IsTowerOpened();   // also for the first tutorial, which knows no season

// Whether its missions are listed. What was achieved can be received until the day's change after the season's end.
bool IsTowerMissionEnable(eMissionStatusType status);

bool CalcCanRecoverNextDay(int64_t now);   // towards a season's end full recoveries run out for good
bool IsFirstPeriodStoryOnly();             // the player knows no story of a later season

int CalcTowerExMaxCount();   // the extra quests up to the highest floor that is open

}
