/*
 * Sorts a list of items, shows it in a scrolling grid and keeps one of them chosen. Init and
 * InitForRequest pick a Sorting, Begin loads the choice saved for it, and Sort orders the items,
 * reports the first one and builds the cells. The two buttons change the sort state, save it and
 * go through Sort again. SetOrderAndSortButton has to be called before the first Init, because
 * Sort writes to both buttons.
 */
#include "outgame/item/PartsItemListScrollController.h"

#include "core/text/TextId.h"
#include "outgame/item/ItemDialogs.h"
#include "outgame/item/ItemListIcon.h"
#include "outgame/item/PartsItemListSortButton.h"
#include "resource/ResourceId.h"
#include "ui/setting/StoredChoice.h"
#include "ui/unit/PartsOrderButton.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(ItemListScrollContentObject, buttonItem, haveNumLabel)
FIELDS_ON(CustomUIScrollContentController, PartsItemListScrollController, cursorObj)

using ItemListSort::eSortType, ItemListSort::eTabIndex;
using enum ItemListSort::eSortType;

// What can be chosen for a list, and where the choice is kept
struct PartsItemListScrollController::Sorting {
    eTabIndex tab;
    // These are the choices in the sort dialog. The first is also the fallback for
    // LoadAndInitSortState, so the list must not be empty.
    List<eSortType> offered;
    StoredChoice type, order;
};

// Gives the initialisers for type and order, in the order of the fields. KEPT_AS(ItemList) names
// SavedValues::ItemListSortType and its setter SetItemListSortType, then the same pair for
// SortOrder.
#define KEPT_AS(Name)                                                                                                  \
    PLACE<&SavedValues::Name##SortType, &SavedValues::Set##Name##SortType>,                                            \
        PLACE<&SavedValues::Name##SortOrder, &SavedValues::Set##Name##SortOrder>

// Init uses the tab's number as the index, so the rows have to follow the order of eTabIndex, here
// and in ALBUM.
static const PartsItemListScrollController::Sorting BOX[] = {
    {eTabIndex::ITEM, {POSSESSION, ITEM_TYPE}, KEPT_AS(ItemList)},
    {eTabIndex::EQUIP, {POSSESSION, ITEM_TYPE, RARITY}, KEPT_AS(EquipmentList)},
    {eTabIndex::MEMORY_PIECE, {POSSESSION, JAPANESE_SYLLABARY}, KEPT_AS(MaterialList)},
};
static const PartsItemListScrollController::Sorting ALBUM[] = {
    {eTabIndex::ITEM, {ITEM_TYPE}, KEPT_AS(ItemAlbum)},
    {eTabIndex::EQUIP, {ITEM_TYPE, RARITY}, KEPT_AS(EquipmentAlbum)},
    {eTabIndex::MEMORY_PIECE, {JAPANESE_SYLLABARY}, KEPT_AS(MaterialAlbum)},
};
// Offers the same as the equipment row of BOX but is stored under names of its own, so sorting one
// leaves the other as it was.
static const PartsItemListScrollController::Sorting REQUEST = {
    eTabIndex::EQUIP, {POSSESSION, ITEM_TYPE, RARITY}, KEPT_AS(ItemRequestList)};

void ItemListScrollContentObject::UpdateItemButtonParam(const ItemListSort::SortItemParam& item, int selectIndex,
                                                        Action<ItemListIcon&> onClick, bool isAlbum)
{
    buttonItem->SetUp(item.FilterType, item.ItemId, item.Possession, std::move(onClick), item.Entry, selectIndex);
    haveNumLabel->SetActive(!isAlbum);
    haveNumLabel->SetText(eTextId::MULTIPLICATION_NUM, item.Possession);
}

void PartsItemListScrollController::SetOrderAndSortButton(Ref<PartsOrderButton> order, Ref<PartsItemListSortButton> sort)
{
    orderButton = order;
    sortButton = sort;
    orderButton->Button()->onClick = {Bind(this, [this] {
        sortOrderState = UnitSort::Opposite(sortOrderState);
        SaveSortState();
        Sort();
    })};
    sortButton->Button()->onClick = {Bind(this, [this] {
        // The current type and the offered ones are read at the tap, so the dialog fits the list
        // that is shown by then.
        Dialogs::OpenItemRequestSort(Bind(this,
                                          [this](eSortType type) {
                                              sortState = type;
                                              SaveSortState();
                                              Sort();
                                          }),
                                     sortState, sorting->offered);
    })};
}

