/*
 * Opens the gift storage as a full-size dialog, fills its list when it is shown and tells the
 * list's controller when the dialog has gone.
 */
#include "modes/room/gift/PartsDialogRoomGift.h"

#include "core/text/TextId.h"
#include "modes/room/gift/RoomGiftDialogs.h"
#include "modes/room/trade/RoomWarehouseShopItemController.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogRoomGift, itemScrollController, emptyLabel)

void Dialogs::OpenRoomGiftStrage()
{
    auto param = MakeShared<ParamDialogCommonAbstract>(eResourceId::PARTS_DIALOG_ROOM_GIFT);
    param->SetTitle(eTextId::ROOM_GIFT_STORAGE_TITLE);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::ROOM_GIFT, param);
}

void PartsDialogRoomGift::StartShow()
{
    itemScrollController->InitCreateScroll(eRoomDialogType::Gift, eRoomItemCategory::None, true);
    // The count is read after InitCreateScroll has set up the list, so these two lines can't
    // change places.
    emptyLabel->SetActive(itemScrollController->ItemParamCount() == 0);
}

void PartsDialogRoomGift::FinishHide() { itemScrollController->OnDialogFinishHide(); }
