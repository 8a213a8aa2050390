/*
 * Sells a chosen number of one item. The transaction plate reports each new number to updateUI,
 * which shows the outcome and stores the number in the param. From there Sell takes it for the
 * request when the right button is pressed. The number is limited by the stock and by the room
 * left for gold. A second dialog, opened separately, tells the result from the amounts before and
 * after.
 */
#include "outgame/item/PartsDialogItemSell.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/ItemUtil.h"
#include "data/eCurrencyId.h"
#include "network/ApiManager.h"
#include "outgame/item/ItemDialogs.h"
#include "outgame/item/ItemIcon.h"
#include "outgame/item/ItemRequests.h"
#include "player/UserData.h"
#include "player/UserDefine.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/dialog/PartsDialogPlateObjectTransaction.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogItemSell, labelConfirm, labelBeforePossession, labelAfterPossession, labelSellPriceFormula,
       labelSellPrice, labelBeforeGold, labelAfterGold, itemIcon, transactionPlate)

ParamDialogItemSell::ParamDialogItemSell(const ItemDetailInfo& item)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ITEM_SELL), ItemInfo(item)
{
}

void Dialogs::OpenItemSell(const ItemDetailInfo& item, Action<> onFinishSell)
{
    auto param = MakeShared<ParamDialogItemSell>(item);
    param->SetTitle(eTextId::DIALOG_ITEM_SELL__TITLE);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::DIALOG_ITEM_SELL__SELL_BUTTON,
                             Bind(param.Get(), &ParamDialogItemSell::Sell, std::move(onFinishSell)));
    // The dialog stays open while the server is asked. Sell closes it when the answer has come.
    param->right.isAutoClose = false;
    // A press on the disabled button explains itself: there is no room for the gold.
    param->right.disabledCallback = Bind(ViewManager::Instance(), [] {
        ViewManager::Instance()->OpenNoticeWindow(eTextId::NOTIF_NOT_SELL_ITEM_DUE_TO_GOLD_MAX);
    });
    DialogManager::Instance()->OpenBigCommon(eDialogId::ITEM_SELL, param);
}

// Sends the stock from before the sale along with the number sold. The item's data was copied into
// the param when the dialog opened.
void ParamDialogItemSell::Sell(Action<> onFinishSell)
{
    apiMgr->AddSellItemPostParam({.itemType = static_cast<int>(ItemInfo.ItemType),
                                  .itemId = ItemInfo.ItemId,
                                  .itemNum = BridgeSellQuantity,
                                  .currentItemNum = ItemInfo.PossessionNum});
    apiMgr->Exec(Bind(dialogMgr, [onFinishSell] {
        // Closes first and reports afterwards. The other way round, CloseOne could hit a dialog
        // that onFinishSell has just opened.
        DialogManager::Instance()->CloseOne();
        onFinishSell();
    }));
}

void PartsDialogItemSell::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    param = given.As<ParamDialogItemSell>();
    itemIcon->SetId(param->ItemInfo.ItemId, param->ItemInfo.ItemType);
    itemIcon->SetMode(ItemIcon::Mode::NONE);
    int most = calcMaxQuantity();
    // Starts at 1 even if most is 0. updateUI then switches the sell button off, so the player
    // still sees the price and the reason.
    transactionPlate->Initialize({.ResetNumber = 1,
                                  .StartNumber = 1,
                                  .MaxNumber = most,
                                  .CalcMaxTransaction = Bind(this, &PartsDialogItemSell::calcMaxQuantity),
                                  .UpdateCurrentNum = Bind(this, &PartsDialogItemSell::updateUI),
                                  .ListupFilter = Bind(this, [offered = ItemUtil::GetActiveNumbers(most)](int number) {
                                      // Keeps the list of numbers short. With 25 to sell it offers
                                      // 10, 15, 20 and 25, but not 12.
                                      return offered.Contains(number);
                                  })});
    // Fills the labels and sets the button before the player touches anything.
    updateUI(1);
}

