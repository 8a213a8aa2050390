// Who of the player's units can wear a piece of equipment, also when something else is made of it first.
#pragma once

#include "engine/base/List.h"
#include "engine/base/Shared.h"

class UnitIcon;
enum class eInventoryType : int;
enum class eUnitIconScale : int;
struct UnitParameter;

namespace ShopUtility {

List<Shared<UnitParameter>> GetUnitListCanEquip(int equipId, bool addCraft, bool sort);   // the strongest first
bool CheckUnitCanEquip(const UnitParameter& unit, int equipId, bool addCraft);            // a place for it is empty
bool CheckUnitEquiped(const UnitParameter& unit, int equipId, bool addCraft, bool allCheck);
void SetUnitEquiped(UnitIcon& icon, const UnitParameter& unit, int equipId, eUnitIconScale scale);

bool CanSomebodyWear(eInventoryType type, int id);   // at once: an empty place, and the level for it

}
