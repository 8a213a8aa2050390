// A unit's skills, and the gold that raises them. No skill rises above its unit.
#pragma once

#include "data/UnitData.h"
#include "outgame/unit/detail/UnitGrowthTab.h"
#include "player/UserData.h"

class CustomUIButton;
class PartsUnitSkillPlate;
struct SkillLevelUpDetail;

class UnitSkill final : public UnitGrowthTab {
public:
    void ShowUnit(int newUnitId) override;
    List<SkillLevelUpDetail> SkillInfoList() const;   // what is chosen
    Ref<CustomUIButton> GetTutorialSkillButton() const;

    void ForgetChosen() override;
    void Fields(FieldList& list) override;

private:
    bool HasChosen() const override { return steps.Count() > 0; }
    void AddRequest() override;

    UnitData AsChosen() const;
    void ShowPlates();
    void onClickSkillEnhance(int place, int cost, Ref<PartsUnitSkillPlate> plate);
    void EndLesson() const;

    List<Ref<PartsUnitSkillPlate>> plates;

    int unitId = 0;
    Dictionary<int, int> steps;   // by the skills' places
};
