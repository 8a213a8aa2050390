/*
 * Sells memories, several purchases in one deal, and lists the price steps. The param fixes the
 * step of the next purchase when the dialog opens, and CalcMemoryLimit keeps the deal within it,
 * so one price holds for the whole deal. The chosen number goes from the picker through
 * updateTransactionNum into the param, where BuyMemories reads it on OK. After a successful answer
 * the user data is brought up to date, the dialog closes, and the caller gets a callback that
 * reports a changed price.
 */
#include "outgame/shop/PartsDialogShopMemoryPiece.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/ItemUtil.h"
#include "data/eCurrencyId.h"
#include "data/eSystemId.h"
#include "data/master/shop/MasterShopStaticPriceGroup.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "network/ApiManager.h"
#include "outgame/shop/ShopDialogs.h"
#include "outgame/shop/ShopGoods.h"
#include "outgame/shop/ShopRequests.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/dialog/PartsDialogPlateObjectTransaction.h"
#include "ui/util/RewardIcons.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogShopMemoryPieceDealConfirm, itemTexture, itemName, possession, unitPriceTitle, unitPrice, totalPrice,
       currency, transactionGroup, priceButton)
FIELDS(PartsShopMemoryPiecePriceItem, labelExchangeNumFrom, labelExchangeNumTo, labelPrice)
FIELDS_ON(CustomUIScrollContentController, PartsShopMemoryPiecePriceItemListController)
FIELDS(PartsDialogShopMemoryPiecePriceInfo, partsController, labelInfo)

ParamDialogShopMemoryPieceConfirm::ParamDialogShopMemoryPieceConfirm(const ShopItem& item)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_SHOP_MEMORY_PIECE_DEAL_CONFIRM), Item(item),
      Steps(ShopUtility::GetShopStaticPriceGroups(item.PriceGroup)),
      Step(ShopUtility::FindPriceStep(Steps, item.ExchangeCount + 1))
{
}

// A plain product is enough, because a deal never goes beyond its step: 3 purchases at 5 cost 15.
// Without a step it is 0, and the deal is then disabled through its limit.
int ParamDialogShopMemoryPieceConfirm::PriceOf(int purchases) const { return Step ? Step->count * purchases : 0; }

// The price of the next purchase has risen.
static void TellHigherPrice(const ShopItem& item, const ShopUtility::PriceSteps& steps, int number)
{
    // item is the copy from before the deal, so its count plus number is the last purchase made.
    // With 3 made, 2 more and a step up to 5, it compares purchase 5 with purchase 6, the first of
    // the next step.
    int count = item.ExchangeCount + number, next = ShopUtility::GetMemoryPiecePrice(steps, count + 1);
    if (next == ShopUtility::GetMemoryPiecePrice(steps, count))
        return;
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::SHOP_MEMORY_PIECE_PRICE_UP_TITLE);
    param->SetBlank(ParamDialogBulkConfirm::SMALL);
    // Steps count purchases, but the text speaks of memories: 5 purchases of 10 each are 50.
    param->SetText(ConstText::Format(eTextId::SHOP_MEMORY_PIECE_PRICE_UP_DETAIL_00,
                                     RewardUtility::GetRewardName(item.ItemId, item.Type), count * item.Num));
    param->SetBlank(ParamDialogBulkConfirm::SMALL);
    param->SetText(ConstText::Format(eTextId::SHOP_MEMORY_PIECE_PRICE_UP_DETAIL_01, item.Num));
    param->SetText(ConstText::Format(eTextId::SHOP_MEMORY_PIECE_PRICE_UP_DETAIL_02, next));
    param->SetOneButtonParam(eTextId::OK, false);
    DialogManager::Instance()->OpenSmallCommon(eDialogId::SHOP_MEMORY_PIECE_PRICE_UP, param);
}

static void BuyMemories(const ParamDialogShopMemoryPieceConfirm& param, Action<Action<>> onExec, Action<> onRefused)
{
    auto apis = ApiManager::Instance();
    auto dialogs = DialogManager::Instance();
    // Copied, because the answer arrives later and its callback closes the dialog before it is
    // done with the item. The callbacks must not refer to param.
    const ShopItem item = param.Item;
    int number = param.TransactionNum;
    // The coins and the total are those from before the purchase; BuyShopItem books it on the
    // device only after the answer.
    apis->AddShopBuyPostParam({.systemId = static_cast<int>(eSystemId::MEMORY_PIECE_SHOP),
                               .slotId = item.SlotId,
                               .currentCurrencyNum = UserData::Instance()->MemoryPieceCoin(),
                               .number = number,
                               .totalPrice = param.PriceOf(number)});
    apis->Exec(Bind(dialogs,
                    [item, steps = param.Steps, number, onExec, dialogs] {
                        // Booked first, so that onExec already finds the new state when it
                        // refreshes the shop.
                        UserData::Instance()->BuyShopItem(eSystemId::MEMORY_PIECE_SHOP, item.SlotId, number);
                        dialogs->CloseOne();
                        // The price notice is handed over rather than opened here, so the caller
                        // chooses the moment, for example after its own dialog about the purchase.
                        onExec(Bind(dialogs, [item, steps, number] { TellHigherPrice(item, steps, number); }));
                    }),
               Bind(dialogs, [dialogs, onRefused](int) {
                   // On failure nothing is booked. All dialogs close, not just this one, before
                   // onRefused takes over.
                   dialogs->CloseAll();
                   onRefused();
               }));
}

