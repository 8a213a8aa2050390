// How many prizes the second button draws, and whether the box is seen to open. Closing it keeps the choice.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsToggleSetting;

class ParamDialogRizuzuzGachaSetting final : public ParamDialogCommonAbstract {
public:
    ParamDialogRizuzuzGachaSetting();
};

class PartsDialogRizuzuzGachaSetting final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    Ref<PartsToggleSetting> partsPullCountSetting, partsSkipSetting;
    List<Ref<CustomUILabel>> gachaPullCountLabels;
};
