// Furniture for the room, which was won in dungeons or in the tower: one piece, or a list.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class ItemIcon;

class ParamDungeonClearReward final : public ParamDialogCommonAbstract {
public:
    ParamDungeonClearReward(const List<int>& itemList, eTextId displayText);

    // Can't change after construction, so the number that chose the dialog's size is still the
    // same when InitializeParam chooses the layout.
    const List<int> ItemList;   // of the room's items
    const eTextId DisplayText;
};

class PartsDungeonClearRewardPlate final : public CustomUIScrollContentObject {
public:
    void SetData(int roomItemId);
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> iconParent;
    Ref<CustomUILabel> itemName, itemNum, itemEffect;
    // Not among the bound fields: it is empty until the first SetData creates it under iconParent.
    Ref<ItemIcon> itemIcon;
};

class PartsDungeonClearRewardPlateController final : public CustomUIScrollContentController {
public:
    void Init(const List<int>& items);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<int> itemList;
};

class PartsDungeonClearReward final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    // The list lies one above its dialog, 101 for 100. This runs for a single piece too, so the
    // controller has to be bound in both layouts.
    void SetDepth(int depth) override { multiPlateControler->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> singleObject, multiObject;
    Ref<CustomUILabel> singleLabel, multiLabel;
    // The same class as the rows of the list, but filled directly, without a controller.
    Ref<PartsDungeonClearRewardPlate> singlePlate;
    Ref<PartsDungeonClearRewardPlateController> multiPlateControler;
};
