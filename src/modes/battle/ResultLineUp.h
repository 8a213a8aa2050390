// The winners come before the result: out of the field, into one row, and each stands above what is told of him there.
// A boss whom nobody has defeated comes instead of them, beside what is told of him.
#pragma once

#include "engine/base/List.h"
#include "engine/base/Object.h"

class BattleCameraEffect;
class BattleManager;
class UnitCtrl;
enum class eBattleCategory : int;

namespace ResultLineUp {

bool IsFor(eBattleCategory category);   // others end where they were fought

float FeetOf(const BattleManager& battle);   // where they stand on the screen, from its middle
float PlaceOf(int index, int count);   // from the middle, of so many

List<Ref<UnitCtrl>> Row(const BattleManager& battle);   // from left to right
void Form(const BattleManager& battle, const BattleCameraEffect& playCamera);

bool IsOfBoss(eBattleCategory category);   // many fights wear him down
void FormBoss(BattleManager& battle, const BattleCameraEffect& playCamera);

}