void PartsItemListScrollController::Init(const Items& items, Selection onSelect, eTabIndex tab, bool isAlbum)
{
    isAlbumMode = isAlbum;
    Begin(items, std::move(onSelect), (isAlbum ? ALBUM : BOX)[static_cast<int>(tab)],
          eResourceId::SCROLL_ITEM_PARTS_ITEM_LIST);
}

void PartsItemListScrollController::InitForRequest(const Items& items, Selection onSelect)
{
    Begin(items, std::move(onSelect), REQUEST, eResourceId::SCROLL_ITEM_PARTS_ITEM_REQUEST_PLATE);
}

void PartsItemListScrollController::Begin(const Items& items, Selection onSelect, const Sorting& newSorting,
                                          eResourceId newPlate)
{
    onClickItemIconCallback = std::move(onSelect);
    // Only the address is kept, so newSorting has to outlive the list. BOX, ALBUM and REQUEST do,
    // being static.
    sorting = &newSorting;
    plate = newPlate;
    LoadAndInitSortState();
    Reload(items);
}

void PartsItemListScrollController::Reload(const Items& items)
{
    // The way of sorting stays, but the choice goes back to the first item, because Sort resets
    // it.
    sortItemParamList = items;
    Sort();
}

void PartsItemListScrollController::LoadAndInitSortState()
{
    auto save = SaveDataManager::Instance();
    sortState = eSortType(sorting->type.Read(*save));
    sortOrderState = UnitSort::eSortOrderType(sorting->order.Read(*save));
    // A stored type that this list doesn't offer gives way to the first offered one: RARITY stored
    // for the item tab of the box becomes POSSESSION. The stored value itself stays until the next
    // SaveSortState.
    if (!sorting->offered.Contains(sortState))
        sortState = sorting->offered[0];
}

void PartsItemListScrollController::SaveSortState()
{
    auto save = SaveDataManager::Instance();
    sorting->type.Store(*save, static_cast<int>(sortState));
    sorting->order.Store(*save, static_cast<int>(sortOrderState));
    save->Save();
}

void PartsItemListScrollController::Sort()
{
    selectObjectIndex = 0;
    sortButton->ChangeObject(sortState);
    orderButton->ChangeObject(sortOrderState);
    // The cursor leaves its icon before the cells are built anew. It comes back when
    // callbackContentSetData fills the cell for index 0.
    ShowCursorOn(nullptr);
    dispItemParamList = ItemListSort::SortItemList(sortState, sortOrderState, sortItemParamList, sorting->tab);
    // Reports the choice without a tap. This happens before Create, so the receiver can't count on
    // the new cells yet.
    if (!dispItemParamList.IsEmpty())
        onClickItemIconCallback(dispItemParamList[0]);
    Create(plate, dispItemParamList.Count(), true);
}

void PartsItemListScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<ItemListScrollContentObject>(
        contents, dataIndex, dispItemParamList.Count(), [this](ItemListScrollContentObject& cell, int index) {
            cell.UpdateItemButtonParam(dispItemParamList[index], index,
                                       Bind(this, &PartsItemListScrollController::OnIconClicked), isAlbumMode);
            Ref<SceneObject> icon = cell.ButtonItem()->sceneObject;
            // Cells are reused while scrolling. If the cell that showed the chosen item 0 is
            // filled with item 12, the cursor still hangs on its icon and has to be hidden. When
            // item 0 is filled again, in whichever cell, the cursor appears there.
            if (index == selectObjectIndex)
                ShowCursorOn(icon);
            else if (cursorObj->Parent() == icon)
                ShowCursorOn(nullptr);   // the cell goes round, the choice doesn't
        });
}

void PartsItemListScrollController::OnIconClicked(ItemListIcon& icon)
{
    // The index counts into the sorted list, not into the list as it came.
    selectObjectIndex = icon.SelectIndex;
    ShowCursorOn(icon.sceneObject);
    onClickItemIconCallback(dispItemParamList[selectObjectIndex]);
}

void PartsItemListScrollController::ShowCursorOn(Ref<SceneObject> icon)
{
    // Without an icon the cursor is parked under the controller itself, so that no cell takes it
    // for its own when it is filled.
    cursorObj->SetParent(icon ? icon : sceneObject, false);
    cursorObj->SetActive(static_cast<bool>(icon));
}
