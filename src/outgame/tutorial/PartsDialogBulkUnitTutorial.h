// Which of the ways to make characters stronger shall be explained.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIButton;
// The fixed underlying type lets onClickHowToPlay take the enum by value without its full
// definition.
enum class eTutorialId : int;

class ParamDialogBulkTutorial final : public ParamDialogCommonAbstract {
public:
    // Takes no arguments, as the resource is always the same.
    ParamDialogBulkTutorial();
};

class PartsDialogBulkUnitTutorial final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void onClickHowToPlay(eTutorialId tutorialId);

    Ref<CustomUIButton> unitButton, skilLUpButton, equipEnhanceButton, talentBloomingButton, uniqueEquipButton;
    // One for each button that can be shown locked; both are active only while their feature is
    // closed.
    Ref<SceneObject> skilLUpUnlockObject, equipEnhanceUnlockObject;   // locks
};