void Dialogs::OpenShopMemoryPieceConfirm(const Shared<ShopItem>& item, Action<Action<>> onExec, Action<> onRefused)
{
    auto param = MakeShared<ParamDialogShopMemoryPieceConfirm>(*item);
    param->SetTitle(eTextId::CONFIRM_BUY);
    // This callback is kept in param itself, so it captures a bare pointer; a Shared would make
    // param keep itself alive.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK,
                             Bind(param.Get(), [param = param.Get(), onExec, onRefused] {
                                 BuyMemories(*param, onExec, onRefused);
                             }));
    // The dialog stays open while the request runs; BuyMemories closes it when the answer is
    // there.
    param->right.isAutoClose = false;
    DialogManager::Instance()->OpenBigCommon(eDialogId::SHOP_MEMORY_PIECE_CONFIRM, param);
}

void PartsDialogShopMemoryPieceDealConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // Kept as a member, because the picker writes its number into it later and OpenPrices reads
    // the steps from it.
    param = given.As<ParamDialogShopMemoryPieceConfirm>();
    const ShopItem& item = param->Item;
    ShopUtility::MemoryLimit limit = ShopUtility::CalcMemoryLimit(item, param->Step);
    itemTexture->SetMainTexture(ResourceDefine::GetRewardIconTexture(item.ItemId, item.Type));
    itemName->SetText(RewardUtility::GetRewardName(item.ItemId, item.Type));
    possession->SetTextCurrency(ShopUtility::GetItemPossessionNum(item.Type, item.ItemId));
    currency->SetTextCurrency(UserData::Instance()->MemoryPieceCoin());
    unitPriceTitle->SetText(eTextId::SHOP_MEMORY_PIECE_UNIT_PRICE, item.Num);
    // The price of one purchase, which brings item.Num memories, as the title beside it says.
    unitPrice->SetTextNum(param->PriceOf(1));
    // Assigns the whole list of handlers instead of adding one, so filling the dialog again
    // doesn't open the prices twice.
    priceButton->onClick = {Bind(this, &PartsDialogShopMemoryPieceDealConfirm::OpenPrices)};
    if (limit.stars > 0)
        param->SetAlert(ConstText::Format(eTextId::PURCHASE_UNIT_MATERIAL_MAX_NOTIFICATION, limit.stars));
    // The numbers on offer are worked out once from the limit and captured by the filter, which
    // then only looks them up.
    transactionGroup->Initialize(
        {.ResetNumber = 1,
         .StartNumber = 1,
         .MaxNumber = limit.purchases,
         .UpdateCurrentNum = Bind(this, &PartsDialogShopMemoryPieceDealConfirm::updateTransactionNum),
         .ListupFilter = Bind(this, [offered = ItemUtil::GetActiveNumbers(limit.purchases)](int number) {
             return offered.Contains(number);
         })});
    // Sets the number and the total for the start, so that both are right even if the player never
    // touches the picker.
    updateTransactionNum(1);
    // The picker starts at 1 even when nothing can be bought, so OK has to be off then. Both the
    // param and the button are told.
    param->right.isEnabled = limit.purchases > 0;
    param->SetRightButtonEnable(limit.purchases > 0);
}

// The one place that sets TransactionNum, so the total shown and the number bought stay together.
// The number is returned as it came.
int PartsDialogShopMemoryPieceDealConfirm::updateTransactionNum(int number)
{
    param->TransactionNum = number;
    totalPrice->SetText(ColorUtil::EnchantCode(eColorGradation::EmphasisOrange, param->PriceOf(number)));
    return number;
}

void PartsDialogShopMemoryPieceDealConfirm::OpenPrices()
{
    auto info = MakeShared<ParamDialogShopMemoryPiecePriceInfo>(param->Steps, param->Item.Num);
    info->SetTitle(eTextId::SHOP_MEMORY_PIECE_PRICE_TITLE);
    info->SetOneButtonParam(eTextId::OK, false);
    DialogManager::Instance()->OpenBigCommon(eDialogId::SHOP_MEMORY_PIECE_PRICE_INFO, info);
}

void PartsShopMemoryPiecePriceItem::SetData(int from, int to, int price)
{
    labelExchangeNumFrom->SetTextNum(from);
    // The last step has no end: its -1 times the unit is still below 1, and the label stays empty.
    labelExchangeNumTo->SetText(to < 1 ? "" : std::to_string(to));
    labelPrice->SetTextNum(price);
}

void PartsShopMemoryPiecePriceItemListController::InitData(const ShopUtility::PriceSteps& steps, int unit)
{
    // Has to come before Create, since the rows are filled from these members. The list is a copy
    // of its own, as rows can be filled later while scrolling.
    listPrice = steps;
    purchaseUnit = unit;
    Create(eResourceId::SCROLL_ITEM_PARTS_SHOP_MEMORY_PIECE_PRICE_ITEM, listPrice.Count(), true);
}

void PartsShopMemoryPiecePriceItemListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsShopMemoryPiecePriceItem>(contents, dataIndex, listPrice.Count(), [this](auto& plate, int index) {
        const auto& step = listPrice[index];
        // Turns purchases into memories. A step from 6 to 10 with 5 memories a purchase shows 30
        // to 50, while the price remains that of one purchase.
        plate.SetData(step->buy_count_from * purchaseUnit, step->buy_count_to * purchaseUnit, step->count);
    });
}

ParamDialogShopMemoryPiecePriceInfo::ParamDialogShopMemoryPiecePriceInfo(const ShopUtility::PriceSteps& steps,
                                                                         int purchaseUnit)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_SHOP_MEMORY_PIECE_PRICE_INFO), ListPrice(steps),
      PurchaseUnit(purchaseUnit)
{
}

void PartsDialogShopMemoryPiecePriceInfo::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogShopMemoryPiecePriceInfo>();
    partsController->InitData(param->ListPrice, param->PurchaseUnit);
    // Names the amount that each price in the list is for.
    labelInfo->SetText(eTextId::SHOP_MEMORY_PIECE_PRICE_DETAIL, param->PurchaseUnit);
}
