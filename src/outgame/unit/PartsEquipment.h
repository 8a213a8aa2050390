// What belongs to a unit's rank: it puts a piece on with a tap, as soon as the player has it. With all six it rises. What
// is missing can be made, or tells where it is found.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "outgame/item/ItemIconRow.h"

class CustomUIButton;
class CustomUILabel;

class PartsEquipment final : public Component, private ManagerReferences {
public:
    void Initialize(Action<> onGrown);
    void ShowUnit(int newUnitId);
    void OpenCraft(int equipmentId);   // if the unit still lacks it
    void SetTutorialButton();   // the two pieces that the first tutorial has put on
    void Fields(FieldList& list) override;

private:
    void OnTapSlot(int slot);
    void PutOnInTutorial(int slot);
    void StartPromotion();

    Ref<CustomUILabel> rankLabel;
    Ref<SceneObject> slotParent;
    Ref<CustomUIButton> recommendedButton, rankUpButton;

    ItemIconRow slotIcons;
    int unitId = 0;
    Action<> callbackGrown;
};
