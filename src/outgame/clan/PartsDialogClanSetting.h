// Whether clans may invite the player.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class UIToggle;

class ParamDialogClanSetting final : public ParamDialogCommonAbstract {
public:
    ParamDialogClanSetting();

    int IsAcceptFlag;   // as he has it, and then as he chooses. 0: they may
};

class PartsDialogClanSetting final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;

    Ref<UIToggle> leftButton, rightButton;   // they may, and they may not

    Shared<ParamDialogClanSetting> dialogParam;
};
