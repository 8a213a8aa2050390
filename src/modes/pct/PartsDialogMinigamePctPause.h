// The round waits. Who gives up gets nothing for it.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;

class ParamDialogMinigamePctPause final : public ParamDialogCommonAbstract {
public:
    ParamDialogMinigamePctPause(int point, int itemId);

    const int Point;
    const int ItemId;   // that is used, or 0
};

class PartsDialogMinigamePctPause final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> pointLabel, itemLabel, detailLabel;
};

// By how much it multiplies the points, as texts show it: 1.2
std::string PctPointRateOf(int itemId);
