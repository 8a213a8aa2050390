/*
 * Builds the parameters of the dialogs about saved room layouts and passes them on to be opened.
 * The list reads the slots that RoomAllDataManager shares and has the server fill them first when
 * there are none. The questions before writing, clearing and setting go through Ask to one small
 * dialog, told apart by eType. What an answer leads to lies in the callbacks that the caller hands
 * in, so saving or changing a layout isn't done here.
 */
#include "modes/room/layout/RoomMysetDialogs.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomRequests.h"
#include "modes/room/layout/PartsDialogRoomMyset.h"
#include "modes/room/layout/PartsDialogRoomMysetConfirm.h"
#include "modes/room/layout/RoomMysetCurrentData.h"
#include "network/ApiManager.h"
#include "outgame/profile/ProfileDialogs.h"
#include "outgame/store/StoreDialogs.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/screen/ViewManager.h"

using Confirm = ParamDialogRoomMysetConfirm;
using eType = Confirm::eType;

static void OpenList()
{
    auto param = MakeShared<ParamDialogRoomMyset>(RoomAllDataManager::Instance()->MysetUIData);
    param->SetTitle(eTextId::ROOM_MYSET);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::ROOM_MYSET, param);
}

// The server tells them once for each stay in the room.
void Dialogs::OpenRoomMysetList()
{
    auto slots = RoomAllDataManager::Instance()->MysetUIData;
    // The slots count as loaded once the dictionary holds at least one entry. After an answer
    // without elements the next call therefore asks the server again.
    if (slots->IsDataEnable()) {
        OpenList();
        return;
    }
    auto requests = ApiManager::Instance();
    requests->AddRoomMysetListPostParam(
        {}, Bind(slots.Get(), [slots = slots.Get()](const auto& answer) { slots->BuildMysetDict(answer.MysetList); }));
    // The list opens from this callback and not right after the request, because the dictionary is
    // empty until the answer's handler has built it.
    requests->Exec(Bind(slots.Get(), [] { OpenList(); }));
}

// Cancel is the first button and OK the second. The cancel callback stays null where a refusal
// needs no action, as with writing and clearing; trying a layout on passes one, since the room has
// to be restored.
static void Ask(Shared<Confirm> param, eTextId title, Action<> execCallback, Action<> cancelCallback = nullptr)
{
    param->SetTitle(title);
    param->SetTwoButtonParam(eTextId::CANCEL, std::move(cancelCallback), eTextId::OK, std::move(execCallback));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::ROOM_MYSET_CONFIRM, param);
}

void Dialogs::OpenRoomMysetWriteConfirm(const RoomMysetUIData::Param& slot, const Picture& capture,
                                        Action<> execCallback)
{
    auto param = MakeShared<Confirm>(eType::Write, slot);
    param->ScreenCaptureTexture = std::make_unique<Texture>(capture);
    // A slot that already has a layout would lose it, so the title then speaks of rewriting
    // instead of saving.
    Ask(param, slot.HasLayout() ? eTextId::ROOM_MYSET_REWRITE : eTextId::ROOM_MYSET_SAVE, std::move(execCallback));
}

void Dialogs::OpenRoomMysetClearConfirm(const RoomMysetUIData::Param& slot, Action<> execCallback)
{
    Ask(MakeShared<Confirm>(eType::Clear, slot), eTextId::ROOM_MYSET_CLEAR, std::move(execCallback));
}

void Dialogs::OpenRoomMysetSetConfirm(const RoomMysetUIData::Param& slot, const RoomMysetCurrentData& mysetCurrent,
                                      Action<> execCallback, Action<> cancelCallback)
{
    auto param = MakeShared<Confirm>(eType::Set, slot);
    // This is the same text that the try-on state shows beside its buttons, so both come from one
    // calculation.
    param->SetAlert(mysetCurrent.GetMysetErrorStatusText());
    Ask(param, eTextId::ROOM_MYSET_SET, std::move(execCallback), std::move(cancelCallback));
}

void Dialogs::OpenRoomMysetRename(const RoomMysetUIData::Param& slot, Action<const std::string&> execCallback)
{
    // The stored name is handed over and not ShownName, so the default name of an unnamed place
    // doesn't appear as if the player had typed it.
    OpenEditMysetName(slot.MysetElement.mysetName, std::move(execCallback));
}

void Dialogs::OpenRoomMysetReceiptOver(int receiptTryNum, int receiptMax)
{
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    auto views = ViewManager::Instance();
    param->SetTitle(eTextId::ROOM_MYSET_SET);
    param->SetBlank(ParamDialogBulkConfirm::SMALL);
    param->SetText(eTextId::ROOM_MYSET_CANT_SET_BY_STORAGE_LIMIT);
    param->SetBlank(ParamDialogBulkConfirm::SMALL);
    param->SetCommonParam(PartsDialogCommonItems::ROOM_STORAGE, receiptTryNum);
    param->SetCommonParam(PartsDialogCommonItems::ROOM_STORAGE_MAX, receiptMax);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::ROOM_WAREHOUSE_EXPAND,
                             Bind(views, [] { OpenRoomWarehouseExtension(nullptr); }));
    // The right button is the one that leads to the warehouse extension. When no further extension
    // is possible it is disabled and answers with a notice that the maximum is reached.
    param->right.isEnabled = UserData::Instance()->CheckRoomWarehouseExpandEnable();
    param->right.disabledCallback =
        Bind(views, [views] { views->OpenNoticeWindow(eTextId::DIALOG_ROOM_STOREHOUSE_EXTENSION_MAX); });
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

void Dialogs::OpenRoomMysetResult(eTextId title, eTextId message, const std::string& mysetName)
{
    DialogManager::Instance()->OpenSubmit(ConstText::Name(title), ConstText::Format(message, mysetName),
                                          {.label = DialogSubmit::eButtonLabel::CLOSE});
}
