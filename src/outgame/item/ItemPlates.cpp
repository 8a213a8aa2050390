/*
 * Both plates take name and picture from a temporary ItemDetailInfo and keep only the widgets
 * filled. PartsItemPlate remembers its item, so it can report taps and fetch its count again;
 * UseItemPlate shows just the numbers it is handed.
 */
#include "outgame/item/ItemPlates.h"

#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "outgame/item/ItemDetailInfo.h"
#include "player/UserData.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsItemPlate, itemTexture, itemName, itemPossession, nextLine, buttonPlate)
FIELDS(UseItemPlate, iconTexture, itemName, useNumLabel, haveNumLabel)

void PartsItemPlate::Wake()
{
    // Bound once, but item and index are read at the tap, so Initialize may be called again for
    // another item.
    buttonPlate->onClick = {Bind(this, [this] { onPushButtonPlate(itemId, plateIndex); })};
}

void PartsItemPlate::Initialize(int newItemId, int index)
{
    itemId = newItemId;
    plateIndex = index;
    ItemDetailInfo item(itemId, ResourceDefine::GetResourceTypeFromRewardId(itemId));
    itemTexture->SetMainTexture(item.ItemIcon);
    itemName->SetText(item.ItemName);
    // A plate starts without its line, as an active one does, until SetActivePlate(false) shows
    // it.
    nextLine->SetActive(false);
    UpdateInfo();
}

void PartsItemPlate::UpdateInfo()
{
    itemPossession->SetTextNum(UserData::Instance()->SearchPossession(eInventoryType::Item, itemId));
}

void PartsItemPlate::SetActivePlate(bool isActive) { nextLine->SetActive(!isActive); }
Vector3 PartsItemPlate::GetEffectPosition() const { return itemPossession->sceneObject->Position(); }

void UseItemPlate::SetItemInfo(int itemId, int useNum, int haveNum)
{
    ItemDetailInfo item(itemId, eInventoryType::Item);
    iconTexture->SetMainTexture(item.ItemIcon);
    itemName->SetText(item.ItemName);
    useNumLabel->SetTextNum(useNum);
    // The count comes from the caller, not from the PossessionNum that was just looked up.
    haveNumLabel->SetTextNum(haveNum);
}
