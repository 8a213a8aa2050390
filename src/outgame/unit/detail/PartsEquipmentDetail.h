// The chosen piece of equipment: what it gives, what it asks for, and two buttons. One leads to where it is made or found,
// the other does what can be done with it now.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class CustomUIButton;
class CustomUILabel;
class ItemIcon;
class PartsEquipmentStatusGrid;
struct EquipSlot;

class PartsEquipmentDetail final : public Component, private ManagerReferences {
public:
    void SetCallbackAction(Action<> onGetItem, Action<> onEquipment, Action<> onCraftEquipment, Action<> onEnhance);
    void SetItemId(const EquipSlot& slot);

    Ref<CustomUIButton> equipmentContentsButton;
    void Fields(FieldList& list) override;

private:
    enum class UnitEquipmentInfo;
    void Wake() override;
    void setInfoStatusAndUI(const EquipSlot& slot);
    void ShowWhetherItCanBeEnhanced(const EquipSlot& slot);
    void setAlert(const std::string& text, bool isWarning);
    void onClickEquipmentContents();
    void onClickDisableEquipmentContents();

    Ref<ItemIcon> selectEquipmentIcon;
    Ref<CustomUILabel> selectItemName, alertLabel, equipmentContentsLabel;
    Ref<PartsEquipmentStatusGrid> statusGrid;
    Ref<CustomUIButton> getItemButton;
    Ref<SceneObject> lockEnhanceObject;

    UnitEquipmentInfo infoStatus{};
    Action<> requestEquipment, requestCraftEquipment, openEnchant;
};
