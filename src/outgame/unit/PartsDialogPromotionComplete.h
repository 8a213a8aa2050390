// A unit has got another star: how many it has now, and how strong that makes it.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

// Declares the dialog that shows a unit after its promotion, together with its parameter and a
// scrolling list of values. The parameter carries just the unit id, while the list controller is
// given the unit itself in Init. It keeps its rows in dispItemList and hands them to the plates by
// index.
class CustomUILabel;
class StarIconCtrl;
class UnitIcon;
struct UnitData;

class PartsPromotionCompletePlate final : public CustomUIScrollContentObject {
public:
    struct Param {
        eTextId ItemName;
        int64_t Value;
        bool HasGrown;
    };
    using Item = List<Param>;   // one or two, side by side

    void SetData(const Item& item);
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> leftObject, rightObject;
    Ref<CustomUILabel> leftItemLabel, leftValueLabel, rightItemLabel, rightValueLabel;
};

class PartsPromotionCompleteListController final : public CustomUIScrollContentController {
public:
    void Init(const UnitData& unit);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    // One element is one row of the list, and holds one or two values for the left and right half
    // of a plate.
    List<PartsPromotionCompletePlate::Item> dispItemList;
};

class ParamDialogPromotionComplete final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogPromotionComplete(int unitId);

    const int UnitId;
};

class PartsDialogPromotionComplete final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    // The list sorts one above the dialog, so a depth of 10 gives it 11.
    void SetDepth(int depth) override { itemListController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> unitNameLabel;
    Ref<SceneObject> unitIconPos;
    Ref<StarIconCtrl> unitStar;
    Ref<PartsPromotionCompleteListController> itemListController;
    Ref<UnitIcon> unitIcon;
};
