/*
 * Runs one dialog for both the warehouse and the shop, with two levels of tabs above a scrolling
 * list. A fixed table says which tabs belong to which root category; currentRoot names the row on
 * show and currentItemCategory what the list holds. Choosing a tab changes these two and then
 * rebuilds the list through updateItemScroll. The list controller owns sort order and key, and
 * calls back updateDialogInfo to refresh the counters. A reopened dialog relies on both categories
 * still being there from the last showing.
 */
#include "modes/room/trade/PartsDialogRoomWarehouseShop.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/trade/RoomTradeDialogs.h"
#include "outgame/store/StoreDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/PartsOrderButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsDialogRoomWarehouseShop, recommendObj, recommendLabel, tabBackBtn, tabObjArray, warehouseHeaderGroup,
       shopHeaderGroup, sortKeyChangeBtn, sortKeyChangeBtnLabel, orderBtn, roomCoinNumLabel, itemScrollController,
       emptyLabel, settingNumLabel, receiptNumLabel, receiptAddBtn)

namespace {

struct TabInfo {
    eRoomItemCategory category;
    eTextId text;
};
// The number of tabs has to be three, four or five, since it picks the tab object that shows them.
struct TabListInfo {
    eTextId title;   // of the dialog; NONE: that of the shop or the warehouse
    List<TabInfo> tabs;
};

}

// Only the four root categories have an entry, so callers must pass one of those. The table is
// static, which keeps the returned reference valid.
static const TabListInfo& TabsOf(eRoomItemCategory root)
{
    using enum eRoomItemCategory;
    using Text = eTextId;
    // clang-format off
    static const Dictionary<eRoomItemCategory, TabListInfo> TABS{
        {Root, {Text::NONE, {{RootLivingWare, Text::ROOM_ITEM_CATEGORY_LIVINGWARE},
                             {RootInteria, Text::ROOM_ITEM_CATEGORY_INTERIA},
                             {RootTheme, Text::ROOM_ITEM_CATEGORY_THEME}}}},
        {RootLivingWare, {Text::ROOM_ITEM_CATEGORY_LIVINGWARE, {{LivingWareDesk, Text::ROOM_ITEM_CATEGORY_DESK},
                                                                {LivingWareChair, Text::ROOM_ITEM_CATEGORY_CHAIR},
                                                                {LivingWareShelf, Text::ROOM_ITEM_CATEGORY_SHELF},
                                                                {LivingWareBed, Text::ROOM_ITEM_CATEGORY_BED},
                                                                {LivingWareEtc, Text::ROOM_ITEM_CATEGORY_ETC}}}},
        {RootInteria, {Text::ROOM_ITEM_CATEGORY_INTERIA, {{InteriaRug, Text::ROOM_ITEM__CATEGORY_RUG},
                                                          {InteriaArt, Text::ROOM_ITEM_CATEGORY_ART},
                                                          {InteriaPlant, Text::ROOM_ITEM_CATEGORY_PLANT},
                                                          {InteriaPartition, Text::ROOM_ITEM_CATEGORY_PARTITION},
                                                          {InteriaEtc, Text::ROOM_ITEM_CATEGORY_ETC}}}},
        {RootTheme, {Text::ROOM_ITEM_CATEGORY_THEME, {{ThemeFloor, Text::ROOM_ITEM_CATEGORY_THEME_FLOOR},
                                                      {ThemeWall, Text::ROOM_ITEM_CATEGORY_THEME_WALL},
                                                      {ThemeUpstair, Text::ROOM_ITEM_CATEGORY_THEME_UPSTAIR},
                                                      {ThemeBg, Text::ROOM_ITEM_CATEGORY_THEME_BG}}}},
    };
    // clang-format on
    return TABS[root];
}

// Tells whether a tab leads to a further row instead of a list. It has to name the same categories
// as the keys in TabsOf.
static bool checkIsRootTabCategory(eRoomItemCategory category)
{
    using enum eRoomItemCategory;
    return category == Root || category == RootLivingWare || category == RootInteria || category == RootTheme;
}

ParamDialogRoomWarehouseShop::ParamDialogRoomWarehouseShop(eRoomDialogType dialogType, bool isReOpenByAlreadyOpen)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ROOM_WAREHOUSE_SHOP), DialogType(dialogType),
      IsReOpenByAlreadyOpen(isReOpenByAlreadyOpen)
{
}

// Every type other than the shop gets the warehouse title.
static eTextId TitleOf(eRoomDialogType type)
{
    return type == eRoomDialogType::Shop ? eTextId::ROOM_SHOP : eTextId::ROOM_WAREHOUSE;
}

