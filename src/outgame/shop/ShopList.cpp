/*
 * Fills the scroll list of a shop and keeps the basket of ticked goods. ShopListCreate sorts and
 * filters the goods, empties the basket and creates the contents; callbackContentSetData then
 * gives a plate its good, the shop and the basket, from which StateOf derives what can be pressed.
 * A press goes through the plate's actions to the controller, which passes exchanges on and
 * handles ticks itself in Toggle. One tick can lock or free other goods, so the list is updated
 * after each change of the basket.
 */
#include "outgame/shop/ShopList.h"

#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "core/util/ColorUtil.h"
#include "data/eCurrencyId.h"
#include "data/eItemType.h"
#include "data/eSystemId.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "outgame/shop/EquipmentWearers.h"
#include "outgame/shop/MemoryPieces.h"
#include "outgame/shop/ShopDialogs.h"
#include "outgame/shop/ShopGoods.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "ui/util/RewardIcons.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(ShopList, itemTexture, itemButton, exchangeButton, checkboxButton, currencyIcon, selectedFrame, checkMark, badge,
       warningMask, warningPlate, itemName, itemNum, possession, price, warning, limit, remaining)
FIELDS_ON(CustomUIScrollContentController, ShopListController)

static bool IsMemory(const ShopItem& item)
{
    return item.Type == eInventoryType::Item &&
           ResourceDefine::GetResourceTypeFromItemType(item.ItemId) == static_cast<int>(eItemType::Material);
}

static bool HasEnough(ShopItem& item, eSystemId shop, const ShopBasket& basket)
{
    // What he has, what is ticked and this pack together must not pass the limit. With a limit of
    // 99, 90 in hand and 5 ticked, a pack of 4 still fits (99 < 99 is false), but a pack of 5
    // doesn't (99 < 100).
    if (!IsMemory(item))
        return ShopUtility::GetMaxShopItemPossessionNum(item.Type, item.ItemId) <
               ShopUtility::GetItemPossessionNum(item.Type, item.ItemId) +
                   ShopUtility::CalcSameItemNum(item.ItemId, basket.items) + item.Num;
    if (shop == eSystemId::MEMORY_PIECE_SHOP)
        return item.ExchangeCount >= item.AvailableNum;
    // AvailableNum is read after this call, which takes the item to update it. That is why the
    // item isn't const here and in StateOf.
    ShopUtility::UpdateBuyMaterialLimit(item);
    return item.AvailableNum < 1;
}

// Only goods of one currency are bought together.
ShopList::State ShopList::StateOf(ShopItem& item, eSystemId shop, const ShopBasket& basket)
{
    if (item.IsSold())
        return State::SOLD;
    // A ticked good is settled before the checks of limit and money, because the basket already
    // contains it. It would be counted twice there, could turn to ENOUGH or LOCKED, and then
    // couldn't be unticked. Goods are compared by address, so two slots with the same item stay
    // apart.
    bool isTicked = false;
    for (const Shared<ShopItem>& other : basket.items)
        isTicked |= other.Get() == &item;
    if (isTicked)
        return State::AVAILABLE;
    if (HasEnough(item, shop, basket))
        return State::ENOUGH;
    // Compares the price with what the basket leaves over. Of 900 coins with 850 in the basket, 50
    // are left, so a good for 100 is LOCKED; with an empty basket it would be AVAILABLE.
    bool isTooDear = UserUtil::Num(eCurrencyId(item.Price->CurrencyId)) - basket.price < item.Price->CurrencyNum;
    if (basket.items.IsEmpty())
        return isTooDear ? State::TOO_DEAR : State::AVAILABLE;
    // The first good can stand for the whole basket, as goods of another currency are LOCKED and
    // their checkbox takes no press.
    bool isOther = basket.items[0]->Price->CurrencyId != item.Price->CurrencyId;
    return isTooDear || isOther ? State::LOCKED : State::AVAILABLE;
}

