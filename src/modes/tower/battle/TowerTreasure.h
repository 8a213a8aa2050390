// The treasure boxes of a floor. Its last enemy drops them all.
#pragma once

#include "battle/eBattleTreasureBoxType.h"
#include "engine/base/List.h"

namespace TowerTreasure {

List<eBattleTreasureBoxType> BoxesOf(int questId);

}
