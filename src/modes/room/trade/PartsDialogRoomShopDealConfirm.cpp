/*
 * Works out how many pieces can be traded and shows price and obstacles for the chosen number. The
 * parameter object takes a snapshot of prices, limits and stock when it is built, while the
 * player's coins are read anew at each calculation. Each change of number runs through
 * updateInformation, which writes it back to the parameter, then refreshes the sum, the alert and
 * the right button.
 */
#include "modes/room/trade/PartsDialogRoomShopDealConfirm.h"

#include "core/text/TextId.h"
#include "data/eCurrencyId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/room/MasterRoomItem.h"
#include "engine/ui/UITexture.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/PartsDialogPlateObjectTransaction.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogRoomShopDealConfirm, thumbnail, itemName, itemNumLabel, priceSumLabel, priceTitleLabel, currencyLabel,
       confirmLabel, transactionGroup)

using Param = ParamDialogRoomShopConfirm;

// Only pieces of the first level are sold.
Param::ParamDialogRoomShopConfirm(eConfirmType confirmType, int itemId, bool isReceiptItem)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ROOM_SHOP_DEAL_CONFIRM), ConfirmType(confirmType),
      ItemId(itemId), IsBuyReceiptItem(isReceiptItem)
{
    auto all = RoomAllDataManager::Instance();
    auto item = masterDataMgr->masterRoomItem->Get(itemId);
    bool isSale = confirmType == eConfirmType::Sell;
    ItemName = item->name;
    ItemType = item->ItemType();
    EachTransactionPrice = isSale ? item->soldPrice : item->costItemNum;
    TargetItemEnablePossessionMax = item->maxPossessionNum;
    auto stored = all->FetchWarehouseDataList(itemId, RoomDefine::ITEM_DEFAULT_LEVEL);
    // A purchase counts all the player owns, to hold against the possession limit. A sale counts
    // only default-level pieces in the warehouse, and a missing list counts as 0.
    PossessionTotal = !isSale ? all->CountTargetItemPossesionTotal(itemId) : stored ? stored->Count() : 0;
    ReceiptAllItemTotal = all->CountWarehouseAllItemTotal();
    WarehouseItemMax = all->StoreHouseItemMax();
}

// At least one is shown, with the reason why he can't buy it.
int Param::calcMaxTransaction() const
{
    // The coin limit doesn't lower this number; FindAlert only warns of it.
    if (ConfirmType == eConfirmType::Sell)
        return PossessionTotal;
    if (IsBuySetItem())
        return 1;
    int space = WarehouseItemMax - ReceiptAllItemTotal;
    // A price below 1 would break the division, so then only space counts. With 250 coins and a
    // price of 100 this gives 2; with 50 coins it gives 1, and FindAlert reports the shortage.
    int affordable =
        EachTransactionPrice < 1 ? space : std::max(1, UserData::Instance()->RoomCoin() / EachTransactionPrice);
    // With a limit of 10, 7 owned, 5 free slots and coins for 4, the result is 3.
    return std::min({TargetItemEnablePossessionMax - PossessionTotal, space, affordable});
}

// The order decides which reason is shown: warehouse space, then the possession limit, then coins.
Param::eAlert Param::FindAlert(int number) const
{
    int coins = UserData::Instance()->RoomCoin(), sum = EachTransactionPrice * number;
    if (ConfirmType == eConfirmType::Sell) {
        auto coin = masterDataMgr->masterItemData->Get(static_cast<int>(eCurrencyId::RoomCoin));
        // Reaching the limit exactly is fine. With a limit of 1000 and 950 coins, a sale for 50
        // passes and one for 51 raises the alert.
        return coins + sum > coin->LimitNum ? eAlert::SELL_CURRENCY_UPPER_LIMIT : eAlert::NONE;
    }
    // A piece that goes straight into the room isn't checked against the warehouse.
    if (IsBuyReceiptItem && WarehouseItemMax < ReceiptAllItemTotal + number)
        return eAlert::WAREHOUSE_TOTAL_EXCEED;
    if (TargetItemEnablePossessionMax < PossessionTotal + number)
        return eAlert::TARGET_ITEM_EXCEED;
    // The second test matters for a number of 0: the sum is then 0, yet the player may still lack
    // the coins for one piece.
    return coins < sum || coins < EachTransactionPrice ? eAlert::CURRENCY_SHORTAGE : eAlert::NONE;
}

void PartsDialogRoomShopDealConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    confirmParam = param.As<Param>();
    bool isSale = confirmParam->ConfirmType == Param::eConfirmType::Sell;
    thumbnailLoaderInitialize(1);
    getThumbnailLoader(0).Setup(eResourceId::ROOM_ITEM_THUMBNAIL, thumbnail, confirmParam->ItemId,
                                RoomDefine::ITEM_DEFAULT_LEVEL, false, false);
    itemName->SetText(confirmParam->ItemName);
    itemNumLabel->SetTextNum(confirmParam->PossessionTotal);
    confirmLabel->SetText(isSale ? eTextId::ROOM_ITEM_SELL_CONFIRM : eTextId::ROOM_ITEM_BUY_CONFIRM);
    priceTitleLabel->SetText(isSale ? eTextId::SELL_VALUE_ROOMCOIN : eTextId::BUY_VALUE);
    currencyLabel->SetTextCurrency(UserData::Instance()->RoomCoin());
    transactionGroup->Initialize(
        {.ResetNumber = 1,
         .StartNumber = 1,
         .MaxNumber = confirmParam->calcMaxTransaction(),
         .CalcMaxTransaction = Bind(confirmParam.Get(), &Param::calcMaxTransaction),
         .UpdateCurrentNum = Bind(this, &PartsDialogRoomShopDealConfirm::updateInformation)});
    // A press on a disabled button of the number picker explains why the number is fixed when
    // buying to set.
    for (Ref<CustomUIButton> button : transactionGroup->sceneObject->GetComponentsInChildren<CustomUIButton>())
        button->onDisabledClick = {Bind(this, &PartsDialogRoomShopDealConfirm::execNotifySetBuy)};
    // Fills price, alert and button for the starting number, so it must match StartNumber above.
    updateInformation(1);
}

int PartsDialogRoomShopDealConfirm::updateInformation(int number)
{
    confirmParam->TransactionNumForInterface = number;
    // Widened before the multiplication, so the product is computed in 64 bits.
    priceSumLabel->SetTextCurrency(int64_t(confirmParam->EachTransactionPrice) * number,
                                   eColorGradation::EmphasisOrange);
    updateAlert(confirmParam->FindAlert(number));
    return number;
}

void PartsDialogRoomShopDealConfirm::updateAlert(Param::eAlert alert)
{
    // Indexed by the value of eAlert, so both must keep the same order: TARGET_ITEM_EXCEED is 4
    // and finds ALERT_HAVE_ITEM_MAX.
    static constexpr eTextId TEXTS[] = {eTextId::NONE, eTextId::ALERT_NOT_ENOUGH_MONEY,
                                        eTextId::ROOM_ITEM_SELL_ALERT_ROOMCOIN_LIMIT,
                                        eTextId::ALERT_STOREHOUSE_ITEM_MAX, eTextId::ALERT_HAVE_ITEM_MAX};
    // Going over the coin limit is only a warning when selling; the other alerts block the deal.
    bool isPossible = alert == Param::eAlert::NONE || alert == Param::eAlert::SELL_CURRENCY_UPPER_LIMIT;
    confirmParam->SetAlert(TEXTS[static_cast<int>(alert)]);
    confirmParam->right.isEnabled = isPossible;
    confirmParam->SetRightButtonEnable(isPossible);
}

void PartsDialogRoomShopDealConfirm::execNotifySetBuy()
{
    if (confirmParam->IsBuySetItem())
        viewMgr->OpenNoticeWindow(eTextId::ROOM_NOTIFY_ALERT_BUY_SET);
}