static void Open(eRoomDialogType type, bool isReOpenByAlreadyOpen)
{
    auto param = MakeShared<ParamDialogRoomWarehouseShop>(type, isReOpenByAlreadyOpen);
    // Only a first title: updateTitle replaces it if the dialog shows the tabs of a group.
    param->SetTitle(TitleOf(type));
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::ROOM_WAREHOUSE_SHOP, param);
}

void Dialogs::OpenRoomWarehouse(bool isReOpenByAlreadyOpen) { Open(eRoomDialogType::Warehouse, isReOpenByAlreadyOpen); }
void Dialogs::OpenRoomShop(bool isReOpenByAlreadyOpen) { Open(eRoomDialogType::Shop, isReOpenByAlreadyOpen); }

void PartsDialogRoomWarehouseShop::InitOnAwake()
{
    // Click handlers are held as lists, so this wraps a single method into a list of one.
    auto press = [this](auto button) { return List<Action<>>{Bind(this, button)}; };
    tabBackBtn->onClick = press(&PartsDialogRoomWarehouseShop::changeToRootComponent);
    receiptAddBtn->onClick = press(&PartsDialogRoomWarehouseShop::onClickWarehouseExpandBtn);
    // The button is disabled when the warehouse can't be extended further, and a press then says
    // so.
    receiptAddBtn->onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::DIALOG_ROOM_STOREHOUSE_EXTENSION_MAX); })};
    orderBtn->Button()->onClick = press(&PartsDialogRoomWarehouseShop::onClickAscDescChange);
    sortKeyChangeBtn->onClick = press(&PartsDialogRoomWarehouseShop::onClickOrderKeyChange);
    // All rows share one callback that receives just an index; currentRoot gives that index its
    // meaning.
    for (Ref<TabObject> tabs : tabObjArray)
        tabs->SetTabButtonCallback(Bind(this, &PartsDialogRoomWarehouseShop::onTabSelected));
    itemScrollController->CallbackUpdateDialogInfo = Bind(this, &PartsDialogRoomWarehouseShop::updateDialogInfo);
}

void PartsDialogRoomWarehouseShop::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    // Kept because StartShow, the title and each rebuild of the list read it later.
    dialogParam = param.As<ParamDialogRoomWarehouseShop>();
}

void PartsDialogRoomWarehouseShop::StartShow()
{
    // The tabs still stand as the player left them. Only the title, which the new parameter
    // doesn't know, and the list are renewed, and the scroll position is kept.
    if (dialogParam->IsReOpenByAlreadyOpen) {
        updateTitle();
        updateItemScroll(currentItemCategory, false);
        return;
    }
    bool isShop = dialogParam->DialogType == eRoomDialogType::Shop;
    // No scroll refresh is asked for here, since changeToRootComponent builds the list at the end.
    updateSortInfo(eSortOrder::Desc, eSortKey::BuyDay, false);
    recommendLabel->SetText(isShop ? eTextId::ROOM_PICKUP : eTextId::NEW);
    warehouseHeaderGroup->SetActive(!isShop);
    shopHeaderGroup->SetActive(isShop);
    changeToRootComponent();
}

// The root row has no tab selected, and the list gets the category None to go with it.
void PartsDialogRoomWarehouseShop::changeToRootComponent()
{
    updateCurrentTabObjComponent(eRoomItemCategory::Root);
    updateItemScroll(eRoomItemCategory::None, true);
}

void PartsDialogRoomWarehouseShop::updateCurrentTabObjComponent(eRoomItemCategory tabCategory)
{
    // The smallest row has three tabs, so the count minus 3 is the index in tabObjArray: 3 root
    // tabs give 0, 4 theme tabs give 1, and 5 tabs of living ware or interior give 2.
    constexpr int FEWEST = 3;
    // Must be set before updateTitle below, which looks up the title by it.
    currentRoot = tabCategory;
    const TabListInfo& info = TabsOf(tabCategory);
    bool isRoot = tabCategory == eRoomItemCategory::Root;
    for (int i = 0; i < tabObjArray.Count(); i++)
        tabObjArray[i]->SetActive(i == info.tabs.Count() - FEWEST);
    Ref<TabObject> tabs = tabObjArray[info.tabs.Count() - FEWEST];
    // At the root -1 leaves every tab unselected. In a group the first tab is marked, which
    // matches the category onTabSelected loads.
    tabs->SetSelectedTab(isRoot ? -1 : 0);
    for (int i = 0; i < info.tabs.Count(); i++)
        tabs->SetTabLabel(i, info.tabs[i].text);
    tabBackBtn->SetActive(!isRoot);
    recommendObj->SetActive(isRoot);
    updateTitle();
}

