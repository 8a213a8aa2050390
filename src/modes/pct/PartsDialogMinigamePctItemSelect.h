// With what somebody bakes: the first whisk is always there, others bring more points and are used up.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class UITexture;

class ParamDialogMinigamePctItemSelect final : public ParamDialogCommonAbstract {
public:
    ParamDialogMinigamePctItemSelect();
};

class PartsDialogMinigamePctItemSelect final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    void ShowRow(int row);
    void SelectRow(int row);

    // One each for a row
    List<Ref<CustomUIButton>> itemButtons;
    List<Ref<SceneObject>> itemSelectedObjs;
    List<Ref<UITexture>> itemTextures;
    List<Ref<CustomUILabel>> itemNameLabels, itemNumLabels, itemDetailLabels;
    List<int> itemIds;   // 0 where there is none
};
