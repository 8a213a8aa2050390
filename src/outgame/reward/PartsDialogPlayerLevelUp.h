// The player has reached another level: what it was, and how much stamina he can have now.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class TeamLevelUpAnimation;

// Carries only the levels; the stamina limits are looked up from them when the dialog is filled.
class ParamDialogPlayerLevelUp final : public ParamDialogCommonAbstract {
public:
    ParamDialogPlayerLevelUp(int before, int after);

    int BeforeLevel, AfterLevel;
};

class PartsDialogPlayerLevelUp final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void StartShow() override;
    void FinishShow() override;
    void StartHide() override;
    void OnBackKey() override;

    void Fields(FieldList& list) override;

private:
    // Creates levelUpAnimation under effectRoot, which must therefore be linked by then.
    void InitOnAwake() override;

    Ref<CustomUILabel> beforeLevelLabel, afterLevelLabel, beforeStaminaMaxLabel, afterStaminaMaxLabel;
    Ref<SceneObject> effectRoot;

    // Not in the field list, unlike the members above: it is instantiated from a resource, and
    // SetDepth and the show and hide steps rely on it.
    Ref<TeamLevelUpAnimation> levelUpAnimation;
};
