// One character's page in the book of people: her picture in all its forms, her voice, who she is, and the ways to what
// the player has lived through with her.
#pragma once

#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class PartsCharacterAlbumInfoController;
class PartsUnitPortrait;
class PartsUnitprofileInformation;

class ViewCharacterAlbum final : public ViewBase {
public:
    void StartView() override;
    void FinishView() override;
    void Fields(FieldList& list) override;

private:
    void setUnitProfile(int unitId);
    void onClickTabButton();
    void ShowWorld(bool isReality);

    Ref<PartsUnitPortrait> unitPortrait;
    Ref<CustomUILabel> characterNameLabel;
    Ref<PartsUnitprofileInformation> information;
    Ref<CustomUIButton> selectButton;       // names the world that a tap leads to
    Ref<CustomUILabel> selectButtonLabel;
    Ref<PartsCharacterAlbumInfoController> forms;

    int selectUnitId = 0;
    int realityUnitId = 0;   // who she is in another world; 0: the player doesn't know yet
    bool isRealityUnit = false;
};
