// Asks before furniture is bought or sold: how many, and what that comes to. If it can't be, it says why.
#pragma once

#include "modes/room/data/RoomConstants.h"
#include "modes/room/trade/RoomTradeDialogs.h"
#include "modes/room/ui/PartsDialogRoomWithThumbnail.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"

class CustomUILabel;
class PartsDialogPlateObjectTransaction;
class UITexture;

class ParamDialogRoomShopConfirm final : public ParamDialogCommonAbstract {
public:
    enum class eConfirmType { Buy, Sell };
    enum class eAlert {
        NONE, CURRENCY_SHORTAGE, SELL_CURRENCY_UPPER_LIMIT, WAREHOUSE_TOTAL_EXCEED, TARGET_ITEM_EXCEED
    };

    ParamDialogRoomShopConfirm(eConfirmType confirmType, int itemId, bool isReceiptItem);

    bool IsBuySetItem() const { return ConfirmType == eConfirmType::Buy && !IsBuyReceiptItem; }
    int calcMaxTransaction() const;
    eAlert FindAlert(int number) const;   // the first reason against so many

    const eConfirmType ConfirmType;
    const int ItemId;
    const bool IsBuyReceiptItem;   // into the warehouse
    std::string ItemName;
    RoomDefine::eItemType ItemType = RoomDefine::eItemType::None;
    int EachTransactionPrice = 0;
    int TargetItemEnablePossessionMax = 0;
    int PossessionTotal = 0;       // when he sells: of those that can be sold
    int ReceiptAllItemTotal = 0, WarehouseItemMax = 0;
    int TransactionNumForInterface = 1;
};

class PartsDialogRoomShopDealConfirm final : public PartsDialogRoomWithThumbnail {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    int updateInformation(int number);
    void updateAlert(ParamDialogRoomShopConfirm::eAlert alert);
    void execNotifySetBuy();

    Ref<UITexture> thumbnail;
    Ref<CustomUILabel> itemName, itemNumLabel, priceSumLabel, priceTitleLabel, currencyLabel, confirmLabel;
    Ref<PartsDialogPlateObjectTransaction> transactionGroup;

    Shared<ParamDialogRoomShopConfirm> confirmParam;
};
