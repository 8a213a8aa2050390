/*
 * Finds out whether equipment can be had from the player's stock, and what that takes in materials
 * and gold. A query gives CraftWalk the wanted piece or the parts of a recipe; Run then works down
 * the recipes, takes what Holdings still has and opens a recipe for the rest. The plan fills up on
 * the way and is complete only if Run returns true. Holdings doesn't change the player's stock, it
 * only remembers what was taken, so independent queries start with a new one. GetCraftRequireNum
 * stands apart: it counts materials without looking at the stock.
 */
#include "rules/UnitCraft.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ItemUtil.h"
#include "data/UnitData.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterEquipmentCraft.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "data/master/inventory/MasterUniqueEquipmentRankup.h"
#include "data/master/unit/MasterUnitPromotion.h"
#include "player/UserData.h"
#include "rules/OwnUnits.h"

using Master::InterfaceEquipmentCraft;
using UnitDefine::UnitEquipmentStatus;
using Recipe = Ref<const InterfaceEquipmentCraft>;

bool UnitUtility::Holdings::Take(int id)
{
    auto user = UserData::Instance();
    // Stock of both kinds is added up under one id, so a walk needn't know whether a part is
    // equipment or an item.
    int held = user->SearchPossession(eInventoryType::Equip, id) + user->SearchPossession(eInventoryType::Item, id);
    int used = taken.Get(id, 0);
    if (used >= held)
        return false;
    // With 2 held, two calls succeed; the third returns false and leaves the count at 2.
    taken.Set(id, used + 1);
    return true;
}

// The usual rule of a walk. An id without an equipment row, such as a plain item, can't be made
// and has to be held.
static Recipe EnabledRecipe(int id)
{
    auto equipment = ItemUtil::GetEquipmentData(id);
    return equipment && equipment->IsEnableCraft() ? ItemUtil::GetEquipmentCraft(id) : nullptr;
}

// Ignores whether crafting is enabled, so a cost can also be found for pieces that EnabledRecipe
// turns down. A recipe without parts counts as none.
static Recipe AnyRecipe(int id)
{
    Recipe recipe = ItemUtil::GetEquipmentCraft(id);
    return recipe && recipe->GetConditionEquipmentCount() > 0 ? recipe : nullptr;
}

// Goes down a tree of recipes: each piece is taken from what is held, or else its parts are needed, the last one first.
struct CraftWalk {
    explicit CraftWalk(UnitUtility::Holdings& holdings, Recipe (*recipeOf)(int id) = EnabledRecipe)
        : holdings(holdings), recipeOf(recipeOf)
    {
    }

    void NeedPartsOf(const InterfaceEquipmentCraft& recipe)
    {
        // One entry for each single part: 2 of 101 and 1 of 102 are pushed as 101, 101, 102, so
        // 102 is looked at first.
        for (int i = 0; i < recipe.GetConditionEquipmentCount(); i++)
            needs.insert(needs.end(), recipe.GetConditionConsumeNum(i), recipe.GetConditionEquipmentId(i));
        plan.gold += recipe.GetCraftCost();
        isAnythingMade = true;
    }

    // False when something is neither held nor can be made.
    bool Run()
    {
        while (!needs.empty()) {
            int id = needs.back();
            needs.pop_back();
            if (!isNextMadeAnew && holdings.Take(id))
                plan.materials.Set(id, plan.materials.Get(id, 0) + 1);
            else if (Recipe recipe = recipeOf(id))
                NeedPartsOf(*recipe);
            else
                return false;
            // Holds for the first need alone, the piece itself. Its parts may come from the stock
            // again.
            isNextMadeAnew = false;
        }
        return true;
    }

    // Belongs to the caller, who has to keep it alive as long as the walk.
    UnitUtility::Holdings& holdings;
    Recipe (*recipeOf)(int id);
    std::vector<int> needs;
    UnitUtility::CraftPlan plan;
    bool isNextMadeAnew = false;
    // Still false after a failure if the very first need had no recipe; getRecipe tells its two
    // kinds of failure apart by this.
    bool isAnythingMade = false;
};

std::optional<UnitUtility::CraftPlan> UnitUtility::makeNeededCraftMaterials(int equipmentId, Holdings& holdings,
                                                                            bool isMadeAnew)
{
    CraftWalk walk(holdings);
    walk.needs = {equipmentId};
    walk.isNextMadeAnew = isMadeAnew;
    return walk.Run() ? std::optional(walk.plan) : std::nullopt;
}

UnitEquipmentStatus UnitUtility::getRecipe(int equipmentId)
{
    if (equipmentId == 0)
        return UnitEquipmentStatus::NO_POSSESION;
    Holdings holdings;
    CraftWalk walk(holdings);
    walk.needs = {equipmentId};
    // A piece with a recipe that lacks a part gives NO_POSSESION; one that is neither held nor has
    // an enabled recipe gives NO_POSSESION_CANNOT_CRAFT.
    return walk.Run()            ? UnitEquipmentStatus::CAN_CRAFT
           : walk.isAnythingMade ? UnitEquipmentStatus::NO_POSSESION
                                 : UnitEquipmentStatus::NO_POSSESION_CANNOT_CRAFT;
}

