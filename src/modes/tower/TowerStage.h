// Where a floor of the tower or its extra floor is fought for, and for how long. Whoever opens the battle adds the enemies.
#pragma once

#include "data/BattleStage.h"

namespace TowerUtility {

Shared<BattleStage> CreateStage(eBattleCategory category, int questId);   // an error for a quest that nobody knows

}
