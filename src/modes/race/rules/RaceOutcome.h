// The player's runner reaches the place that the server has drawn. For that the race is run once without anybody seeing
// it: it shows which hurdles lead to which place, and his runner gets those.
#pragma once

#include "core/util/Random.h"
#include "modes/race/rules/RaceCourse.h"

namespace RaceOutcome {

// The place that each of the scenario's lists of hurdles leads to; 0: it never comes to its end.
List<int> PreCalcRanks(const RaceCourse& course);

// Which list lies on which rail. Empty when none leads to that place.
List<int> LineUp(const List<int>& preCalcRanks, int selectedRailNum, int rank, Random& random);

}
