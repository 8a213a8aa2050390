// A unit's skills, each with what it does, under the name of their kind.
#pragma once

#include "data/UnitData.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class UISprite;
class UITexture;

class PartsUnitProfileSkillPlate final : public CustomUIScrollContentObject {
public:
    void SetSkillData(eSkillLocationCategory category, const SkillLevelInfo* skill);   // without one: the kind's name
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> skillInfoObject, skillTypeObject;
    Ref<UITexture> skillIcon;
    Ref<UISprite> skillTypeSprite;
    Ref<CustomUILabel> skillNameLabel, skillLevelLabel, skillInformationLabel, skillTypeLabel;
};

class PartsUnitProfileSkillController final : public CustomUIScrollContentController {
public:
    void SetSkillData(const UnitData& unit);

private:
    struct SkillPlateInfo {
        eSkillLocationCategory Category;
        SkillLevelInfo Info;   // id 0: the name of the kind
    };

    void AddGroup(eSkillLocationCategory category, const List<SkillLevelInfo>& skills);
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<SkillPlateInfo> unitSettingSkillList;
};
