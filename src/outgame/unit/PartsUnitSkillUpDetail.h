// One skill of a unit, and how many levels it is to rise at once. Whoever shows this is told once the player has decided.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/UnitData.h"
#include "engine/base/Callback.h"

class CustomUIButton;
class CustomUILabel;
class PartsDialogPlateObjectTransaction;
class UITexture;

class PartsUnitSkillUpDetail final : public Component, private ManagerReferences {
public:
    void SetSkill(int unitId, const SkillLevelInfo& skill, Action<> onEnhance);
    void SetFreeSkill(const SkillLevelInfo& skill);   // which rises with its owner
    void SetUnlockSkill(int skillId, int place);      // which the unit hasn't learnt

    int SkillId() const { return shown.SkillId; }
    int BaseSkillLevel() const { return shown.SkillLevel; }
    int AddSkillLevel() const { return addSkillLevel; }
    int UseGoldNum() const { return useGoldNum; }
    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void Show(const SkillLevelInfo& skill, bool canRise);
    int ShowPrice(int levels);
    std::string ReasonNotTo() const;   // empty: it can rise so far

    Ref<UITexture> skillIcon;
    Ref<CustomUILabel> skillName, rankPlate, level, skillInformation, useGold, currentGold, alertLabel;
    Ref<SceneObject> skillUpObject;
    Ref<PartsDialogPlateObjectTransaction> levelupNum;
    Ref<CustomUIButton> enhanceButton;

    SkillLevelInfo shown;
    int releaseRank = 0, unitLevel = 0, addSkillLevel = 0, useGoldNum = 0;
    Action<> enhanceCallback;
};
