// A unit's skills, and the gold that raises them. No skill rises above its unit.
#pragma once

#include "data/UnitData.h"
#include "outgame/unit/detail/UnitGrowthTab.h"
#include "player/UserData.h"

class CustomUIButton;
class PartsSkillupAnim;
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
    List<std::string> GainsOfNextLevel(int place) const;
    void onClickSkillEnhance(int place, int cost, Ref<PartsUnitSkillPlate> plate);
    void EndLesson() const;

    List<Ref<PartsUnitSkillPlate>> plates;
    Ref<PartsSkillupAnim> skillupAnime;

    int unitId = 0;
    int atk = 0, magicAtk = 0;    // of the unit
    Dictionary<int, int> steps;   // by the skills' places
};
