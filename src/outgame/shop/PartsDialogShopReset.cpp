/*
 * Builds the two dialogs that ask whether to pay for other goods in a shop. An opener makes a
 * ParamDialogShopReset, which reads the player's money and sets an alert if it is too little; the
 * opener then picks the buttons and hands the param to the DialogManager. The item version also
 * sorts the goods into those that stay and those that are replaced, and cuts them into rows for
 * the scroll list. One dialog class shows both layouts and tells them apart by whether it has a
 * scrollController.
 */
#include "outgame/shop/PartsDialogShopReset.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/eCurrencyId.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "outgame/shop/ShopDialogs.h"
#include "outgame/shop/ShopGoods.h"
#include "outgame/store/StoreDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/RewardIcons.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsShopResetItemPlate, headerObject, headerLabel, itemIcon, itemNum)
FIELDS_ON(CustomUIScrollContentController, PartsShopResetItemScrollController)
FIELDS(PartsDialogShopReset, shopConfirmMessage, coinName, coinSprite, coinNum, arrowSprite, Optional(scrollController))

using enum ShopDefine::ResetDialogDispType;

// Splits the goods by RenewalTime against now. With now at 1000, a time of 1500 stays, while 0 or
// 900 is replaced, sold or not. A negative time is replaced only if the item isn't sold; a sold
// one lands in neither group.
ShopUtility::ResetGoods ShopUtility::CreateResetItemData(const List<Shared<ShopItem>>& goods, int64_t now)
{
    ResetGoods groups;
    for (const Shared<ShopItem>& item : goods)
        if (item->RenewalTime > 0 && item->RenewalTime > now)
            groups.staying.Add(item);
        else if (!item->IsSold() || item->RenewalTime >= 0)
            groups.replaced.Add(item);
    // The pair puts goods with a SeqId first, in its order, and the rest after them by SlotId.
    // SeqId 3 gives (false, 3) and a good without one in slot 1 gives (true, 1), so the first
    // comes earlier although 3 is greater than 1.
    auto placeOf = [](const ShopItem& item) {
        bool hasPlace = item.SeqId != ShopDefine::INVALID_SHOP_ITEM_SEQ_ID;
        return std::pair(!hasPlace, hasPlace ? item.SeqId : item.SlotId);
    };
    for (List<Shared<ShopItem>>* group : {&groups.staying, &groups.replaced})
        group->Sort([&](const auto& a, const auto& b) { return placeOf(*a) < placeOf(*b); });
    return groups;
}

// Adds a heading with an empty list and then the goods in rows of RESET_ITEM_DATA_SIZE. With a
// size of 5, seven goods become a heading, a row of 5 and a row of 2. An empty group adds nothing,
// not even its heading.
static void AddRows(List<ShopDefine::ResetItemData>& rows, const List<Shared<ShopItem>>& goods,
                    ShopDefine::ResetDialogDispType header, ShopDefine::ResetDialogDispType kind)
{
    if (!goods.IsEmpty())
        rows.Add({header, {}});
    for (int i = 0; i < goods.Count(); i++) {
        // At i = 0 this opens the first goods row, so the Add below can't put goods into the
        // heading. That matters because an empty list is what marks a heading.
        if (i % ShopDefine::RESET_ITEM_DATA_SIZE == 0)
            rows.Add({kind, {}});
        rows.Last().ShopItemList.Add(goods[i]);
    }
}

List<ShopDefine::ResetItemData> ShopUtility::RowsOf(const ResetGoods& goods)
{
    List<ShopDefine::ResetItemData> rows;
    AddRows(rows, goods.staying, EXCLUDED_HEADER, EXCLUDED_ITEM);
    AddRows(rows, goods.replaced, RESET_HEADER, RESET_ITME);
    return rows;
}

// Serves both kinds of row, so everything that may differ is set each time. An empty list shows
// the heading and turns every icon off.
void PartsShopResetItemPlate::SetUp(const ShopDefine::ResetItemData& row)
{
    headerObject->SetActive(row.ShopItemList.IsEmpty());
    headerLabel->SetText(row.Type == EXCLUDED_HEADER ? eTextId::SHOP_RESET_EXCLUDED_ITEM_TEXT
                                                     : eTextId::SHOP_RESET_TARGET_ITEM_TEXT);
    for (int i = 0; i < itemIcon.Count(); i++) {
        // The last row of a group may hold fewer goods than there are icons. The icons left over
        // are switched off, and the loop goes on before it would read past the end of the list.
        bool isUsed = i < row.ShopItemList.Count();
        itemIcon[i]->SetActive(isUsed);
        if (!isUsed)
            continue;
        const ShopItem& item = *row.ShopItemList[i];
        itemIcon[i]->SetMainTexture(ResourceDefine::GetRewardIconTexture(item.ItemId, item.Type));
        itemNum[i]->SetText(eTextId::MULTIPLICATION_NUM, item.Num);
    }
}

