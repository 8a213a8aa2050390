/*
 * Asks the player to confirm a purchase or a sale of furniture, sends it to the server and then
 * shows the result. Both ways run alike: the confirm parameter holds the item and the count, its
 * second button starts Buy or Sell, and these build a request from the present state of the room,
 * register a handler for the answer and call Exec. The local room data are changed once the answer
 * is there, and the result dialog comes last. Only a purchase passes a callback for failure.
 */
#include "modes/room/trade/RoomTradeDialogs.h"

#include "core/text/TextId.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/data/RoomRequests.h"
#include "modes/room/trade/PartsDialogRoomDealResult.h"
#include "modes/room/trade/PartsDialogRoomShopDealConfirm.h"
#include "network/ApiManager.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"

using Confirm = ParamDialogRoomShopConfirm;
using Result = ParamDialogRoomDealResult;
using ItemType = RoomDefine::eItemType;

// What the player has agreed to; the dialog that asked him is closed by then.
namespace {

struct Deal {
    // Copies the few values that the result needs, because Buy and Sell get the Confirm by
    // reference and their callbacks must not rely on it still being there when the server has
    // answered.
    explicit Deal(const Confirm& confirm)
        : itemId(confirm.ItemId), count(confirm.TransactionNumForInterface), name(confirm.ItemName)
    {
    }
    // Has to stay const: it is called on a copy captured by a lambda that is not mutable, where
    // the copy is const.
    void OpenResult(Result::eType type, eTextId alert, Action<> onClose) const
    {
        auto param = MakeShared<Result>(type, itemId, name, count);
        param->SetAlert(alert);
        param->SetOneButtonParam(eTextId::CLOSE, false, std::move(onClose));
        DialogManager::Instance()->OpenSmallCommon(eDialogId::ROOM_DEAL_RESULT, param);
    }

    int itemId, count;
    std::string name;
};

}

// What stands there already is in the layout with the serial id -2; a theme gets it here.
static RoomItemBuyPostParam RequestOf(const Confirm& confirm)
{
    // The real serial id of a bought piece comes with the server's answer, so until then the
    // request can name it only by the reserved NEW.
    constexpr int PUT_UP = 1, INTO_WAREHOUSE = 2, NEW = RoomDefine::RESERVED_SETBUY_SERIAL_ID;
    auto current = RoomCurrentDataManager::Instance();
    auto all = RoomAllDataManager::Instance();
    auto layout = MakeShared<RoomFloorLayout>(all->GenerateRoomFloorLayout(current->FloorID));
    bool isPutUp = confirm.IsBuySetItem();
    // Only a theme that is put up at once replaces one in the layout. A wall theme bought that way
    // sends wallTheme = NEW and the floorTheme as it was generated; bought into the warehouse, it
    // leaves both alone.
    if (isPutUp && confirm.ItemType == ItemType::FloorTheme)
        layout->theme->floorTheme = NEW;
    if (isPutUp && confirm.ItemType == ItemType::WallTheme)
        layout->theme->wallTheme = NEW;
    // The background theme travels in a field of its own, with the serial id of the present one
    // unless a new one is put up. hasUpdate is also true for changes made earlier and not yet
    // sent, even if this purchase goes into the warehouse.
    return {.itemId = confirm.ItemId,
            .itemCount = confirm.TransactionNumForInterface,
            .purchaseType = isPutUp ? PUT_UP : INTO_WAREHOUSE,
            .floorNumber = current->FloorID,
            .backgroundTheme = isPutUp && confirm.ItemType == ItemType::BgTheme ? NEW : all->MyBgData->SerialID,
            .layout = layout,
            .hasUpdate = isPutUp || current->IsUpdateApiAny(),
            .roomCoin = UserData::Instance()->RoomCoin()};
}

static void Buy(const Confirm& confirm, const Dialogs::RoomPurchase& purchase)
{
    // Must come before RequestOf, which reads the floor, the layout and the update flags: whatever
    // the caller changes in the room here still goes into the request.
    purchase.onConfirm();
    auto requests = ApiManager::Instance();
    RoomItemBuyPostParam request = RequestOf(confirm);
    requests->AddRoomItemBuyPostParam(
        request, Bind(requests, [purchase](const RoomItemBuyReceiveParam& answer) {
            auto all = RoomAllDataManager::Instance();
            purchase.onBought(answer.UserRoomItemList);
            // A piece that was put up at once is in the room and not in store, so adding it here
            // would count it as stored too.
            if (purchase.isReceiptItem)
                for (const RoomUserItem& item : answer.UserRoomItemList)
                    all->AddWarehouseData(item.SerialId, item.RoomItemId, item.RoomItemLevel);
        }));
    // The update flags are cleared only on success and only if the request carried the changes.
    // After a refusal they stay set, so the changes go along with a later request.
    requests->Exec(Bind(requests, [=, deal = Deal(confirm)] {
                       if (request.hasUpdate)
                           RoomCurrentDataManager::Instance()->ClearUpdateApiEnable();
                       deal.OpenResult(Result::eType::Buy, eTextId::NONE, purchase.onFinish);
                   }),
                   Bind(requests, [=](int) { purchase.onRefused(); }));
}

