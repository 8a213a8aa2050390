// One skill of a unit, and how many levels it is to rise at once: what that takes, and whether the gold is enough. What
// then happens is up to whoever shows it.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class CustomUIButton;
class CustomUILabel;
class UITexture;
enum class eTextId : int;
struct SkillLevelInfo;

class PartsUnitSkillUpDetail final : public Component, private ManagerReferences {
public:
    void SetSkill(int unitId, int place, const SkillLevelInfo& skill, Action<> onEnhance);
    void SetFreeSkill(int unitId, const SkillLevelInfo& skill);   // nothing can be chosen
    void SetUnlockSkill(int unitId, int place, int skillId);      // the unit hasn't learnt it yet

    int SkillId = 0, BaseSkillLevel = 0, AddSkillLevel = 0, UseGoldNum = 0;
    void Fields(FieldList& list) override;

private:
    enum class eEnhanceButtonState { AVAILABLE, GOLD_SHOTAGE, MAX_LEVEL, LOCKED };

    void Wake() override;
    bool ShowSkill(int newUnitId, int skillId, int level);   // false: nobody knows it
    void ShowRank(int place);
    void Choose(int levels);
    void updateParam();
    void SetAlert(eTextId text);
    eTextId ReasonNotTo() const;

    Ref<UITexture> skillIcon;
    Ref<CustomUILabel> skillName, level, rankPlate, skillInformation;
    Ref<SceneObject> disalbeObject, skillUpObject;   // a shade over it all; what can be chosen
    Ref<CustomUIButton> resetButton, minusButton, plusButton, maxButton, enhanceButton;
    Ref<CustomUILabel> levelupNum, useGold, currentGold, alertLabel;

    int unitId = 0;
    eEnhanceButtonState enhanceButtonState = eEnhanceButtonState::AVAILABLE;
    Action<> enhanceCallback;
};
