// One skill: what it is called, and what it does.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class UITexture;

class ParamDialogSkillDetail final : public ParamDialogCommonAbstract {
public:
    ParamDialogSkillDetail(int skillId, int skillLevel);

    const int SkillId, SkillLevel;
};

class PartsDialogSkillDetail final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> skillNameLabel, skillLevelLabel, skillInformationLabel;
    Ref<UITexture> skillIcon;
};
