// The treasure boxes of a floor, or of its extra floor. The last enemy drops them all.
#pragma once

#include "battle/eBattleTreasureBoxType.h"
#include "engine/base/List.h"

namespace TowerTreasure {

List<eBattleTreasureBoxType> BoxesOf(int questId);

}
