// Asks once whether the player wants something new, with an explanation.
#pragma once

#include "data/SystemSettingDefine.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsToggleSetting;

// Carries the texts to the dialog and the answer back: the opener fills the strings, and its
// callback reads SettingState after hiding.
class ParamDialogFirstEnableSetting final : public ParamDialogCommonAbstract {
public:
    ParamDialogFirstEnableSetting();

    std::string MainText;
    std::string SectionTitle, SectionText;
    std::string LeftToggleText, RightToggleText, ToggleAlertText;
    // Starts at OFF, so a player who leaves the toggle alone has declined.
    SystemSettingDefine::eTypeButtonState SettingState = SystemSettingDefine::eTypeButtonState::OFF;   // his answer
};

// Writes each choice into the param it was given and leaves the saving to the opener.
class PartsDialogFirstEnableSetting final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<PartsToggleSetting> toggleSameSetting;
    Ref<CustomUILabel> mainText, sectionTitle, sectionText, leftToggleText, rightToggleText, settingAlert;
};
