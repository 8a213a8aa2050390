// A season of the tower may end, and the next one begin, while somebody looks at it.
#pragma once

namespace TowerUtility {

// When the season that the player has entered doesn't run any more, he leaves it: into the next one, or home, if there
// is none yet.
bool LeaveWhenOver();
void LeaveOutOfPeriod();   // tells him why he goes home

// The server has refused something, so it knows more than the program: he comes in once more and hears all of it.
void EnterAnew();

}