void PartsShopResetItemScrollController::Init(const List<ShopDefine::ResetItemData>& data)
{
    constexpr int HEADER_HEIGHT = 35, ITEM_HEIGHT = 102;
    // Copied before the list is created, because callbackContentSetData reads the rows from this
    // member and the count below comes from it.
    rows = data;
    List<int> sizeList;
    // One height for each row, in the same order as rows: a heading and two rows of goods give 35,
    // 102, 102.
    for (const ShopDefine::ResetItemData& row : rows)
        sizeList.Add(row.ShopItemList.IsEmpty() ? HEADER_HEIGHT : ITEM_HEIGHT);
    CreateVariable(eResourceId::SCROLL_ITEM_PARTS_SHOP_RESET_ITEM_PLATE, rows.Count(), sizeList, true);
}

void PartsShopResetItemScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsShopResetItemPlate>(contents, dataIndex, rows.Count(),
                                          [this](auto& plate, int index) { plate.SetUp(rows[index]); });
}

// The money is read once, here, so the alert, the buttons and the labels all work from the same
// amount. IsShort can be called in the body because the members it compares are already
// initialised.
ParamDialogShopReset::ParamDialogShopReset(eResourceId layout, const ShopInfo& shop)
    : ParamDialogCommonAbstract(layout), CurencyId(eCurrencyId(shop.ResetCostId)),
      CurrentCurrency(ShopUtility::HoldingOf(eCurrencyId(shop.ResetCostId))), ResetCost(shop.ResetCost)
{
    SetTitle(eTextId::DIALOG_SHOP_RESET_TITLE);
    if (IsShort())
        SetAlert(ConstText::Format(eTextId::DIALOG_SHORTAGE_TEXT, ShopUtility::NameOf(CurencyId)));
}

void Dialogs::OpenShopReset(const ShopInfo& shop, Action<> callbackOK, Action<> callbackChargeCurrency)
{
    auto param = MakeShared<ParamDialogShopReset>(eResourceId::PARTS_DIALOG_SHOP_RESET, shop);
    // Relies on the order of eCurrencyId: everything from GoldIdAll upwards counts as gold.
    bool isGold = param->CurencyId >= eCurrencyId::GoldIdAll;
    // Only gold and jewels can be charged. If one of them is short, the right button leads to its
    // charge dialog and callbackOK isn't used; for another currency that is short, OK is shown but
    // disabled.
    if (param->IsShort() && (isGold || ShopUtility::IsJewel(param->CurencyId))) {
        param->SetTwoButtonParam(
            eTextId::CANCEL, nullptr,
            ConstText::Format(eTextId::BUY_CURRENCY, ShopUtility::NameOf(param->CurencyId)),
            Bind(DialogManager::Instance(), [isGold, callbackChargeCurrency] {
                (isGold ? Dialogs::OpenChargesGold : Dialogs::OpenChargesJewel)(callbackChargeCurrency);
            }));
    } else {
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, std::move(callbackOK));
        param->right.isEnabled = !param->IsShort();
    }
    DialogManager::Instance()->OpenSmallCommon(eDialogId::SHOP_RESET, param);
}

void Dialogs::OpenShopResetItemConfirm(const ShopInfo& shop, Action<> callback)
{
    auto param = MakeShared<ParamDialogShopReset>(eResourceId::PARTS_DIALOG_SHOP_RESET_ITEM_CONFIRM, shop);
    param->Rows =
        ShopUtility::RowsOf(ShopUtility::CreateResetItemData(shop.ItemList, UserData::Instance()->NowUnixTime()));
    // The alert text that the param already has is passed in again beside the new one, so that the
    // shortage alert from the constructor is kept.
    param->SetAlert(param->AlertNearButtonText(), eTextId::SHOP_RESET_DIALOG_ALERT_TEXT);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, std::move(callback));
    param->right.isEnabled = !param->IsShort();
    DialogManager::Instance()->OpenBigCommon(eDialogId::SHOP_RESET_ITEM_CONFIRM, param);
}

void PartsDialogShopReset::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogShopReset>();
    eCurrencyId currency = param->CurencyId;
    // The layout with a list has its own message; both take the currency's name and the cost.
    shopConfirmMessage->SetText(scrollController ? eTextId::SHOP_ITEM_RESET_MESSAGE : eTextId::DIALOG_SHOP_RESET_MESSAGE,
                                ShopUtility::NameOf(currency), param->ResetCost);
    coinName->SetText(eTextId::POSSESSION_CURRENCY, RewardUtility::GetCurrencyShortName(currency));
    coinSprite->SetSpriteName(ShopUtility::CoinSprite(currency));
    // The cost goes in as a negative change: 500 held and a cost of 40 give 500 and 460.
    RewardUtility::SetCurrencyChangeLabel(*coinNum[0], *coinNum[1], param->CurrentCurrency, -param->ResetCost);
    arrowSprite->SetActive(!param->IsShort());
    // If the money is short, the amount afterwards would be below zero, so it is hidden together
    // with the arrow.
    coinNum[1]->SetActive(!param->IsShort());
    if (scrollController)
        scrollController->Init(param->Rows);
}

// The small layout has no list, so there is nothing to sort there.
void PartsDialogShopReset::SetDepth(int depth)
{
    if (scrollController)
        scrollController->SetSortOrder(depth + 1);
}
