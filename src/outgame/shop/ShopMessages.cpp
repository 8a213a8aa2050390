// The dialogs of the shops that are put together from the common plates.
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/InventoryInfo.h"
#include "data/eCurrencyId.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/shop/ShopDialogs.h"
#include "outgame/shop/ShopGoods.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/util/RewardUtility.h"

void Dialogs::OpenShopClanJoinConfirm()
{
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::CLAN_JOIN_DIALOG_TITLE);
    param->SetBlank(ParamDialogBulkConfirm::SMALL);
    param->SetText(eTextId::CLAN_JOIN_DIALOG_DETAIL_1, ParamDialogBulkConfirm::TablePos::CENTER);
    param->SetText(eTextId::CLAN_JOIN_DIALOG_DETAIL_2, ParamDialogBulkConfirm::TablePos::CENTER);
    // Cancel gets no callback. The other button reuses the text of the title and leads to the
    // clans; its callback is bound to the DialogManager, as a free function has no object of its
    // own to bind to.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::CLAN_JOIN_DIALOG_TITLE,
                             Bind(DialogManager::Instance(), [] { ViewUtil::ChangeToClanTop(); }));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

// Needs the counts from before and after the purchase, as the message states their differences. If
// coins go from 900 to 700 and the item from 21 to 26, the text names 200 coins and 5 items, and
// the two rows below it show 21 to 26 and 900 to 700.
void Dialogs::OpenShopBuyComplete(const ShopPurchase& purchase, Action<> callbackOkButton)
{
    constexpr auto CENTER = ParamDialogBulkConfirm::TablePos::CENTER;
    std::string shortName = RewardUtility::GetCurrencyShortName(purchase.currencyId);
    bool isChip = purchase.currencyId == eCurrencyId::MemoryPieceCoin;
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::SHOP_BUY_COMPLETE_DIALOG_TITLE);
    param->SetText(ConstText::Format(eTextId::SHOP_BUY_COMPLETE_DIALOG_RESULT,
                                     RewardUtility::GetCurrencyName(purchase.currencyId),
                                     purchase.beforeCurrencyNum - purchase.afterCurrencyNum, purchase.itemName,
                                     purchase.afterItemNum - purchase.beforeItemNum),
                   CENTER);
    param->SetBlank(ParamDialogBulkConfirm::SMALL, CENTER);
    param->SetTransition(eTextId::DIALOG_ITEM_SELL__ITEM_POSSESSION_NUM, ToStringCurrency(purchase.beforeItemNum),
                         ColorUtil::EnchantCode(eColorGradation::Increment, ToStringCurrency(purchase.afterItemNum)));
    // The short name of the memory piece coin stands alone as the label, while that of other
    // currencies is put into the possession text.
    param->SetTransition(
        isChip ? shortName : ConstText::Format(eTextId::POSSESSION_CURRENCY, shortName),
        ToStringCurrency(purchase.beforeCurrencyNum),
        ColorUtil::EnchantCode(eColorGradation::Decrement, ToStringCurrency(purchase.afterCurrencyNum)));
    // Must follow the transition of the currency directly, since Last() is the entry added latest.
    // With another entry in between, the icon would land there.
    param->Infos.Last().icons = {ShopUtility::CoinSprite(purchase.currencyId)};
    param->SetOneButtonParam(eTextId::OK, true, std::move(callbackOkButton));
    param->OpenSe = eDialogOpenSe::BUY;
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

// Call it once the sale is stored in UserData, with BeforeRupee still holding the gold from before
// it. Both amounts are read here, when the dialog is put together, and not passed in.
void Dialogs::OpenShopSellResult(const List<InventoryInfo>& sold, Action<> callback)
{
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::SELL_RESULT);
    param->SetItems(sold);
    param->SetBlank(ParamDialogBulkConfirm::MINIMUM);
    param->SetTransition(
        eTextId::GOLD, ToStringCurrency(TempData::Instance()->BeforeRupee),
        ColorUtil::EnchantCode(eColorGradation::EmphasisOrange, ToStringCurrency(UserData::Instance()->TotalGold())),
        ParamDialogBulkConfirm::TablePos::TOP);
    param->Infos.Last().icons = {ShopUtility::CoinSprite(eCurrencyId::GoldIdAll)};
    param->SetBlank(ParamDialogBulkConfirm::MINIMUM);
    // One entry is named together with its count, even if that count is above one. For several
    // entries, and for an empty list, the general message is used.
    if (sold.Count() == 1)
        param->SetText(ConstText::Format(eTextId::SELL_RESULT_MESSAGE,
                                         RewardUtility::GetRewardName(sold[0].Id, sold[0].Type), sold[0].Count));
    else
        param->SetText(eTextId::SELL_RESULT_MESSAGE_ALL_TOGETHER);
    // The flag is read when the dialog is built, so it must already be set for this sale.
    if (TempData::Instance()->IsSendPresent)
        param->SetAlert(eTextId::MISSON_CAUTION_UPPER_LIMIT);
    param->SetOneButtonParam(eTextId::OK, false, std::move(callback));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}