void Dialogs::OpenRoomBuyConfirm(const RoomPurchase& purchase)
{
    auto deal = MakeShared<Confirm>(Confirm::eConfirmType::Buy, purchase.itemId, purchase.isReceiptItem);
    deal->SetTitle(eTextId::CONFIRM_BUY);
    // The lambda is kept by the very object it points to, so it takes a raw pointer; a shared one
    // would make a cycle and the object would never be freed. The count is read when the button is
    // pressed, not when the dialog is opened.
    deal->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::ROOM_SHOP_BUTTON_LABEL,
                            Bind(deal.Get(), [deal = deal.Get(), purchase] { Buy(*deal, purchase); }));
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::ROOM_SHOP_DEAL_CONFIRM, deal);
}

// The layout goes along if it has changed: what is sold may have stood in it.
static RoomItemSellPostParam RequestOf(const List<int>& serialIds)
{
    auto current = RoomCurrentDataManager::Instance();
    auto all = RoomAllDataManager::Instance();
    // These values stand for a room without changes, and each is replaced below only if its flag
    // asks for it. If some flag other than Theme is set, floor and layout are filled in and
    // backgroundTheme stays INVALID_VALUE.
    RoomItemSellPostParam request{
        .serialIdList = serialIds, .floorNumber = 0, .backgroundTheme = RoomDefine::INVALID_VALUE, .layout = nullptr};
    if (current->IsUpdateApiAny()) {
        request.floorNumber = current->FloorID;
        request.layout = MakeShared<RoomFloorLayout>(all->GenerateRoomFloorLayout(current->FloorID));
    }
    if (current->IsUpdateApi(eRoomUpdateFlag::Theme))
        request.backgroundTheme = all->MyBgData->SerialID;
    return request;
}

static void Sell(const Confirm& confirm, Action<> onFinish)
{
    auto requests = ApiManager::Instance();
    // The player chooses a number, but the server wants serial ids, so the first stored pieces of
    // the default level are taken until the number is reached. With 4, 7 and 9 in store and a
    // count of 2, the pieces 4 and 7 go. Pieces of other levels are not touched.
    List<int> serialIds;
    for (const auto& piece :
         *RoomAllDataManager::Instance()->FetchWarehouseDataList(confirm.ItemId, RoomDefine::ITEM_DEFAULT_LEVEL))
        if (serialIds.Count() < confirm.TransactionNumForInterface)
            serialIds.Add(piece->SerialID);
    // Shared between two callbacks: the handler of the answer writes it and the success callback
    // below reads it, so the handler has to run first.
    auto presents = MakeShared<int>(0);
    requests->AddRoomItemSellPostParam(RequestOf(serialIds),
                                       Bind(requests, [presents](const RoomItemSellReceiveParam& answer) {
                                           *presents = answer.AddPresentCount;
                                       }));
    requests->Exec(Bind(requests, [=, deal = Deal(confirm)] {
        // The pieces leave the warehouse only after the server has agreed, and they are the same
        // serial ids that were sent.
        for (int serialId : serialIds)
            RoomAllDataManager::Instance()->RemoveWarehouseBySell(serialId);
        // Needs no condition, unlike in Buy: if any flag was set, RequestOf has sent the layout
        // along, and if none was, there is nothing to clear.
        RoomCurrentDataManager::Instance()->ClearUpdateApiEnable();
        deal.OpenResult(Result::eType::Sell,
                        *presents > 0 ? eTextId::ALERT_SENT_PRESENT_ROOM_COIN : eTextId::NONE, onFinish);
    }));
}

void Dialogs::OpenRoomSellConfirm(int itemId, Action<> onFinish)
{
    auto deal = MakeShared<Confirm>(Confirm::eConfirmType::Sell, itemId, false);
    deal->SetTitle(eTextId::CONFIRM_SELL);
    deal->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::DIALOG_ROOM_ITEM_SELL,
                            Bind(deal.Get(), [deal = deal.Get(), onFinish] { Sell(*deal, onFinish); }));
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::ROOM_SHOP_DEAL_CONFIRM, deal);
}
