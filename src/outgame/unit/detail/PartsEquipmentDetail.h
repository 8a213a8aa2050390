// The chosen piece of equipment: what it gives, what it asks for, and two buttons. One leads to where it is made or found,
// or raises the rank of what belongs to one unit alone; the other does what can be done with the piece now.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/UnitData.h"
#include "engine/base/Callback.h"

class CustomUIButton;
class CustomUILabel;
class ItemIcon;
class PartsEquipmentStatusGrid;

class PartsEquipmentDetail final : public Component, private ManagerReferences {
public:
    struct Actions {
        Action<> getItem, requestEquipment, requestCraftEquipment, enhance;
        Action<> overLimit = nullptr;   // only for unique equipment, as the rank
    };
    void SetCallbackAction(Actions newActions) { actions = std::move(newActions); }
    void SetItemId(int newUnitId, int newSlotIndex, bool isUnique);

    Ref<CustomUIButton> equipmentContentsButton;
    Ref<PartsEquipmentStatusGrid> statusGrid;
    void Fields(FieldList& list) override;

private:
    enum class UnitEquipmentInfo;
    struct Finding {
        UnitEquipmentInfo info;
        std::string alert = "";
        bool isWarning = false;
    };

    void Wake() override;
    void ShowIcon();
    Finding Judge() const;
    Finding JudgeWorn() const;
    Finding JudgeUniqueWorn() const;
    std::string FromLevel() const;
    std::string FromRank() const;
    void setInfoStatusAndUI();
    void updateLeftButton();
    void setAlert(const std::string& text, bool isWarning);
    void onClickEquipmentContents();
    std::string NoticeOf(UnitEquipmentInfo info) const;   // why the button does nothing
    void onClickGetItem();
    void onDisableGetItem();

    Ref<ItemIcon> selectEquipmentIcon;
    Ref<CustomUILabel> selectItemName, alertLabel, equipmentContentsLabel, getItemLabel, unknownInfoLabel;
    Ref<CustomUIButton> getItemButton;
    Ref<SceneObject> lockEnhanceObject, noticeIcon, overLimitNoticeIcon;

    int unitId = 0, slotIndex = 0;
    bool IsUnique = false;
    EquipSlot slot;
    UnitEquipmentInfo infoStatus{};
    Actions actions;
};