void ShopList::Wake()
{
    // The handlers are bound once, but read the plate's actions when pressed, so the controller
    // can set those anew at each fill.
    itemButton->onClick = {Bind(this, [this] { OnDetail(*this); })};
    exchangeButton->onClick = {Bind(this, &ShopList::onClickExchange)};
    checkboxButton->onClick = {Bind(this, &ShopList::onClickCheckbox)};
}

void ShopList::Initialize(const Shared<ShopItem>& item, eSystemId shop, const ShopBasket& basket)
{
    itemInfo = item;
    contentsId = shop;
    ShowGood();
    bool isTicked = basket.items.Contains(item);
    selectedFrame->SetActive(isTicked);
    checkMark->SetActive(isTicked);
    ShowState(StateOf(*itemInfo, contentsId, basket));
}

void ShopList::ShowGood()
{
    const ShopItem& item = *itemInfo;
    itemTexture->SetMainTexture(ResourceDefine::GetRewardIconTexture(item.ItemId, item.Type));
    itemName->SetText(RewardUtility::GetRewardName(item.ItemId, item.Type));
    itemNum->SetText(eTextId::MULTIPLICATION_NUM, item.Num);
    possession->SetText(eTextId::SHOP_POSSESSION_VALUE, ShopUtility::GetItemPossessionNum(item.Type, item.ItemId));
    currencyIcon->SetSpriteName(ShopUtility::CoinSprite(eCurrencyId(item.Price->CurrencyId)));

    bool isStock = contentsId == eSystemId::COUNTER_STOP_SHOP && item.IsStockItem();
    remaining->SetActive(isStock);
    remaining->SetText(eTextId::SHOP_REMAINING_VALUE, item.StockCount - item.PurchaseCount);
    limit->SetActive(isStock || item.EndTime >= 0);
    // A negative EndTime means that there is none. An end date goes before the renewal date of
    // stock, as both use the same label.
    if (DateTime end(item.EndTime); item.EndTime >= 0)
        limit->SetText(eTextId::UNIT_MATERIAL_LIMIT_LABEL, DateTimeUtils::ToShortMonthName(end.Month()), end.Day(),
                       end.Hour(), DateTimeUtils::AddAmOrPm(end.Hour(), end.ToString("mm "), true));
    else if (DateTime renewal(item.RenewalTime); isStock)
        limit->SetText(eTextId::SHOP_SALES_PERIOD, DateTimeUtils::ToShortMonthName(renewal.Month()), renewal.Day());
}

void ShopList::ShowState(State newState)
{
    state = newState;
    // TOO_DEAR keeps its buttons usable, because a press on them leads to the shortage dialog.
    bool isHad = state == State::AVAILABLE || state == State::TOO_DEAR;
    price->SetTextCurrency(itemInfo->Price->CurrencyNum,
                           state == State::TOO_DEAR ? eColorGradation::Alert : eColorGradation::NONE);
    warningMask->SetActive(!isHad);
    warningPlate->SetActive(state != State::LOCKED);
    warning->SetText(state == State::SOLD     ? eTextId::SHOP_SOLD_OUT
                     : state == State::ENOUGH ? eTextId::DIALOG_SHOP_WARNIG_TEXT02
                                              : eTextId::NONE);
    exchangeButton->SetCollider(isHad);
    checkboxButton->SetCollider(isHad);
    // A LOCKED good still shows its checkbox, though without a collider. The memory piece shop has
    // no checkboxes at all.
    checkboxButton->SetActive(contentsId != eSystemId::MEMORY_PIECE_SHOP && (isHad || state == State::LOCKED));
    badge->SetActive(isHad && ShopUtility::CanSomebodyWear(itemInfo->Type, itemInfo->ItemId));
}

void ShopList::OpenShortage()
{
    // Passes the full price and not the missing part: with 30 coins in hand and a price of 100,
    // the quantity is 100.
    Dialogs::OpenShopShortage(eCurrencyId(itemInfo->Price->CurrencyId), itemInfo->Price->CurrencyNum, OnCharge);
}

