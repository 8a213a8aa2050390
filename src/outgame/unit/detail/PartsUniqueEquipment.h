// What is made for one unit alone. Here it is made and put on, and rises in rank.
#pragma once

#include "outgame/unit/detail/UnitDetailPart.h"

class Animator;
class CustomUILabel;
class EquipIcon;
class ParticleSystem;
class PartsEquipmentDetail;

class PartsUniqueEquipment final : public UnitDetailPart {
public:
    // They are told that something has changed, and that the unit wears it now.
    void Initialize(Action<> changed, Action<> worn);
    void ShowUnit(int newUnitId) override;
    void OpenCraft();       // if the unit still lacks it
    void OpenLvLimitUp();   // once it wears it, as the next
    void OpenEnchant();
    void Fields(FieldList& list) override;

private:
    bool IsWorn() const;
    void OpenConfirm(bool isMade);
    void requestUniqueEquipment();
    void requestUniqueCraftAndEquipment();
    void Send();
    Routine playUniqueEquipmentAnimation();

    Ref<EquipIcon> uniqueEquipment;
    Ref<CustomUILabel> levelLimitLabel;
    Ref<PartsEquipmentDetail> equipmentDetail;
    Ref<Animator> uniqueEquipAnimator;
    Ref<ParticleSystem> uniqueEquipParticle;

    int unitId = 0;
    bool isSending = false;   // a second tap doesn't put it on again
    Action<> onChanged, onWorn;
};
