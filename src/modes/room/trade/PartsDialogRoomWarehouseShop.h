// The warehouse of the player's room, and the shop for furniture: a list under tabs. The first row of tabs leads to
// others.
#pragma once

#include "modes/room/trade/RoomWarehouseShopItemController.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsOrderButton;
class TabObject;

// Made anew for each opening, while the dialog's own members carry over what a reopening needs.
struct ParamDialogRoomWarehouseShop final : ParamDialogCommonAbstract {
    ParamDialogRoomWarehouseShop(eRoomDialogType dialogType, bool isReOpenByAlreadyOpen);

    const eRoomDialogType DialogType;
    const bool IsReOpenByAlreadyOpen;   // tabs and list stay as they were
};

// Holds the tabs and counters; loading and sorting of the items are left to the list controller.
class PartsDialogRoomWarehouseShop final : public PartsDialogAbstract {
public:
    using eSortOrder = RoomWarehouseShopItemController::eSortOrder;
    using eSortKey = RoomWarehouseShopItemController::eSortKey;

    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    // The list sorts one step above the dialog, so that it isn't drawn at the same depth.
    void SetDepth(int depth) override { itemScrollController->SetSortOrder(depth + 1); }
    void StartShow() override;
    void FinishHide() override { itemScrollController->OnDialogFinishHide(); }
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    void changeToRootComponent();
    // Takes only a root category, because its tabs are looked up by it.
    void updateCurrentTabObjComponent(eRoomItemCategory tabCategory);
    void updateTitle();
    void onTabSelected(int index);
    void updateItemScroll(eRoomItemCategory category, bool isPosReset);
    // Called by the list controller, not by the dialog's own methods.
    void updateDialogInfo();
    void updateSortInfo(eSortOrder order, eSortKey key, bool initScroll);
    void onClickAscDescChange();
    void onClickOrderKeyChange();
    void onClickWarehouseExpandBtn();

    // Visible only at the root, where no tab is selected.
    Ref<SceneObject> recommendObj;
    Ref<CustomUILabel> recommendLabel;
    Ref<CustomUIButton> tabBackBtn;
    List<Ref<TabObject>> tabObjArray;   // of three, four and five tabs
    // Exactly one of the two is active after a fresh start, depending on DialogType.
    Ref<SceneObject> warehouseHeaderGroup, shopHeaderGroup;
    Ref<CustomUIButton> sortKeyChangeBtn;
    Ref<CustomUILabel> sortKeyChangeBtnLabel;
    Ref<PartsOrderButton> orderBtn;
    Ref<CustomUILabel> roomCoinNumLabel;
    Ref<RoomWarehouseShopItemController> itemScrollController;
    Ref<CustomUILabel> emptyLabel, settingNumLabel, receiptNumLabel;
    Ref<CustomUIButton> receiptAddBtn;

    Shared<ParamDialogRoomWarehouseShop> dialogParam;
    // The first is the row of tabs on show, the second the category in the list, None at the root.
    // Both are read again when the dialog is reopened.
    eRoomItemCategory currentRoot = eRoomItemCategory::Root, currentItemCategory = eRoomItemCategory::None;
};
