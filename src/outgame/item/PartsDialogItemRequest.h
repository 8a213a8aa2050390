// Which piece of equipment the player asks his clan for: all that he has had and that may be asked for, with what each
// gives.
#pragma once

#include "outgame/item/ItemListSort.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class ItemListIcon;
class UITexture;

class ParamDialogItemRequest final : public ParamDialogCommonAbstract {
public:
    ParamDialogItemRequest();

    int SelectedEquipmentId = 0;
};

class ItemRequestListScrollContentObject final : public CustomUIScrollContentObject {
public:
    void UpdateItemButtonParam(const ItemListSort::SortItemParam& item, Action<ItemListIcon&> onClick);
    Ref<ItemListIcon> ButtonItem() const { return buttonItem; }
    void Fields(FieldList& list) override;

private:
    Ref<ItemListIcon> buttonItem;
    Ref<CustomUILabel> possessionLabel;
};

class PartsItemRequestListScrollController final : public CustomUIScrollContentController {
public:
    // The first entry is chosen by itself. Another order begins without a choice, then chooses its own first.
    void Init(Action<ItemListIcon&> onIcon, Action<> onSortChange);
    void Fields(FieldList& list) override;

private:
    void Sort();
    List<ItemListSort::SortItemParam> addEquip() const;
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    void OnClickIcon(ItemListIcon& icon);
    void OnClickOrder();
    void OnClickSort();
    void ChangeSort();

    Ref<SceneObject> cursor;
    Ref<CustomUIButton> orderButton, sortButton;
    Ref<CustomUILabel> orderLabel, sortLabel;

    List<ItemListSort::SortItemParam> items;
    int selectedId = 0;
    Ref<ItemListIcon> selectedIcon;   // that shows it now
    Action<ItemListIcon&> iconCallback;
    Action<> sortChangeCallback;
};

class PartsDialogItemRequest final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    void OnIcon(ItemListIcon& icon);
    void ShowSelected(bool isSelected);
    void ShowItem(const ItemListIcon& icon);

    Ref<PartsItemRequestListScrollController> itemList;
    Ref<SceneObject> selectedItem, noSelectedItem;
    Ref<UITexture> itemTexture;
    Ref<CustomUILabel> requestNumLabel, itemNameLabel, possessionLabel, descriptionLabel;
    List<Ref<SceneObject>> effectRows;   // what it gives
    List<Ref<CustomUILabel>> effectTitles, effectValues;

    Shared<ParamDialogItemRequest> itemRequestParam;
};
