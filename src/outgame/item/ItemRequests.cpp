/*
 * Describes two requests and writes their answers into the player's data. Each Apply passes the
 * returned lists to UserData under the inventory type they belong to.
 */
#include "outgame/item/ItemRequests.h"

#include "network/Api.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"

FIELDS(SellItemPostParam, itemType, itemId, itemNum, currentItemNum)
OPTIONAL_FIELDS(SellItemReceiveParam, ItemList, MaterialList, UserEquip, ItemData, UserGold, AddPresentCount)
FIELDS(PictureBookPostParam, mode)
OPTIONAL_FIELDS(PictureBookReceiveParam, ItemList, UserEquip)

DEFINE_API(SellItem)
DEFINE_API(PictureBook)

void SellItemReceiveParam::Apply()
{
    auto user = UserData::Instance();
    // One sale touches one kind, so only one list is applied: equipment first, then materials,
    // else items. Materials are stored under Item too.
    if (!UserEquip.IsEmpty())
        user->UpdateUserInventoryByList(eInventoryType::Equip, UserEquip);
    else
        user->UpdateUserInventoryByList(eInventoryType::Item, MaterialList.IsEmpty() ? ItemList : MaterialList);
    user->UpdateCurrencyAndInventory(UserGold, ItemData);
    // This is a number to add, not the new total.
    user->PresentInfo->AddPresentCount(AddPresentCount);
}

void PictureBookReceiveParam::Apply()
{
    auto user = UserData::Instance();
    // Both lists are applied whatever mode was asked for.
    user->UpdateUserInventoryByList(eInventoryType::Item, ItemList);
    user->UpdateUserInventoryByList(eInventoryType::Equip, UserEquip);
}
