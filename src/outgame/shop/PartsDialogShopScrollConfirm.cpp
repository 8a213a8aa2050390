/*
 * Shows a purchase of several goods at once in a scroll list, either to confirm it or to report
 * that it is done. Both openers wrap the ShopBulkPurchase in the same param and open the same
 * dialog id; IsConfirmDialog is what tells the two apart. The dialog fills in the message and the
 * money, then hands the goods to the list controller, which sets up a plate for an item when the
 * list asks for it.
 */
#include "outgame/shop/PartsDialogShopScrollConfirm.h"
#include "outgame/shop/ShopGoods.h"

#include "core/text/TextId.h"
#include "data/eCurrencyId.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/RewardIcons.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsShopItemInfoPlate, iconTexture, itemInfoLabel, ownItemNumLabels)
FIELDS_ON(CustomUIScrollContentController, PartsBuyItemListController)
FIELDS(PartsDialogShopScrollConfirm, shopConfirmMessage, coinName, coinSprite, coinNum, partsBuyItemListController)

void PartsShopItemInfoPlate::Initialize(const ShopItemShort& item, int ownItemNum)
{
    // The icon's type is worked out from the item id, whereas the name below uses the type that
    // the item carries.
    iconTexture->SetMainTexture(
        ResourceDefine::GetRewardIconTexture(item.ItemId, ResourceDefine::GetResourceTypeFromRewardId(item.ItemId)));
    itemInfoLabel->SetText(eTextId::REWARD_NUM_FORMAT, RewardUtility::GetRewardName(item.ItemId, item.Type), item.Num);
    ownItemNumLabels[0]->SetTextCurrency(ownItemNum);
    // Computed, not read from the player's data, so it is the same before and after the purchase:
    // 3 owned and 2 bought show 3 and 5.
    ownItemNumLabels[1]->SetTextCurrency(ownItemNum + item.Num);
}

void PartsBuyItemListController::InitBuyItems(const Dialogs::ShopBulkPurchase& purchase)
{
    // Both members must be filled before Create, since the plates are set up from them and the
    // count is taken from items.
    items = purchase.items;
    ownBefore = purchase.ownItemNumBeforeBuy;
    Create(eResourceId::PARTS_SHOP_ITEM_INFO_PLATE, items.Count(), true);
}

void PartsBuyItemListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsShopItemInfoPlate>(contents, dataIndex, items.Count(), [this](auto& plate, int index) {
        // The owned number is looked up by item id, not by position in the list.
        plate.Initialize(items[index], ownBefore[items[index].ItemId]);
    });
}

ParamDialogShopScrollConfirm::ParamDialogShopScrollConfirm(const Dialogs::ShopBulkPurchase& purchase,
                                                           bool isConfirmDialog)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_SHOP_SCROLL_CONFIRM), Purchase(purchase),
      IsConfirmDialog(isConfirmDialog)
{
}

void Dialogs::OpenShopScrollConfirm(const ShopBulkPurchase& purchase, Action<> onClickButtonOK)
{
    auto param = MakeShared<ParamDialogShopScrollConfirm>(purchase, true);
    param->SetTitle(eTextId::CONFIRM_BUY);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, std::move(onClickButtonOK));
    // Pressing OK doesn't close this dialog by itself, so closing it is left to what follows from
    // onClickButtonOK.
    param->right.isAutoClose = false;
    DialogManager::Instance()->OpenBigCommon(eDialogId::SHOP_SCROLL_CONFIRM, param);
}

// Meant to be called once the price has been paid, because the dialog adds it back to the player's
// money to show the amount before.
void Dialogs::OpenShopBuyScrollComplete(const ShopBulkPurchase& purchase)
{
    auto param = MakeShared<ParamDialogShopScrollConfirm>(purchase, false);
    param->SetTitle(eTextId::SHOP_BUY_COMPLETE_DIALOG_TITLE);
    param->SetOneButtonParam(eTextId::OK, true);
    param->OpenSe = eDialogOpenSe::BUY;
    DialogManager::Instance()->OpenBigCommon(eDialogId::SHOP_SCROLL_CONFIRM, param);
}

void PartsDialogShopScrollConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogShopScrollConfirm>();
    const Dialogs::ShopBulkPurchase& purchase = param->Purchase;
    int price = purchase.sumPrice;
    // The player's money is read now, and after the purchase it already lacks the price. With a
    // price of 300, the confirmation reads 1000 and shows 1000 and 700; the report reads 700, adds
    // 300 and shows the same two numbers.
    int64_t before = UserUtil::Num(purchase.currencyId) + (param->IsConfirmDialog ? 0 : price);
    shopConfirmMessage->SetText(param->IsConfirmDialog ? eTextId::SHOP_EXCHANGE_MESSAGE : eTextId::SHOP_BOUGHT_MESSAGE,
                                RewardUtility::GetCurrencyName(purchase.currencyId), price);
    coinName->SetText(eTextId::POSSESSION_CURRENCY, RewardUtility::GetCurrencyShortName(purchase.currencyId));
    coinSprite->SetSpriteName(ShopUtility::CoinSprite(purchase.currencyId));
    RewardUtility::SetCurrencyChangeLabel(*coinNum[0], *coinNum[1], before, -price);
    partsBuyItemListController->InitBuyItems(purchase);
}
