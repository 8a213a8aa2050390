// Small contents that tell of jewels: before they are spent, and how many there are.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;

class ParamDialogJewelConsumeConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogJewelConsumeConfirm(std::string confirmText, std::string beforeJewel, std::string afterJewel);

    // Shown exactly as passed in, so any number in them has to be formatted by whoever opens the
    // dialog.
    const std::string ConfirmText, BeforeJewel, AfterJewel;
};

class PartsDialogJewelConsumeConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> confirmTextLabel, beforeJewelLabel, afterJewelLabel;
};

class ParamDialogBulkShopJewel final : public ParamDialogCommonAbstract {
public:
    ParamDialogBulkShopJewel(int paidJewel, int freeJewel);

    // TotalJewel is the sum of the other two and is not passed in. It is initialised first,
    // following this order, so the constructor has to add up its arguments and not the members,
    // which are not set yet.
    const int TotalJewel, PaidJewel, FreeJewel;
};

class PartsDialogBulkShopJewelOwn final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> allJewelNum, paidJewelNum, freeJewelNum;
};