// Whole pieces whose price still fits under the gold limit, but no more than the stock. With room
// for 1499 and a price of 500 it is 2. Gold above the limit gives a negative room, which the clamp
// turns into 0. The cast comes after the clamp, when the value is no larger than PossessionNum.
int PartsDialogItemSell::calcMaxQuantity() const
{
    auto user = UserData::Instance();
    int64_t room = user->GetLimitValue(UserDefine::eLimitType::GOLD, 0) - user->TotalGold();
    return static_cast<int>(
        std::clamp<int64_t>(room / param->ItemInfo.SellPrice, 0, param->ItemInfo.PossessionNum));
}

int PartsDialogItemSell::updateUI(int quantity)
{
    const ItemDetailInfo& item = param->ItemInfo;
    // Widened before multiplying, because the product can exceed an int: 30000 * 99999 is
    // 2999970000.
    int64_t price = int64_t(item.SellPrice) * quantity;
    // Worked out anew from the current gold. If the maximum is 0, even the starting 1 is too many,
    // and the alert appears.
    bool isEnableSell = quantity <= calcMaxQuantity();
    // This is the number that Sell will send, so what is shown and what is sold agree.
    param->BridgeSellQuantity = quantity;
    labelConfirm->SetText(eTextId::DIALOG_ITEM_SELL__CONFIRM_TEXT, item.ItemName, quantity);
    labelBeforePossession->SetTextNum(item.PossessionNum);
    labelAfterPossession->SetTextNum(item.PossessionNum - quantity, eColorGradation::Decrement);
    labelSellPriceFormula->SetText(eTextId::DIALOG_ITEM_SELL__SELL_PRICE_FORMULA,
                                   ToStringCurrency(item.SellPrice), quantity);
    labelSellPrice->SetTextCurrency(price, eColorGradation::Increment);
    RewardUtility::SetCurrencyChangeLabel(*labelBeforeGold, *labelAfterGold, UserData::Instance()->TotalGold(), price);
    param->SetAlert(isEnableSell ? eTextId::NONE : eTextId::DIALOG_ITEM_SELL__ALERT_EXCEEDED_MAX_GOLD);
    param->right.isEnabled = isEnableSell;
    param->SetRightButtonEnable(isEnableSell);
    // The number goes back to the plate unchanged. Too large a one is refused by the button, not
    // corrected here.
    return quantity;
}

// Takes the amounts from both sides of the sale and works out the differences itself. 3 and 1
// pieces with 20000 and 21000 gold read as 2 sold for 1000. Both pairs are also shown as
// transitions, the item falling and the currency rising.
void Dialogs::OpenItemSellComplete(const std::string& itemName, int beforeItemNum, int afterItemNum,
                                   eCurrencyId currencyId, int64_t beforeCurrencyNum, int64_t afterCurrencyNum)
{
    constexpr auto CENTER = ParamDialogBulkConfirm::TablePos::CENTER;
    const std::string currency = RewardUtility::GetCurrencyName(currencyId);
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::ITEM_SELL_DIALOG_TITLE);
    param->SetText(ConstText::Format(eTextId::ITEM_SELL_DIALOG_RESULT, itemName, beforeItemNum - afterItemNum, currency,
                                     ToStringCurrency(afterCurrencyNum - beforeCurrencyNum)),
                   CENTER);
    param->SetBlank(ParamDialogBulkConfirm::SMALL, CENTER);
    param->SetTransition(itemName, ToStringCurrency(beforeItemNum),
                         ColorUtil::EnchantCode(eColorGradation::Decrement, ToStringCurrency(afterItemNum)));
    param->SetTransition(currency, ToStringCurrency(beforeCurrencyNum),
                         ColorUtil::EnchantCode(eColorGradation::Increment, ToStringCurrency(afterCurrencyNum)));
    param->SetOneButtonParam(eTextId::OK, true);
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}
