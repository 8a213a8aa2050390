// Raises one of a unit's main skills by several levels at once: how many, and the gold that it takes.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIButton;
class CustomUILabel;

class ParamDialogBulkSkillReinforce final : public ParamDialogCommonAbstract {
public:
    ParamDialogBulkSkillReinforce(int unitId, int skillId);

    const int UnitID, SkillId;
};

class PartsDialogBulkSkillReinforce final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

protected:
    void InitOnAwake() override;

private:
    static constexpr int LEVEL_MAX = 99;

    void SetAddSkillLevel(int levels);
    void updateParam();

    Ref<CustomUILabel> skillName, currentSkillLevel, reinforceSkillLevel, currentMana, afterMana, addLabel;
    Ref<CustomUIButton> resetButton, minusButton, plusButton, maxButton;

    int skillId = 0;
    int baseSkillLevel = -1;   // -1: the unit hasn't got that skill
    int addSkillLevel = 1;
};
