// The item box, where things can be sold, and the item album, which has all that there is: what the player never had is a
// riddle. One screen for both.
#pragma once

#include "outgame/item/ItemDetailInfo.h"
#include "outgame/item/ItemListSort.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class PartsItemDetail;
class PartsItemListScrollController;
class PartsItemListSortButton;
class PartsOrderButton;
class TabObject;
class UIGrid;

class ViewSharedItemList final : public ViewBase {
public:
    void StartView() override;
    void FinishView() override { callbackFinishView(); }
    void Fields(FieldList& list) override;

private:
    void createScrollAndStart();
    void setTab(int tab);
    void onClickItemIcon(const ItemListSort::SortItemParam& item);
    void SetButtons(bool isRequestShown, bool isSellShown);
    void onClickSell();
    void onFinishSell(int64_t beforeSellCurrencyNum);

    Ref<TabObject> tabButtons;
    Ref<PartsOrderButton> orderButton;
    Ref<PartsItemListSortButton> sortButton;
    Ref<SceneObject> nonItemDispObject;   // in place of an empty list
    Ref<PartsItemListScrollController> itemListController;
    Ref<PartsItemDetail> itemDetail;
    Ref<UIGrid> buttons;
    Ref<CustomUIButton> sellButton, requestButton;

    bool isAlbumView = false;
    int64_t nowUnixTime = 0;   // when the screen began
    ItemListSort::eTabIndex selectTab{};
    ItemDetailInfo selectItemInfo;
};
