// The support menu: to the inquiry, the terms and the privacy policy, each of which leads back here.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIButton;

class ParamDialogBulkSupportSmall final : public ParamDialogCommonAbstract {
public:
    ParamDialogBulkSupportSmall();
};

class PartsDialogBulkSupportSmall final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract>) override {}
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    void onClickInquiry();
    void onClickAgreement();
    void onClickPrivacyPolicy();

    Ref<CustomUIButton> inquiryButton, rightsButton, policyButton;
};
