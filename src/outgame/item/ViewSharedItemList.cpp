/*
 * Runs the item box and the item album as one screen. StartView binds the buttons, fetches the
 * album's data if it hasn't come yet, and opens the first tab. setTab builds the items and hands
 * them to the list controller, which at once reports the first to onClickItemIcon; for a known
 * item that fills the detail panel and selectItemInfo, on which the sell and request buttons act.
 * A sale and a request both end in setTab, so that the list is built again.
 */
#include "outgame/item/ViewSharedItemList.h"

#include "data/eCurrencyId.h"
#include "engine/ui/UIGrid.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/donation/ClanDonation.h"
#include "outgame/item/ItemDialogs.h"
#include "outgame/item/ItemInventoryList.h"
#include "outgame/item/ItemRequests.h"
#include "outgame/item/PartsItemDetail.h"
#include "outgame/item/PartsItemListScrollController.h"
#include "outgame/item/PartsItemListSortButton.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/PartsOrderButton.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/TabObject.h"

FIELDS_ON(ViewBase, ViewSharedItemList, tabButtons, orderButton, sortButton, nonItemDispObject, itemListController,
          itemDetail, buttons, sellButton, requestButton)

using ItemListSort::eTabIndex;

void ViewSharedItemList::StartView()
{
    auto temp = TempData::Instance();
    isAlbumView = viewMgr->CurrentViewId() == eViewId::MENU_ALBUM_ITEM;
    // Read once, so that each tab is built for the same moment, however long the screen stays
    // open.
    nowUnixTime = UserData::Instance()->NowUnixTime();
    tabButtons->SetTabButtonCallback(Bind(this, &ViewSharedItemList::setTab));
    sellButton->onClick = {Bind(this, &ViewSharedItemList::onClickSell)};
    // selectItemInfo is read at the tap, not when the handler is bound, so the request is for the
    // item chosen by then.
    requestButton->onClick = {Bind(this, [this] {
        ClanDonation::AskForOrFetch(selectItemInfo.ItemId,
                                    Bind(this, [this] { setTab(static_cast<int>(selectTab)); }));
    })};
    requestButton->onDisabledClick = {Bind(this, [this] {
        ClanUtility::OpenCanNotRequestNotice(ClanUtility::GetRequestState(selectItemInfo.ItemId));
    })};
    itemListController->SetOrderAndSortButton(orderButton, sortButton);
    if (!isAlbumView || temp->IsItemAllListReceived)
        return createScrollAndStart();

    apiMgr->AddPictureBookPostParam({.mode = temp->IsItemEquipDataListReceived ? PictureBookPostParam::MODE_EQUIP_NONE
                                                                               : PictureBookPostParam::MODE_ALL});
    apiMgr->Exec(Bind(this,
                      [this, temp] {
                          // Set only on success. After a failure the screen opens all the same,
                          // and the flags stay as they were, so a later visit can ask again.
                          temp->IsItemEquipDataListReceived = temp->IsItemAllListReceived = true;
                          createScrollAndStart();
                      }),
                 Bind(this, [this](int) { createScrollAndStart(); }));   // with what is known
}

void ViewSharedItemList::createScrollAndStart()
{
    tabButtons->SetSelectedTab(0);
    setTab(0);
    // Reported only after the first tab is filled, so an album that has to fetch its data starts
    // when the answer or the failure arrives.
    callbackStartView();
}

void ViewSharedItemList::setTab(int tab)
{
    selectTab = eTabIndex(tab);
    auto items = ItemListSort::CreateInventoryList(selectTab, isAlbumView, nowUnixTime);
    bool isEmpty = items.IsEmpty(), hasEntry = false;
    for (const ItemListSort::SortItemParam& item : items)
        hasEntry |= item.Entry;
    // An equipment tab of the album with nothing but unknown things shows no sort buttons: one
    // known entry is needed.
    bool isSortable = selectTab != eTabIndex::ITEM && hasEntry;
    orderButton->SetActive(isSortable);
    sortButton->SetActive(isSortable);
    nonItemDispObject->SetActive(isEmpty);
    itemListController->SetActive(!isEmpty);
    // Init chooses the first item and so calls onClickItemIcon, which sets the detail panel and
    // the buttons. The lines below do the same for an empty tab.
    if (!isEmpty)
        return itemListController->Init(items, Bind(this, &ViewSharedItemList::onClickItemIcon), selectTab, isAlbumView);
    itemDetail->ShowUnknown(selectTab != eTabIndex::MEMORY_PIECE);
    SetButtons(false, false);
}

void ViewSharedItemList::onClickItemIcon(const ItemListSort::SortItemParam& item)
{
    bool isEquip = item.FilterType == ItemListSort::eItemFilterType::EQUIPMENT;
    // selectItemInfo still holds the item chosen before, so the buttons that act on it have to be
    // hidden.
    if (!item.Entry) {
        itemDetail->ShowUnknown(selectTab != eTabIndex::MEMORY_PIECE);
        return SetButtons(false, false);
    }
    selectItemInfo = {item.ItemId, isEquip ? eInventoryType::Equip : eInventoryType::Item};
    itemDetail->Show(selectItemInfo, !isAlbumView);
    SetButtons(isEquip, !isAlbumView && selectItemInfo.SellPrice > 0);
}

void ViewSharedItemList::SetButtons(bool isRequestShown, bool isSellShown)
{
    requestButton->SetActive(isRequestShown);
    // The state is asked for only if the button is shown, when selectItemInfo is the item on
    // display. With a state other than OK the button stays visible but disabled, and a tap on it
    // opens the notice bound in StartView.
    requestButton->SetEnabled(isRequestShown && ClanUtility::GetRequestState(selectItemInfo.ItemId) ==
                                                    ClanUtility::eEquipRequestState::OK);
    sellButton->SetActive(isSellShown);
    // Has to follow the SetActive calls, so that the grid is laid out for the buttons now shown.
    buttons->Reposition();
}

void ViewSharedItemList::onClickSell()
{
    // The gold is read now, before the sale, and bound into the callback. With 1000 now and 1300
    // afterwards, the closing dialog gets both numbers.
    Dialogs::OpenItemSell(selectItemInfo,
                          Bind(this, &ViewSharedItemList::onFinishSell, UserUtil::Num(eCurrencyId::GoldIdAll)));
}

void ViewSharedItemList::onFinishSell(int64_t beforeSellCurrencyNum)
{
    // These are the details from before the sale: with 10 owned and 3 sold, PossessionNum is 10
    // while SearchPossession gives 7. It is a reference, so setTab, which can choose another item,
    // has to come last.
    const ItemDetailInfo& sold = selectItemInfo;
    Dialogs::OpenItemSellComplete(sold.ItemName, sold.PossessionNum,
                                  UserData::Instance()->SearchPossession(sold.ItemType, sold.ItemId),
                                  eCurrencyId::GoldIdAll, beforeSellCurrencyNum, UserUtil::Num(eCurrencyId::GoldIdAll));
    setTab(static_cast<int>(selectTab));
}
