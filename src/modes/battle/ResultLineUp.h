// The winners come before the result: out of the field, into one row, and each stands above what is told of him there.
#pragma once

#include "engine/base/List.h"
#include "engine/base/Object.h"

class BattleCameraEffect;
class BattleManager;
class UnitCtrl;
enum class eBattleCategory : int;

namespace ResultLineUp {

bool IsFor(eBattleCategory category);   // others end where they were fought

constexpr float FEET = -140;   // where they stand on the screen
float PlaceOf(int index, int count);   // from the middle, of so many

List<Ref<UnitCtrl>> Row(const BattleManager& battle);   // from left to right
void Form(const BattleManager& battle, const BattleCameraEffect& playCamera);

}
