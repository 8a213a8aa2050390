/*
 * Turns a product and its amount into a balloon skin with a number on it. The skin name is built
 * from the product and from whether the amount has reached max, and the balloon is shown anew only
 * when that name changes. The number is written on every call that has something to show.
 */
#include "modes/room/item/RoomProductItemIcon.h"

#include "core/text/TextId.h"
#include "data/InventoryInfo.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterItemData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UiSkeletonController.h"
#include "ui/widget/CustomUILabel.h"

// What the figure has no picture of is a parcel: that skin has no name in front.
static std::string NameOfProduct(eInventoryType type, int itemId)
{
    constexpr int CURRENCY = 12;
    if (type == eInventoryType::Stamina)
        return "stamina";
    auto item = MasterDataManager::Instance()->masterItemData->Get(itemId);
    // An item whose Type is CURRENCY shares the gold skins: id 5 gives "gold_5", while any other
    // item with that id gives "item_5".
    if (type == eInventoryType::Gold || (type == eInventoryType::Item && item && item->Type == CURRENCY))
        return "gold_" + std::to_string(itemId);
    return type == eInventoryType::Item ? "item_" + std::to_string(itemId) : "";
}

void RoomProductItemIcon::SetParam(eInventoryType type, int itemId, int parcelNum, int max)
{
    if (parcelNum < 1)
        return Hide();
    // With max 10, item 7 gives "item_7_normal" for 3 pieces and "item_7_max" for 10; a parcel
    // gives just "_normal" or "_max".
    const std::string kind = parcelNum < max ? "_normal" : "_max", skin = NameOfProduct(type, itemId) + kind;
    if (std::exchange(shownSkin, skin) != skin)
        ShowBalloon(skin, kind);
    ShowNumber(parcelNum);
}

void RoomProductItemIcon::ShowNumber(int parcelNum)
{
    constexpr const char* NUM_BONE_NAME = "Num";
    // Made once, under the balloon's object, so ShowBalloon must have run before.
    if (!productNumLabel) {
        productNumLabel = ResourceManager::Instance()->InstantiateAndGetComponent<CustomUILabel>(
            eResourceId::ROOM_BALLOON_NUM_TEXT, balloon->sceneObject);
        balloon->AddBoneUpdate(productNumLabel->sceneObject, NUM_BONE_NAME);
    }
    productNumLabel->SetText(eTextId::ROOM_ICON_NUM_FORMAT, parcelNum);
}

void RoomProductItemIcon::Hide()
{
    // Forgetting the skin lets the same product bring its balloon back later.
    shownSkin.clear();
    HideBalloon();
}
