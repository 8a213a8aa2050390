// Writes a mail to the support: the player chooses what it is about and what it may say of him and his device.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIButton;
class PartsToggleSetting;

enum class eInquiryCategory : int { FEEDBACK, TECHNICAL_ISSUES, PAYMENT_ISSUES };

class ParamDialogInquiry final : public ParamDialogCommonAbstract {
public:
    ParamDialogInquiry();

    std::string CreateBody() const;
    std::string MailLink(const std::string& address) const;

    eInquiryCategory SelectedInquiryCategory = eInquiryCategory::FEEDBACK;
    bool IsUserIdUsed = true, IsApplicationVersionUsed = true, IsOsVersionUsed = true, IsModelNameUsed = true;
};

class PartsDialogInquiry final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    void Toggle(int which);
    void ShowChecks();

    // The player's id, the program's version, the system's, and the device's name
    List<Ref<CustomUIButton>> buttons;
    List<Ref<SceneObject>> checks;
    bool isUsed[4] = {true, true, true, true};   // also at the next opening
    Ref<PartsToggleSetting> inquiryCategory;
    Shared<ParamDialogInquiry> inquiryParam;
};
