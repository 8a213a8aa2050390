// Before a unit gets another star: what that costs, and how strong it will be.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

// Declares the dialog that asks before a unit's rarity is raised, its parameter, and the scrolling
// comparison of values now and afterwards. The parameter carries just the unit id, and the dialog
// looks up the unit when it is initialised. ShowUnit passes the id on to the list controller,
// which keeps the rows and gives each to a plate through SetParam.
class CustomUILabel;
class PartsStarControl;
class UITexture;
class UnitIcon;
struct UnitData;

class PartsUnitRarityUpStatusPlate final : public CustomUIScrollContentObject {
public:
    void SetParam(eTextId textId, int64_t now, int64_t next);
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> statusItemLabel, statusNumLabel;
    Ref<SceneObject> nextValueParentObject;   // where it rises
    Ref<CustomUILabel> nextStatusNumLabel, addStatusNumLabel;
};

class PartsUnitRarityUpStatusPlateController final : public CustomUIScrollContentController {
public:
    // Works the rows out from the unit as it is at the call, so a unit that has changed since
    // needs another call.
    void InitParam(int unitId);

private:
    struct UnitStatusItem {
        eTextId TextId;
        int64_t NowValue, NextValue;
    };
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<UnitStatusItem> unitStatusList;
};

class ParamDialogRarityUpConfirm final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogRarityUpConfirm(int unitId);

    const int UnitId;
};

class PartsDialogRarityUpConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    // Puts the list one above the dialog's own depth.
    void SetDepth(int depth) override { statusScrollController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    void ShowUnit(const UnitData& unit);

    Ref<CustomUILabel> charaNameLabel, necessaryItemNumLabel, necessaryGoldLabel;
    Ref<CustomUILabel> beforePosessionItemNumLabel, beforePosessionGoldLabel;   // what he has
    Ref<CustomUILabel> nextPosessionItemNumLabel, nextPosessionGoldLabel;       // and what is left of it
    Ref<CustomUILabel> alertMessageLabel;
    Ref<SceneObject> unitIconNode, alertObject;
    Ref<PartsStarControl> beforeUnitRarityControl, nextUnitRarityControl;
    Ref<UITexture> charaImageTexture;
    Ref<PartsUnitRarityUpStatusPlateController> statusScrollController;
    // Not bound through FIELDS like the others: ShowUnit creates it under unitIconNode on first
    // use.
    Ref<UnitIcon> unitIcon;
};
