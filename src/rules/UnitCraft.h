// What equipment is made of. Its parts may have to be made, too, and what the player holds is always used before
// anything is made. The server does the work; this finds out whether it can be done, what it uses up and how much gold
// it takes.
#pragma once

#include "data/CurrencyRecords.h"
#include "data/UnitDefine.h"
#include "rules/UnitGrowth.h"

#include <optional>

namespace Master {
struct InterfaceEquipmentData;
}

namespace UnitUtility {

// What the player holds, less what a plan has taken of it already
class Holdings {
public:
    bool Take(int id);

private:
    Materials taken;
};

struct CraftPlan {
    Materials materials;   // items and equipment that it uses up
    int gold = 0;          // for the work
};

// Nothing when it can't be done. Several plans may share the holdings; each keeps what it took, even if it failed.
// With `isMadeAnew` the piece itself is made even if the player holds one.
std::optional<CraftPlan> makeNeededCraftMaterials(int equipmentId, Holdings& holdings, bool isMadeAnew = false);

// Whether one can be had: CAN_CRAFT also if it is held. NO_POSSESION_CANNOT_CRAFT: nobody can make it.
UnitDefine::UnitEquipmentStatus getRecipe(int equipmentId);

int CalcNeededCraftCost(int equipmentId);                    // in gold
int CalcNeededCraftCost(int equipmentId, bool& calcError);   // an error also for what can't be made
int CalcNeededWholeCost(int unitId);                         // of all equipment of its rank

// What requests send; empty when it can't be done.
List<UserEquipParameterIdCount> CreateEquipmentCraftPostData(int equipmentId);   // a new one, even if one is held
List<UserEquipParameterIdCount> MakeCraftEquipList(int equipmentId);             // to have one
struct UniqueRankupMaterials {
    List<UserEquipParameterIdCount> equipRecipeList, itemRecipeList;
    int gold = 0;   // also for the parts that are made on the way
};
std::optional<UniqueRankupMaterials> CreateUniqueEquipmentRankupPostData(int equipmentId, int rank);
List<UserEquipParameterIdCount> EquipDictionaryToList(const Materials& materials);

// How many of each material a piece needs in the end, for the list of quests that bring them
void GetCraftRequireNum(Materials& counts, int materialId);

// 999999 is a piece that nobody knows yet.
Ref<const Master::InterfaceEquipmentData> GetEquipmentDataIncludedUnknownData(int equipmentId);

}
