// What runners and their rails are called
#pragma once

#include <string>

namespace RaceNames {

std::string NameOf(int unitId);   // "" for somebody whom nobody knows
std::string FlagOf(int rail);     // a sprite of the atlas "race"

}
