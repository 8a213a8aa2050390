// A character's large picture, and what can be done with it: her other look, the whole screen, her voices.
#pragma once

#include "core/ManagerSingleton.h"

class CustomUIButton;
class UIGrid;
class UITexture;
struct AudioPlayback;

class PartsUnitPortrait final : public Component, private ManagerReferences {
public:
    void Show(int unitId, int rarity, bool hasOtherLook, bool hasVoice = true);
    void ShowReality(int realityUnitId);   // who she is in another world, with the same voice; 0: back here
    void UpdateBirthDayVoice();   // the player may have told his birthday meanwhile
    void GiveBackVoices();

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void ShowLook(int rarity);
    void OpenView(bool isRotate);
    void onClickVoice();
    void onClickBirthDayVoice();

    Ref<UITexture> unitTexture;
    Ref<UIGrid> buttonObjectGrid;   // closes up what is hidden
    Ref<CustomUIButton> switchThumbnailButton, rotateButton, fullDispButton, playVoiceButton, playBirthDayVoiceButton;

    int unitId = 0, realityUnitId = 0;
    int currentDispRarity = 1;
    bool hasOtherLook = false;
    int playVoiceIndex = 0;
    bool isVoiced = true;
    List<std::string> cueSheetNames;   // loaded for this picture
};
