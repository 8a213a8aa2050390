// One skill: what it is called, and what it does at its level.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

// Declares the skill dialog and its parameter, which carries the attack values along so that the
// dialog needs no unit.
class CustomUILabel;
class UITexture;

class ParamDialogSkillDetail final : public ParamDialogCommonAbstract {
public:
    ParamDialogSkillDetail(int skillId, int skillLevel, int atk, int magicAtk);

    // Const, so they stay as they were when the dialog was opened.
    const int SkillId, SkillLevel, Atk, MagicAtk;
};

class PartsDialogSkillDetail final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> skillNameLabel, skillLevelLabel, skillInformationLabel, skillEffectLabel;
    Ref<UITexture> skillIcon;
};
