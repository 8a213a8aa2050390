// A grid of items, of which one is always chosen. How the player sorts it is remembered for each list.
#pragma once

#include "outgame/item/ItemListSort.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class ItemListIcon;
class PartsItemListSortButton;
class PartsOrderButton;
enum class eResourceId : int;

class ItemListScrollContentObject final : public CustomUIScrollContentObject {
public:
    void UpdateItemButtonParam(const ItemListSort::SortItemParam& item, int selectIndex, Action<ItemListIcon&> onClick,
                               bool isAlbum);   // which hides how many there are
    Ref<ItemListIcon> ButtonItem() const { return buttonItem; }
    void Fields(FieldList& list) override;

private:
    Ref<ItemListIcon> buttonItem;
    Ref<CustomUILabel> haveNumLabel;
};

class PartsItemListScrollController final : public CustomUIScrollContentController {
public:
    using Items = List<ItemListSort::SortItemParam>;
    using Selection = Action<const ItemListSort::SortItemParam&>;

    void SetOrderAndSortButton(Ref<PartsOrderButton> order, Ref<PartsItemListSortButton> sort);

    // The first item is chosen at once, also after each sorting. Without items there is nothing to tell.
    void Init(const Items& items, Selection onSelect, ItemListSort::eTabIndex tab, bool isAlbum);
    void InitForRequest(const Items& items, Selection onSelect);   // equipment that the clan is asked for
    void Reload(const Items& items);                               // the same list has changed
    void Fields(FieldList& list) override;

    struct Sorting;

private:
    void Begin(const Items& items, Selection onSelect, const Sorting& sorting, eResourceId plate);
    void LoadAndInitSortState();
    void SaveSortState();
    void Sort();
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    void OnIconClicked(ItemListIcon& icon);
    void ShowCursorOn(Ref<SceneObject> icon);   // nothing: it is out of sight

    Ref<SceneObject> cursorObj;
    Ref<PartsOrderButton> orderButton;
    Ref<PartsItemListSortButton> sortButton;

    Items sortItemParamList, dispItemParamList;   // as they came, and as they are shown
    int selectObjectIndex = 0;
    Selection onClickItemIconCallback;
    const Sorting* sorting = nullptr;
    ItemListSort::eSortType sortState{};
    UnitSort::eSortOrderType sortOrderState{};
    eResourceId plate{};
    bool isAlbumMode = false;
};
