// The trader isn't there: how often they have met today, and whether they may again.
#pragma once

#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;

class PartsDialogLimitedShopClosed final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> labelCount, infolabel;
};
