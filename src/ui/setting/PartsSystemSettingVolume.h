// How loud music, effects and voices are. What the player changes is heard at once, also in movies.
#pragma once

#include "core/ManagerSingleton.h"

class CustomUIButton;
class CustomUILabel;
class UISlider;
class UISprite;

class PartsSystemSettingVolume final : public Component, private ManagerReferences {
public:
    void Init();             // shows how it is
    void RemoveCueSheet();   // the voice to try, if it was heard

    void Fields(FieldList& list) override;

private:
    struct Channel {
        void Fields(FieldList& list);

        Ref<UISlider> slider;
        Ref<UISprite> spriteFill, spriteHandle;
        Ref<CustomUIButton> buttonMute;
        Ref<SceneObject> muteChecked, muteUnChecked;   // the signs for silent and audible
        Ref<CustomUILabel> labelVolume;
    };
    struct Volume;
    static const Volume VOLUMES[];

    void Wake() override;
    void Set(const Volume& volume, float level, bool isMute);
    void Show(const Volume& volume);
    void OnSlide(const Volume& volume);
    void OnMute(const Volume& volume);
    void PlayTestVoice();
    void Reset();

    Channel Bgm, Se, Voice;
    Ref<CustomUIButton> buttonReset;
    bool isPlayedVoice = false;
};
