// Which emblems a player gets to see, and what the screen says of how they are earned.
#pragma once

#include "data/master/emblem/MasterEmblemData.h"

namespace EmblemRules {

// In the order of the table. Those of events have a time of their own, and some are a secret until somebody has them.
List<MasterEmblemData::Row> VisibleEmblems(int64_t now, const List<int>& ownedIds);

std::string HowToGet(const Master::EmblemData& emblem);   // "" when its mission is gone

}
