// What belongs to a unit's rank. The player chooses a piece, and puts it on as soon as he has it or can make it. With all
// six the unit rises.
#pragma once

#include "outgame/unit/detail/UnitDetailPart.h"

class CustomUIButton;
class CustomUILabel;
class EquipIcon;
class ParticleSystem;
class PartsEquipmentDetail;
class UnitDetailEffectManager;
enum class eTextId : int;

class PartsEquipment final : public UnitDetailPart {
public:
    struct Actions {
        Action<> onChanged, onWorn;   // what the player has; what the unit wears
        Action<bool> startPromotion;
        Action<> startBulkEquipment;
    };
    void Initialize(Ref<UnitDetailEffectManager> effects, Actions newActions);
    void ShowUnit(int newUnitId) override;
    void OpenCraft(int equipmentId);   // if the unit still lacks it
    void OpenEnchant(int slot);        // if the unit wears something there
    void SetTutorialButton();          // the two pieces that the first tutorial has put on
    void SetTutorialEnhanceButton(int slot);

    // Both send sparks to the unit.
    void PlayEquipmentAnimation(const List<int>& slots, Vector3 unitPosition);   // these have just been put on
    void PlayRankUpAnimation(Vector3 unitPosition);                              // all are used up

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void SetEquipmentDetail(int slot);
    void ShowRankUpButton();
    eTextId ReasonNotToRise() const;
    void requestEquipment();
    void requestCraftAndEquipment();
    void PutOnInTutorial();
    void Send();

    Ref<CustomUILabel> unitRankLabel;
    List<Ref<EquipIcon>> equipmentList;
    Ref<SceneObject> cursorNode;
    Ref<PartsEquipmentDetail> equipmentDetail;
    Ref<CustomUIButton> rankUpButton;
    Ref<CustomUILabel> rankUpButtonText;
    Ref<ParticleSystem> rankupableEffect;
    Ref<SceneObject> rankupNoticeIcon;

    int unitId = 0, selectSlotId = 0;
    bool isSending = false;   // a second tap doesn't put it on again
    Ref<UnitDetailEffectManager> effectManager;
    Actions actions;
};
