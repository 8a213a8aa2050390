/*
 * Counts what a piece of furniture has produced and shows it in an icon and a skin. The updater
 * polls the count from the stored record and the master reward, and calls Show when it changes.
 * The furniture builds on the level-up class: CreateObject needs the root object made there, and
 * UpdateConnect stops the polling while a level-up runs.
 */
#include "modes/room/item/RoomItemFloorProductItem.h"

#include "data/InventoryInfo.h"
#include "data/master/room/MasterRoomEffectRewardGet.h"
#include "modes/room/RoomControllerBaseSingleton.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/data/RoomRules.h"
#include "modes/room/item/RoomProductItemIcon.h"
#include "modes/room/item/RoomUpdateProductItem.h"
#include "skeleton/SkeletonDefine.h"
#include "ui/screen/LayerDefine.h"

// Hangs the icon under the item's root object, which must exist by then.
RoomUpdateProductItem::RoomUpdateProductItem(RoomItemFloorProductItem& item) : item(item)
{
    Ref<SceneObject> icon = SceneObject::Create("itemIcon", item.ItemRootObj());
    icon->layer = LayerDefine::LAYER_ROOM_SIGNS;
    itemIcon = icon->AddComponent<RoomProductItemIcon>();
    itemIcon->ItemIndex = item.ItemIndex();
}

static Shared<RoomItemProductData> RecordOf(const RoomItemBase& item)
{
    return RoomCurrentDataManager::Instance()->GetProductItemData(item.SerialID());
}

// Without a reward or a stored record the count is 0.
int RoomUpdateProductItem::CalcProductItemNum() const
{
    auto record = masterReward ? RecordOf(item) : nullptr;
    return record ? record->CalcProductItemNum(masterReward->intervalSecond, masterReward->maxCount,
                                               masterReward->incStep)
                  : 0;
}

// With an interval of 3600 and 1000 elapsed, 2600 remain; at 4000 elapsed the result is held at 0.
// Without a record the whole interval remains.
int RoomUpdateProductItem::CalcProductItemReceiveTime() const
{
    auto record = RecordOf(item);
    return masterReward ? std::max(0, masterReward->intervalSecond - (record ? record->CalcElapsedTime() : 0)) : 0;
}

// Nothing new appears above what the player has just chosen.
void RoomUpdateProductItem::Update()
{
    int now = CalcProductItemNum();
    // Returns without storing the new count, so the next Update tries again once the item is no
    // longer selected. A fall to 0 is shown even on a selected item.
    if (now == productNum || (now > 0 && RoomControllerBaseSingleton::Instance()->SelectItem() == &item))
        return;
    productNum = now;
    Show();
}

void RoomUpdateProductItem::UpdateProductItemParam()
{
    // The reward is looked up anew before counting, since the count depends on its interval and
    // maximum.
    masterReward = RoomUtil::SearchEffectRewardGet(*item.WorkItemData());
    productNum = CalcProductItemNum();
    Show();
}

void RoomUpdateProductItem::Show()
{
    if (masterReward)
        itemIcon->SetParam(eInventoryType(masterReward->rewardType), masterReward->rewardId, productNum,
                           masterReward->maxCount);
    if (!item.IsAnimeFlagUseAll())
        item.PlayWaitAnimeAndSkin();
}

void RoomItemFloorProductItem::CreateObject()
{
    RoomItemFloorLevelUp::CreateObject();
    // No root object means another player's room: without an updater, counts and times read 0.
    if (!itemRootObj)
        return;
    auto update = std::make_unique<RoomUpdateProductItem>(*this);
    updateProductItem = update.get();
    EntryUpdate(eUpdate::ProductItem, std::move(update));
    // Runs the base's UpdateConnect a second time, now with the product updater in place.
    UpdateConnect();
}

// It rests while it rises in level.
void RoomItemFloorProductItem::UpdateConnect()
{
    RoomItemFloorLevelUp::UpdateConnect();
    if (!updateProductItem)
        return;
    RemoveExec(eUpdate::ProductItem);
    updateProductItem->UpdateProductItemParam();
    // The count and icon are refreshed even during a level-up; only the polling waits.
    if (!IsNowLevelUp())
        EntryExecUpdate(eUpdate::ProductItem);
}

int RoomItemFloorProductItem::ProductNum() const { return updateProductItem ? updateProductItem->ProductNum() : 0; }
int RoomItemFloorProductItem::ReceiptTime() const
{
    return updateProductItem ? updateProductItem->CalcProductItemReceiveTime() : 0;
}

eSkeletonSkinId RoomItemFloorProductItem::QuantitySkinId() const
{
    int count = ProductNum();
    if (count == 0)
        return eSkeletonSkinId::QUANTITY_EMPTY;
    // A count above 0 implies both an updater and a reward, so neither is checked. With a maxCount
    // of 10, counts 1 to 9 give HALF and 10 gives MAX.
    return count < updateProductItem->MasterReward()->maxCount ? eSkeletonSkinId::QUANTITY_HALF
                                                               : eSkeletonSkinId::QUANTITY_MAX;
}

void RoomItemFloorProductItem::PlayWaitAnimeAndSkin()
{
    ItemObject().ChangeQuantitySkin(QuantitySkinId());
    RoomItemFloorLevelUp::PlayWaitAnimeAndSkin();
}

Ref<RoomItemIconBase> RoomItemFloorProductItem::TouchedIcon(Vector2 place) const
{
    Ref<RoomProductItemIcon> icon = updateProductItem ? updateProductItem->ItemIcon() : nullptr;
    // The product icon is tried before the level-up gauge.
    return icon && icon->PointInCollider(place) ? icon : RoomItemFloorLevelUp::TouchedIcon(place);
}

void RoomItemFloorProductItem::SetObjectSortDepth(int depth)
{
    RoomItemFloorLevelUp::SetObjectSortDepth(depth);
    if (updateProductItem)
        updateProductItem->ItemIcon()->SetDepth(depth);
}
