// Whom a player lends to others: one place behind each tab, with the unit's skills. The third place opens with the clans.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/List.h"

class CustomUIButton;
class CustomUILabel;
class TabObject;
class UISprite;
class UITexture;
struct SkillLevelInfo;
struct UnitData;

class PlayerProfileSupportUnitSkillData final : public Component {
public:
    void SetSkillData(int skillId, bool isUnlocked, int skillLevel, const UnitData& unit);
    void Fields(FieldList& list) override;

private:
    Ref<UITexture> skillIcon;
    Ref<CustomUILabel> skillName, skillLevel;
    Ref<CustomUIButton> skillInfoButton;
    Ref<UISprite> maskTexture;   // over a skill that the unit hasn't learnt yet
};

class PartsPlayerProfileSupportUnitPlate final : public Component {
public:
    void SetData(int unitId);   // the player's own
    void Fields(FieldList& list) override;

private:
    using Skills = List<Ref<PlayerProfileSupportUnitSkillData>>;
    static void ShowSkills(const Skills& places, const List<SkillLevelInfo>& learnt, const List<int>& all,
                           const UnitData& unit);

    Ref<UITexture> unitIconTexture;
    Ref<CustomUILabel> unitNameLabel, unitLevelLabel, unitRankLabel, unitPowerLabel;
    Skills unionBurst, mainSkill, exSkill1;
};

class PartsPlayerProfileSupportUnit final : public Component, private ManagerReferences {
public:
    NAMED_ENUM_IN_CLASS(eTabIndex, SUPPORT_1, SUPPORT_2, SUPPORT_3, MAX)

    void Initialize(const List<int>& unitIds, int playerLevel);   // 0 for an empty place
    void Fields(FieldList& list) override;

private:
    void ShowPlace(int index);

    Ref<TabObject> supportUnitChangeButtons;
    Ref<PartsPlayerProfileSupportUnitPlate> supportUnitPlate;
    Ref<SceneObject> alertObject;   // of an empty place
    List<int> supportUnitList;
};
