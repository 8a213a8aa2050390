// Steps for scripts that look at how battles go:
//     battle NAME    at the end of each: the first one of this name is remembered, and the next must have gone as it did
//     disturb        the battle that runs draws a random number that no other one draws
#pragma once

#include <string>

void AddBattleStep();
std::string CourseOfBattle();   // the latest one's, wave by wave; an error when there was none
