// What a unit gives back that has risen in rank: the threads in its enhanced equipment.
#pragma once

#include "data/InventoryInfo.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class ItemIcon;

class ParamDialogReturnItem final : public ParamDialogCommonAbstract {
public:
    ParamDialogReturnItem(const List<InventoryInfo>& items, bool isAlert);

    // Const like the flag below: what the dialog shows is settled when the parameter is
    // constructed.
    const List<InventoryInfo> InventoryList;
    const bool IsAlert;   // some wait among the presents
};

// One row of the list. It can be filled again for another entry, because Init sets icon, name and
// number anew each time.
class PartsDialogReturnItemScrollPlate final : public CustomUIScrollContentObject {
public:
    void Init(const InventoryInfo& item);
    void Fields(FieldList& list) override;

private:
    Ref<ItemIcon> itemIcon;
    Ref<CustomUILabel> itemNameLabel, itemNumLabel;
};

class PartsDialogReturnItemScrollController final : public CustomUIScrollContentController {
public:
    void Init(const List<InventoryInfo>& items);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    // The data indices in callbackContentSetData count into this list, so its length has to match
    // the count given to Create.
    List<InventoryInfo> itemList;
};

class PartsDialogReturnItem final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    // The list sorts one step above the dialog itself: a depth of 10 gives it 11.
    void SetDepth(int depth) override { listController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<PartsDialogReturnItemScrollController> listController;
    Ref<SceneObject> alertObject;
};
