// The player's jewels: before something takes some of them, and those of each kind.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

// Declares two pairs of a param and its dialog, one for confirming a use of jewels and one for
// showing the balance. The param is filled when it is made and stays constant; the dialog reads it
// once in InitializeParam and keeps only its labels.
class CustomUILabel;

class ParamDialogJewelConsumeConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogJewelConsumeConfirm(const std::string& confirmText, const std::string& beforeJewel,
                                   const std::string& afterJewel);

    // Finished texts, with colour codes where wanted, so the dialog does no arithmetic.
    const std::string ConfirmText, BeforeJewel, AfterJewel;
};

class PartsDialogJewelConsumeConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> confirmTextLabel, beforeJewelLabel, afterJewelLabel;
};

class ParamDialogBulkShopJewel final : public ParamDialogCommonAbstract {
public:
    ParamDialogBulkShopJewel(int64_t totalJewel, int paidJewel, int freeJewel);

    const int64_t TotalJewel;
    const int PaidJewel, FreeJewel;
};

class PartsDialogBulkShopJewelOwn final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> allJewelNum, paidJewelNum, freeJewelNum;
};
