// Asks once whether two forms of one character may travel in the same party. The system settings ask it again.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class PartsToggleSetting;

class ParamDialogSameCharaSetting final : public ParamDialogCommonAbstract {
public:
    ParamDialogSameCharaSetting();
};

class PartsDialogSameCharaSetting final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    Ref<PartsToggleSetting> toggleSameSetting;
};
