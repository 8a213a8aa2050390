// Equipment is made out of other equipment. Parts that are missing are made on the way. What belongs to one unit alone
// takes items, too.
#include "outgame/equipment/EquipmentRequests.h"
#include "server/Household.h"

static EquipCraftReceiveParam Craft(Visit& visit, const EquipCraftPostParam& request)
{
    Household home(visit);
    // The player also sends how many he believes he has. When a request is repeated, that number
    // no longer fits and it is refused, so nothing is made twice.
    home.Craft(request.equipId, request.currentEquipNum);
    EquipCraftReceiveParam answer;
    // Told after the crafting, so that the answer shows what is left.
    home.Tell(answer);
    return answer;
}

static UniqueEquipCraftReceiveParam CraftUnique(Visit& visit, const UniqueEquipCraftPostParam& request)
{
    Household home(visit);
    home.CraftUnique(request.equipId, request.currentEquipNum);
    // Has to follow the crafting, which settles what is used; that is then held against the lists
    // the player sent.
    home.RequireUsed(request.equipRecipeList, request.itemRecipeList);
    UniqueEquipCraftReceiveParam answer;
    home.Tell(answer);
    return answer;
}

static UniqueEquipRankupReceiveParam RaiseUnique(Visit& visit, const UniqueEquipRankupPostParam& request)
{
    Household home(visit);
    // A reference, because RaiseUnique changes the unit in place and Save below must get the
    // changed one.
    UnitData& unit = home.UnitOf(request.unitId);
    home.RaiseUnique(unit, request.equipSlotNum, request.currentRank);
    home.RequireUsed(request.equipRecipeList, request.itemRecipeList);
    return home.Save<UniqueEquipRankupReceiveParam>(unit);
}

static EquipGetListReceiveParam TellEquipment(Visit& visit, const EquipGetListPostParam&)
{
    EquipGetListReceiveParam answer;
    answer.UserEquip = Household(visit).Equipment();
    return answer;
}

void AddCraftAnswers(Api& api)
{
    api.Add("equipment/get_list", TellEquipment);
    api.Add("equipment/craft", Craft);
    api.Add("equipment/craft_unique", CraftUnique);
    api.Add("equipment/rankup_unique", RaiseUnique);
}
