// How one unit looks in battle, on icons and on pictures, and how it enjoys a victory. What was chosen is sent when the player
// leaves, or turns to the next unit that has a choice.
#pragma once

#include "data/UnitData.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class PartsUnitSkinIconRadio;
class PartsUnitSkinRadio;
class PartsUnitSkinStillRadio;

class ViewUnitSkin final : public ViewBase {
public:
    void StartView() override;
    void FinishView() override;
    void Fields(FieldList& list) override;

private:
    void SetActions();
    void updateCurrentUnit(int unitId);
    void updateSdCharacter();
    void updateScrollItem();
    void playResultMotion();
    void onClickArrow(int offset);
    void updateSkinData(Action<> callback);

    Ref<SceneObject> arrowNode;
    Ref<CustomUIButton> leftArrowButton, rightArrowButton, sdCharaTap;
    Ref<CustomUILabel> charaName;
    Ref<PartsUnitSkinRadio> sdCharacterRadio, resultMotionRadio;
    Ref<PartsUnitSkinIconRadio> iconRadio;
    Ref<PartsUnitSkinStillRadio> stillRadio;

    int currentUnitId = 0;
    int currentSdSkinId = 0;   // of the figure that is shown
    SkinData editBeforeSkinData, editingSkinData;
};
