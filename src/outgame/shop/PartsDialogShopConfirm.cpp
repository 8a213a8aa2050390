/*
 * Asks before one good is bought, and shows the amounts before and after. OpenShopConfirm picks
 * the layout and puts a copy of the item into the param; InitializeParam then fills the dialog
 * from that copy, first the good and then its price. The list of wearers exists only in the layout
 * for equipment, so the code that uses it tests scrollController first. Buying itself is left to
 * the callback of the OK button.
 */
#include "outgame/shop/PartsDialogShopConfirm.h"

#include "core/text/TextId.h"
#include "data/eCurrencyId.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "outgame/shop/EquipmentWearers.h"
#include "outgame/shop/PartsUnitIconShop.h"
#include "outgame/shop/ShopDialogs.h"
#include "outgame/shop/ShopGoods.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/RewardIcons.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogShopConfirm, Optional(scrollController), itemTexture, itemName, buyItemNum, coinName,
       shopConfirmMessage, itemNum, coinNum, remainingNum, coinSprite, remainingObj)

void Dialogs::OpenShopConfirm(const ShopItem& item, Action<> onClickButtonOK)
{
    // Sorting is left out, as only an empty list matters here. ShowGood asks again with sorting
    // for the display.
    bool isWorn =
        item.Type == eInventoryType::Equip && !ShopUtility::GetUnitListCanEquip(item.ItemId, true, false).IsEmpty();
    auto param = MakeShared<ParamDialogShopConfirm>(
        isWorn ? eResourceId::PARTS_DIALOG_SHOP_CONFIRM_EQUIP : eResourceId::PARTS_DIALOG_SHOP_CONFIRM, item);
    param->SetTitle(eTextId::CONFIRM_BUY);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, std::move(onClickButtonOK));
    // OK doesn't close the dialog, so onClickButtonOK has to see to that.
    param->right.isAutoClose = false;
    if (isWorn)
        DialogManager::Instance()->OpenBigCommon(eDialogId::SHOP_CONFIRM_EQUIP, param);
    else
        DialogManager::Instance()->OpenMiddleCommon(eDialogId::SHOP_CONFIRM, param);
}

void PartsDialogShopConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    const ShopItem& item = param.As<ParamDialogShopConfirm>()->Item;
    ShowGood(item);
    // Price has to be set for a good that gets here, as it is dereferenced without a test.
    ShowPrice(*item.Price);

    // The remaining number is shown only for stock goods paid for in this one currency. The labels
    // are filled in either case, but their object stays hidden for other goods.
    bool isStock = item.Price->CurrencyId == static_cast<int>(eCurrencyId::CounterStopCoin) && item.IsStockItem();
    int left = item.StockCount - item.PurchaseCount;
    remainingObj->SetActive(isStock);
    remainingNum[0]->SetTextNum(left);
    // One confirmation takes one from the stock, whatever amount item.Num holds: 3 left become 2.
    remainingNum[1]->SetTextNum(left - 1);
}

void PartsDialogShopConfirm::ShowGood(const ShopItem& item)
{
    int held = ShopUtility::GetItemPossessionNum(item.Type, item.ItemId);
    int most = ShopUtility::GetMaxShopItemPossessionNum(item.Type, item.ItemId);
    itemTexture->SetMainTexture(ResourceDefine::GetRewardIconTexture(item.ItemId, item.Type));
    itemName->SetText(RewardUtility::GetRewardName(item.ItemId, item.Type));
    buyItemNum->SetText(eTextId::MULTIPLICATION_NUM, item.Num);
    itemNum[0]->SetTextCurrency(held);
    // The amount after the purchase stops at the maximum: 995 held plus 10, with room for 999,
    // shows 999.
    itemNum[1]->SetTextCurrency(std::min(most, held + item.Num));
    if (scrollController)
        scrollController->Init(ShopUtility::GetUnitListCanEquip(item.ItemId, true, true), item.ItemId);
}

void PartsDialogShopConfirm::ShowPrice(const Price& price)
{
    auto currency = eCurrencyId(price.CurrencyId);
    // The price goes in as a change, therefore negative: a price of 300 is passed as -300.
    RewardUtility::SetCurrencyChangeLabel(*coinNum[0], *coinNum[1], UserUtil::Num(currency), -price.CurrencyNum);
    coinName->SetText(eTextId::POSSESSION_CURRENCY, RewardUtility::GetCurrencyShortName(currency));
    coinSprite->SetSpriteName(ShopUtility::CoinSprite(eCurrencyId(price.CurrencyId)));
    shopConfirmMessage->SetText(eTextId::SHOP_EXCHANGE_MESSAGE, RewardUtility::GetCurrencyName(currency),
                                price.CurrencyNum);
}

void PartsDialogShopConfirm::SetDepth(int depth)
{
    // One above the dialog, so that the list isn't hidden behind it.
    if (scrollController)
        scrollController->SetSortOrder(depth + 1);
}
