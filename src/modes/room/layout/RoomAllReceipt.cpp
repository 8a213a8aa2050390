/*
 * Collects the pieces on the current floor that the switches ask for and that may be taken away,
 * then moves them to the store one by one until it is full.
 */
#include "modes/room/layout/RoomAllReceipt.h"

#include "data/master/room/MasterRoomEffect.h"
#include "data/master/room/MasterRoomItem.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/item/RoomItemManager.h"
#include "modes/room/layout/RoomMysetCurrentData.h"

List<Shared<RoomItemSetData>> RoomAllReceipt::AggregateRemovableItemList() const
{
    List<Shared<RoomItemSetData>> removable;
    const RoomCurrentData& floor = *RoomAllDataManager::Instance()->CurrentRoomData;
    for (const auto& [serialId, item] : floor.ItemSetDataDic) {
        auto effect = item->MasterEffect1;
        // The effect decides first: a piece with a reward or vudire obeys IsRemoveEffect alone,
        // even on a wall. Other effects don't count here, and such a piece goes by its type.
        bool isWanted = effect && (effect->rewardGet != 0 || effect->vudire)          ? IsRemoveEffect
                        : item->MasterItem->ItemType() == RoomDefine::eItemType::Wall ? IsRemoveWall
                                                                                      : IsRemoveFloor;
        if (isWanted && !RoomMysetCurrentData::CheckStay(floor, *item))
            removable.Add(item);
    }
    return removable;
}

bool RoomAllReceipt::Exec() const
{
    auto all = RoomAllDataManager::Instance();
    auto items = RoomItemManager::Instance();
    bool hasEffect = false;
    int space = all->StoreHouseItemMax() - all->CountWarehouseAllItemTotal();
    // The list is complete before the first piece leaves, so the removals don't disturb the walk
    // over ItemSetDataDic.
    for (const Shared<RoomItemSetData>& item : AggregateRemovableItemList()) {
        // With 98 of 100 places taken, two pieces go and the third ends the loop; an overfull
        // store takes none.
        if (space-- <= 0)
            break;
        hasEffect |= bool(item->MasterEffect1);
        RoomCurrentDataManager::Instance()->SetUpdateApiEnable(item->MasterItem->ItemType());
        items->ReceiptItem(items->GetRoomItemBySerialId(item->SerialID)->ItemIndex(), true, false);
    }
    RoomResourceManager::Instance()->UnloadByExecReceiptAllItem();
    return hasEffect;
}
