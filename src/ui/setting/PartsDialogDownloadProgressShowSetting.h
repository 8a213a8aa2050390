// Asks, on the first visit to the gacha, whether a loading bar shall build up the tension before new characters come.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class PartsToggleSetting;

class ParamDialogDownloadProgressShowSetting final : public ParamDialogCommonAbstract {
public:
    ParamDialogDownloadProgressShowSetting();
};

class PartsDialogDownloadProgressShowSetting final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<PartsToggleSetting> loadProgressToggle;
};