void ShopList::onClickExchange()
{
    if (state == State::TOO_DEAR)
        return OpenShortage();
    OnExchange(*this);
}

void ShopList::onClickCheckbox()
{
    if (state == State::TOO_DEAR)
        return OpenShortage();
    OnCheckbox(*this);
}

// Stock that comes back stands first; what is sold goes to the end.
static List<Shared<ShopItem>> sortPurchaseUpperLimit(const List<Shared<ShopItem>>& goods, eSystemId shop)
{
    // Tuples are compared from the left. Stock with SeqId 4 gives (0, 0, 4), an unsold good in
    // slot 7 gives (1, 0, 7) and a sold one in slot 2 gives (1, 1, 2), so they stand in this
    // order.
    auto placeOf = [shop](const ShopItem& item) {
        bool isStock = shop == eSystemId::COUNTER_STOP_SHOP && item.IsStockItem();
        return isStock ? std::tuple(0, 0, item.SeqId) : std::tuple(1, item.Sold, item.SlotId);
    };
    List<Shared<ShopItem>> sorted = goods;
    sorted.Sort([&](const auto& a, const auto& b) { return placeOf(*a) < placeOf(*b); });
    return sorted;
}

// A newer server may sell what has no name here, or take coins that nobody has.
static bool IsKnown(const ShopItem& item)
{
    return item.Price && UserUtil::Num(eCurrencyId(item.Price->CurrencyId)) >= 0 &&
           !RewardUtility::GetRewardName(item.ItemId, item.Type).empty();
}

void ShopListController::ShopListCreate(const List<Shared<ShopItem>>& goods, eSystemId shop, bool retainScrollPos)
{
    contentsId = shop;
    itemLists = shop == eSystemId::MEMORY_PIECE_SHOP ? goods : sortPurchaseUpperLimit(goods, shop);
    // Has to come before Create, which gets the number of goods that remain.
    itemLists.RemoveAll([](const Shared<ShopItem>& item) { return !IsKnown(*item); });
    basket = {};
    Create(eResourceId::SCROLL_ITEM_PARTS_EXCHANGE_SHOP_LISTS, itemLists.Count(), !retainScrollPos);
    ForceItemUpdate();
}

void ShopListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<ShopList>(contents, dataIndex, itemLists.Count(), [this](ShopList& plate, int index) {
        // The actions ask the pressed plate for its good and hold no index, so they stay right
        // when the plate is filled with another good.
        plate.OnExchange = Bind(this, [this](ShopList& pressed) { OnExchange(pressed.ItemInfo()); });
        plate.OnDetail = Bind(this, [](ShopList& pressed) { Dialogs::OpenItemDetail(*pressed.ItemInfo()); });
        plate.OnCheckbox = Bind(this, &ShopListController::Toggle);
        // Handed over as it is at this moment; an OnCharge that is set later reaches the plate at
        // its next fill.
        plate.OnCharge = OnCharge;
        plate.Initialize(itemLists[index], contentsId, basket);
    });
}

void ShopListController::Toggle(ShopList& plate)
{
    List<Shared<ShopItem>> ticked = basket.items;
    if (!ticked.Remove(plate.ItemInfo()))
        ticked.Add(plate.ItemInfo());
    // Built anew from itemLists, so that the basket has the order of the list and its price
    // matches its goods. If the third good is ticked and then the first, the basket holds the
    // first and then the third.
    basket = {};
    for (const Shared<ShopItem>& item : itemLists)
        if (ticked.Contains(item)) {
            basket.items.Add(item);
            basket.price += item->Price->CurrencyNum;
        }
    ForceItemUpdate();
    OnChangeCheckboxesState();
}

void ShopListController::ReleaseAllCheckbox()
{
    // Unlike Toggle, this doesn't call OnChangeCheckboxesState, so the caller must itself update
    // what it shows of the basket.
    basket = {};
    ForceItemUpdate();
}