int UnitUtility::CalcNeededCraftCost(int equipmentId, bool& calcError)
{
    Holdings holdings;
    CraftWalk walk(holdings, AnyRecipe);
    walk.needs = {equipmentId};
    // The walk comes last in the chain, so it doesn't run for an id of 0 or the unknown piece. A
    // held piece costs 0, since it is taken and no recipe is opened.
    calcError = equipmentId == 0 || equipmentId == UnitDefine::UNKNOWN_EQUIPMENT_ID || !walk.Run();
    return calcError ? 0 : walk.plan.gold;
}

int UnitUtility::CalcNeededCraftCost(int equipmentId)
{
    bool calcError;
    // The error is dropped: what can't be made adds 0, just like what is held.
    return CalcNeededCraftCost(equipmentId, calcError);
}

int UnitUtility::CalcNeededWholeCost(int unitId)
{
    int rank = OwnUnit(unitId).PromotionLevel;
    int cost = 0;
    // Each slot is costed with its own Holdings, unlike in CalcBulkEquipment, where the slots
    // share one.
    for (int equipmentId : MasterDataManager::Instance()->masterUnitPromotion->Get(unitId, rank)->equip_slot)
        cost += CalcNeededCraftCost(equipmentId);
    return cost;
}

List<UserEquipParameterIdCount> UnitUtility::EquipDictionaryToList(const Materials& materials)
{
    List<UserEquipParameterIdCount> list;
    for (const auto& [id, count] : materials)
        list.Add({id, count});
    return list;
}

static List<UserEquipParameterIdCount> MaterialsFor(int equipmentId, bool isMadeAnew)
{
    UnitUtility::Holdings holdings;
    auto plan = UnitUtility::makeNeededCraftMaterials(equipmentId, holdings, isMadeAnew);
    return plan ? UnitUtility::EquipDictionaryToList(plan->materials) : List<UserEquipParameterIdCount>();
}

List<UserEquipParameterIdCount> UnitUtility::CreateEquipmentCraftPostData(int equipmentId)
{
    return MaterialsFor(equipmentId, true);
}

List<UserEquipParameterIdCount> UnitUtility::MakeCraftEquipList(int equipmentId)
{
    return MaterialsFor(equipmentId, false);
}

std::optional<UnitUtility::UniqueRankupMaterials> UnitUtility::CreateUniqueEquipmentRankupPostData(int equipmentId,
                                                                                                   int rank)
{
    auto rankup = MasterDataManager::Instance()->masterUniqueEquipmentRankup->Get(equipmentId, rank);
    Holdings holdings;
    CraftWalk walk(holdings);
    // Begins with the parts of the rank-up, not with the piece, so the piece itself isn't taken
    // from the stock. The rank-up's own cost goes into the gold here.
    walk.NeedPartsOf(*rankup);
    // A rank-up that would use up nothing is treated like one that can't be done.
    if (!walk.Run() || walk.plan.materials.Count() == 0)
        return std::nullopt;
    UniqueRankupMaterials materials;
    materials.gold = walk.plan.gold;
    for (const auto& [id, count] : walk.plan.materials)
        (ItemUtil::DecisionItemType(id) == eInventoryType::Item ? materials.itemRecipeList
                                                                : materials.equipRecipeList)
            .Add({id, count});
    return materials;
}

// Only the lines count: a part's own parts aren't multiplied by how many of it are needed.
void UnitUtility::GetCraftRequireNum(Materials& counts, int materialId)
{
    auto master = MasterDataManager::Instance();
    auto equipment = master->masterEquipmentData->Get(materialId);
    auto recipe = master->masterEquipmentCraft->Get(materialId);
    if (!recipe) {
        // A part has been counted by its parent before the descent, so ContainsKey holds for it.
        // Only a piece asked for directly can enter itself here.
        if (equipment && !equipment->IsEnableCraft() && !counts.ContainsKey(materialId))
            counts.Add(materialId, 1);
        return;
    }
    for (int i = 0; i < recipe->GetConditionEquipmentCount(); i++) {
        int id = recipe->GetConditionEquipmentId(i);
        // If 301 needs 2 of 201, and 201 needs 3 of 101, the counts are 2 of 201 and 3 of 101, not
        // 6.
        counts.Set(id, counts.Get(id, 0) + recipe->GetConditionConsumeNum(i));
        if (master->masterEquipmentData->HasKey(id))
            GetCraftRequireNum(counts, id);
    }
}

Ref<const Master::InterfaceEquipmentData> UnitUtility::GetEquipmentDataIncludedUnknownData(int equipmentId)
{
    if (equipmentId != UnitDefine::UNKNOWN_EQUIPMENT_ID)
        return ItemUtil::GetEquipmentData(equipmentId);
    // Built at the first call and kept, so later calls return the same row.
    static Ref<const Master::InterfaceEquipmentData> unknown;
    if (!unknown) {
        Master::EquipmentData row;
        row.Id = equipmentId;
        row.Name = ConstText::Name(eTextId::UNKNOWN_EQUIPMENT_NAME);
        unknown = KeepRow(row);
    }
    return unknown;
}
