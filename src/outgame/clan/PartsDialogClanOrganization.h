// What a clan says of itself: when it is founded, and when its leader changes that.
#pragma once

#include "outgame/clan/ClanDialogs.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIInput;
class CustomUILabel;

class ParamDialogClanOrganization final : public ParamDialogCommonAbstract {
public:
    using ParamDialogCommonAbstract::ParamDialogCommonAbstract;

    // The working copy: the dialog writes each change into it, and the OK callback passes it on.
    ClanInformation Clan;
};

class PartsDialogClanOrganization final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    // Copies both texts at once, whichever of the fields has changed.
    void onChangeInput();

    Ref<CustomUIInput> clanNameInput, clanDescriptionInput;
    Ref<CustomUIButton> pulldownCondition, pulldownActivityGuideline;
    Ref<CustomUILabel> conditionLabel, activityGuidelineLabel;

    // Null while InitializeParam fills the fields, which keeps onChangeInput from writing
    // half-filled values back.
    Shared<ParamDialogClanOrganization> dialogParam;
};
