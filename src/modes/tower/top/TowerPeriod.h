// A season of the tower may end, and the next one begin, while somebody looks at it.
#pragma once

namespace TowerUtility {

// When the season that the player has entered doesn't run any more, he is told so, and home is next.
bool LeaveWhenOver();
void LeaveOutOfPeriod();

}