void PartsDialogRoomWarehouseShop::updateTitle()
{
    // Only the root row has no title of its own and takes that of the shop or warehouse.
    if (eTextId title = TabsOf(currentRoot).title; title != eTextId::NONE)
        dialogParam->SetTitle(title);
    else
        dialogParam->SetTitle(TitleOf(dialogParam->DialogType));
}

void PartsDialogRoomWarehouseShop::onTabSelected(int index)
{
    // Read before the row changes, as the index belongs to the row that was pressed.
    eRoomItemCategory category = TabsOf(currentRoot).tabs[index].category;
    // A root tab opens its group and at once shows the group's first category. Index 2 at the root
    // is RootTheme, so the four theme tabs appear and the list shows ThemeFloor.
    if (checkIsRootTabCategory(category)) {
        updateCurrentTabObjComponent(category);
        category = TabsOf(category).tabs[0].category;
    }
    updateItemScroll(category, true);
}

void PartsDialogRoomWarehouseShop::updateItemScroll(eRoomItemCategory category, bool isPosReset)
{
    // Remembered so that a reopening or an extension can load the same category again.
    currentItemCategory = category;
    itemScrollController->InitCreateScroll(dialogParam->DialogType, category, isPosReset);
}

static void ShowCount(CustomUILabel& label, int count, int most)
{
    std::string text = ConstText::Format(eTextId::PROGRESS_PARAM, count, most);
    // A full count already turns to the alert colour: 49 of 50 is grey, 50 of 50 is not.
    label.SetText(count < most ? ColorUtil::EnchantCode(eColor::GRAY, text)
                               : ColorUtil::EnchantCode(eColorGradation::Alert, text));
}

void PartsDialogRoomWarehouseShop::updateDialogInfo()
{
    auto all = RoomAllDataManager::Instance();
    roomCoinNumLabel->SetTextCurrency(UserData::Instance()->RoomCoin());
    ShowCount(*settingNumLabel, RoomCurrentDataManager::Instance()->CountAreaSetItemTotal(), all->SetRoomItemMax);
    ShowCount(*receiptNumLabel, all->CountWarehouseAllItemTotal(), all->StoreHouseItemMax());
    receiptAddBtn->SetEnabled(UserData::Instance()->CheckRoomWarehouseExpandEnable());
    // The empty notice depends on what the list holds at this moment, so this has to run after the
    // list has changed.
    emptyLabel->SetActive(itemScrollController->ItemParamCount() == 0);
}

// Keeps the order button, the key label and the list in step, so changes of sorting should go
// through here.
void PartsDialogRoomWarehouseShop::updateSortInfo(eSortOrder order, eSortKey key, bool initScroll)
{
    orderBtn->ChangeObject(order == eSortOrder::Asc ? UnitSort::eSortOrderType::ASC : UnitSort::eSortOrderType::DESC);
    sortKeyChangeBtnLabel->SetText(key == eSortKey::BuyDay ? eTextId::ROOM_BUY_ORDER : eTextId::ROOM_RELEASE_ORDER);
    itemScrollController->UpdateByWarehouseSort(order, key, initScroll);
}

void PartsDialogRoomWarehouseShop::onClickAscDescChange()
{
    // The current order is asked of the list controller; the dialog keeps no copy that could
    // differ.
    bool isFalling = itemScrollController->SortOrder() == eSortOrder::Desc;
    updateSortInfo(isFalling ? eSortOrder::Asc : eSortOrder::Desc, itemScrollController->SortKey(), true);
}

void PartsDialogRoomWarehouseShop::onClickOrderKeyChange()
{
    // Switches between the two keys, day of purchase and day of release, and leaves the direction
    // alone.
    bool isByDay = itemScrollController->SortKey() == eSortKey::BuyDay;
    updateSortInfo(itemScrollController->SortOrder(), isByDay ? eSortKey::ReleaseDay : eSortKey::BuyDay, true);
}

void PartsDialogRoomWarehouseShop::onClickWarehouseExpandBtn()
{
    // After an extension the same category is loaded again, with its scroll position reset.
    Dialogs::OpenRoomWarehouseExtension(Bind(this, [this] { updateItemScroll(currentItemCategory, true); }));
}
