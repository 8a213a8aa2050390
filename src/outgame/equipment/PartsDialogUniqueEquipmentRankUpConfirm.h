// The next rank of equipment that belongs to one unit alone: what it takes, and to which level it can be enhanced then.
// The dialog stays open from rank to rank.
#pragma once

#include "rules/UnitCraft.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class ItemIcon;
class UITexture;
struct EquipSlot;
namespace Master {
struct UniqueEquipmentRankup;
}

class ParamUniqueEquipmentLvLimitUpConfirm final : public ParamDialogCommonAbstract {
public:
    ParamUniqueEquipmentLvLimitUpConfirm(int unitId, int slotIndex, Action<> onDispUpdate);

    const int UnitId, SlotIndex;
    const Action<> OnDispUpdate;   // after each rank
};

class PartsItemIconUniqueEquipment final : public CustomUIScrollContentObject {
public:
    void Init(int id, int useNum, Action<int, int> onClick);   // told the item, and how many are needed
    void Fields(FieldList& list) override;

private:
    Ref<ItemIcon> itemIcon;
};

class PartsUniqueEquipmentLvLimitUpIconListController final : public CustomUIScrollContentController {
public:
    // None at the last rank
    void Init(Ref<const Master::UniqueEquipmentRankup> newRankUpData, Action<int, int> onClick);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    Ref<const Master::UniqueEquipmentRankup> rankUpData;
    Action<int, int> onClickItemIcon;
};

class PartsDialogUniqueEquipmentRankUpConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    const EquipSlot& Slot() const;
    void updateInfo();
    void FindMissingItem();
    int NeededGold() const;   // with what it takes to make missing parts
    void UpdateAlert(int64_t gold);
    void onClickItemIcon(int id, int necessary);   // tells where it is found
    void onClickRankUp();
    void onClickRankupDisable();
    void execRankup();
    Routine PlayRankupEffect();

    Ref<PartsUniqueEquipmentLvLimitUpIconListController> scrollController;
    Ref<CustomUILabel> infoLabel, itemName, itemLevelLabel, useMoneyLabel, haveMoneyLabel, alertLabel;
    Ref<UITexture> itemTexture;
    Ref<SceneObject> alertObject, effectObject;

    Shared<ParamUniqueEquipmentLvLimitUpConfirm> dialogParam;
    int equipItemId = 0;
    Ref<const Master::UniqueEquipmentRankup> nowRankupData;
    std::optional<UnitUtility::UniqueRankupMaterials> craftItemList;   // nothing when they can't be had
    int enoughItemId = 0, enoughItemCount = 0;                         // the first one that must be made, and how many
    eTextId disableNoticeText;
};
