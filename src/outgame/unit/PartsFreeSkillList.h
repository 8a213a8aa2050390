// Chooses a skill for one of a unit's free places, from those of its character's other forms. The one that is there already
// can be taken out.
#pragma once

#include "data/UnitData.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class UITexture;

// Whose skill it is, and which of his
struct FreeSkill {
    int SkillId = 0;
    int OwnerUnitId = 0;
    eSkillLocationCategory SkillCategory{};
};

// Each skill once, and none that another free place has
List<FreeSkill> FreeSkillsFor(int unitId, eSkillLocationCategory place);

class ParamDialogBulkFreeSkillSelectBig final : public ParamDialogCommonAbstract {
public:
    ParamDialogBulkFreeSkillSelectBig(int unitId, eSkillLocationCategory place,
                                      Action<int, int, eSkillLocationCategory> onSelected);

    const int UnitId;
    const eSkillLocationCategory Category;
    const Action<int, int, eSkillLocationCategory> FreeSkillSelectedCallback;
};

class PartsFreeSkillList final : public CustomUIScrollContentObject {
public:
    void Initialize(const FreeSkill& skill, bool isRemove, Action<> onSettingButton);
    void Fields(FieldList& list) override;

private:
    Ref<UITexture> skillIcon;
    Ref<CustomUILabel> skillName;
    Ref<CustomUIButton> settingButton;
    Ref<SceneObject> settingObject, removeObject, setinLabelObject;   // what the button does, and that it is there
};

class PartsFreeSkillListController final : public CustomUIScrollContentController {
public:
    void Init(const Shared<ParamDialogBulkFreeSkillSelectBig>& newParam, Action<> closeCallback);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    void Choose(const FreeSkill& skill, bool isRemove);

    Shared<ParamDialogBulkFreeSkillSelectBig> param;
    List<FreeSkill> skillSelectedList;
    Action<> onCloseAction;
};

class PartsDialogBulkFreeSkillSelectBig final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override { freeSkillController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<PartsFreeSkillListController> freeSkillController;
};
