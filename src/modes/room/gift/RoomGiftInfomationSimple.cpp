/*
 * Fills a small panel with a gift's icon, its name and the number the player owns, and lets one
 * button open its details; what the cancel button does is left to whoever takes it from BtnCancel.
 */
#include "modes/room/gift/RoomGiftInfomationSimple.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterItemData.h"
#include "engine/ui/UITexture.h"
#include "modes/room/gift/RoomGiftDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(RoomGiftInfomationSimple, itemIcon, itemName, itemNum, buttonDetail, buttonCancel)

void RoomGiftInfomationSimple::SetData(int giftId)
{
    thumbnailLoader.Setup(eResourceId::ICON_ITEM, itemIcon, giftId, 0, false, false);
    thumbnailLoader.DownloadAndLoadAndDisplay();
    itemName->SetText(MasterDataManager::Instance()->masterItemData->Get(giftId)->Name);
    // Read once, so a changed stock shows only after another SetData.
    itemNum->SetText(eTextId::MULTIPLICATION_NUM, UserData::Instance()->SearchPossession(eInventoryType::Item, giftId));
    // Assigned, not added: a second gift replaces the handler of the first.
    buttonDetail->onClick = {Bind(this, [giftId] { Dialogs::OpenRoomGiftDetail(giftId); })};
}
