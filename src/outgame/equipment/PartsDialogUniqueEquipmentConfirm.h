// Before a unit puts on the equipment that belongs to it alone: what it costs, and what changes.
#pragma once

#include "player/InventoryController.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class ItemIcon;
class UIScrollView;
class UITable;
class UnitIcon;
struct UnitData;

class ParamDialogUniqueEquipmentConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogUniqueEquipmentConfirm();

    int EquipId = 0;
    Shared<UnitData> Default;                    // as it is now
    Dictionary<int, InventoryData> UseItemDic;   // what making it uses up, by id; the gold stands under 12
    int SkillId = 0;                             // as the equipment makes it; its id without is smaller by 10
    int SkillEnhanceLv = 0;
};

class PartsDialogUniqueEquipmentConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    void ShowIcons(const UnitData& unit);
    void ShowCosts();
    void ShowStatus(UnitData& unit);
    List<EquipSlot> EquipmentWhenWorn() const;
    void ShowSkill(int skillId, const List<EquipSlot>& worn, CustomUILabel& name, CustomUILabel& information);

    Ref<SceneObject> beforeIconParent, afterIconParent;
    Ref<UIScrollView> scrollView;
    Ref<UITable> statusTable;
    Ref<SceneObject> useGoldObject, useEquipObject;
    Ref<CustomUILabel> useGoldNum, possessionNum;
    List<Ref<ItemIcon>> useEquipArray;
    List<Ref<SceneObject>> equipStatus;   // rows: power first, then what the equipment raises
    List<Ref<CustomUILabel>> statusNames, statusBefores, statusAfters;
    Ref<CustomUILabel> beforeSkillName, beforeSkillInformation, afterSkillName, afterSkillInformation;

    Ref<UnitIcon> beforeIcon, afterIcon;
    Shared<ParamDialogUniqueEquipmentConfirm> param;
};
