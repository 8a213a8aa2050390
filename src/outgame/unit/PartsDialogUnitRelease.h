// Somebody whom the player could win: her picture and her voice, what she can do, and what brings her.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

// Declares the dialog about a unit that can be won, and the parameter that opens it. The unlock
// type in the parameter chooses between icons for the item costs and the text of an event
// condition. The dialog keeps the parameter, since its click handlers need the unit id and the
// update callback after InitializeParam has returned.
class CustomUIButton;
class CustomUILabel;
class ItemIcon;
class PartsPositionPlate;
class PartsStarControl;
class PartsUnitStatusList;
class UITexture;
struct AudioPlayback;

class ParamDialogUnitRelease final : public ParamDialogCommonAbstract {
public:
    enum class eUnlockConditionType { Normal, Event };

    ParamDialogUnitRelease(int unitId, eUnlockConditionType unlockConditionType, Action<> updateDispCallback);

    const int UnitId;
    const eUnlockConditionType UnlockConditionType;
    // Handed on to the dialog that tells where an item is found; null for an event unit.
    const Action<> updateDispCallback;
};

class PartsDialogUnitRelease final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void FinishShow() override;
    void FinishHide() override;
    void Fields(FieldList& list) override;

private:
    void ShowUnit();
    void setUnlockConditionItem();
    void setUnlockConditionEvent();
    void onClickItemIcon(int itemId, int needed);
    void onClickCharacterVoiceButton();
    void OnVoice(AudioPlayback playback, int nextIndex);

    Ref<PartsStarControl> rarityStars;
    Ref<UITexture> thumbUnitProfileTexture;
    Ref<CustomUILabel> unitNameLabel, characterVoiceNameLabel;
    Ref<CustomUIButton> playCharacterVoiceButton;
    Ref<PartsPositionPlate> positionPlate;
    // May be null, so it is tested before use.
    Ref<CustomUILabel> announceLabel;
    Ref<PartsUnitStatusList> unitStatusList;
    Ref<CustomUILabel> unlockConditionTitleLabel;
    List<Ref<SceneObject>> iconPosArray;
    Ref<SceneObject> eventUnlockConditionParentObject;   // in the place of the icons
    Ref<CustomUILabel> unlockCondtiionInfoLabel1, unlockCondtiionInfoLabel2;
    Ref<SceneObject> alertObject;
    Ref<CustomUILabel> alertLabel;

    Shared<ParamDialogUnitRelease> unitRelease;
    // Runs parallel to iconPosArray: icon i sits under place i, and is made when first needed.
    List<Ref<ItemIcon>> iconList;
    std::string cueSheetName;   // of her last words
    // The voice that the next tap plays.
    int playVoiceIndex = 0;
};
