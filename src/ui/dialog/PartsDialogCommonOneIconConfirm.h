// Asks about one unit or item: what it is, a value of it, and what to beware of.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class UISprite;
class UnitIcon;

class ParamDialogCommonOneIconConfirm final : public ParamDialogCommonAbstract {
public:
    enum class eIconType { UNIT, ITEM };

    ParamDialogCommonOneIconConfirm();

    std::string ItemTitleDiscribe;   // over the name
    std::string ItemName;
    int Id = 0;                      // of the unit or item
    std::string ItemTitle;           // of the value
    int ItemNum = 0;                 // such as a unit's power
    std::string AlertText;
    eIconType IconType = eIconType::UNIT;
};

class PartsDialogCommonOneIconConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void loadUnitIcon(int unitId);

    Ref<CustomUILabel> itemTitleDiscribe, itemName, itemTitle, itemNum, alertText;
    Ref<UISprite> cautionExclamation;
    Ref<SceneObject> iconNode;
    Ref<UnitIcon> unitIcon;   // made when the first unit is shown
};
