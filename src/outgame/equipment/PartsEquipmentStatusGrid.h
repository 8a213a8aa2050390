// What a piece of equipment gives to whoever wears it: a line for each value, with what a higher level would add. Equipment
// that belongs to one unit alone also tells which skill it makes better.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Dictionary.h"

class CustomUIButton;
class CustomUILabel;
enum class eParamType : int;

class PartsEquipmentStatusGrid final : public Component, private ManagerReferences {
public:
    // The skill belongs to that unit; 0: ordinary equipment.
    void SetEquipItemStatus(int equipmentId, int enhanceLevel, int nextEnhanceLevel = 0, int newUnitId = 0);
    static Dictionary<eParamType, int> GetEquipStatus(int equipmentId, int enhanceLevel);

    const Dictionary<eParamType, int>& ParamUpDic() const { return paramUpDic; }
    int EnhanceSkillId() const { return enhanceSkillId; }   // 0: none
    int EnhanceSkillLv() const { return enhanceSkillLv; }
    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void createSkillInformation();
    void OpenSkill();

    List<Ref<CustomUILabel>> names, values;   // a value goes with its name
    Ref<SceneObject> skillRow;                // may be missing, as the next two
    Ref<CustomUILabel> skillName;
    Ref<CustomUIButton> skillInfo;

    Dictionary<eParamType, int> paramUpDic;
    int unitId = 0, enhanceSkillId = 0, enhanceSkillLv = 1;
};
