// What belongs to a unit's rank: it puts a piece on with a tap, as soon as the player has it. With all six it rises. What
// is missing can be made, or tells where it is found.
#pragma once

#include "outgame/item/ItemIconRow.h"
#include "outgame/unit/detail/UnitDetailPart.h"

class CustomUIButton;
class CustomUILabel;

class PartsEquipment final : public UnitDetailPart {
public:
    void Initialize(Action<> onGrown, Action<bool> onPromotion, Action<> onBulkEquipment);
    void ShowUnit(int newUnitId) override;
    void OpenCraft(int equipmentId);   // if the unit still lacks it
    void SetTutorialButton();   // the two pieces that the first tutorial has put on
    void Fields(FieldList& list) override;

private:
    void OnTapSlot(int slot);
    void PutOnInTutorial(int slot);
    void ShowRankUpButton();

    Ref<CustomUILabel> rankLabel;
    Ref<SceneObject> slotParent;
    Ref<CustomUIButton> rankUpButton;
    Ref<CustomUILabel> rankUpButtonText;

    ItemIconRow slotIcons;
    int unitId = 0;
    Action<> callbackGrown, startBulkEquipment;
    Action<bool> startPromotion;
};
