// Lets a new player choose which movies and voices to download. The choices hold at once, so that he sees the size.
#pragma once

#include "player/SavedValues.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;

class ParamDialogDownloadSetting final : public ParamDialogCommonAbstract {
public:
    ParamDialogDownloadSetting();

    std::string ExplainTitle;
    int AssetBundleSize = 0, MovieHighSize = 0, MovieLowSize = 0, SoundSize = 0;   // in megabytes
    int VoiceSize = 0;                                                             // a part of the sounds
};

class PartsDialogDownloadSetting final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    void SelectMovies(SavedValues::eMoviQuality quality);
    void SelectVoices(bool isAvailable);
    void changeSizeString();

    Ref<CustomUILabel> explainTitle;
    Ref<CustomUIButton> highMovieCheckBox, lowMovieCheckBox, voiceAvailableCheckBox, voiceUnavailableCheckBox;
    Ref<UISprite> highMovieCheckBoxCheck, lowMovieCheckBoxCheck, voiceAvailableCheckBoxCheck,
        voiceUnavailableCheckBoxCheck;
    Ref<CustomUILabel> highMovieCheckBoxLabel, lowMovieCheckBoxLabel, voiceAvailableCheckBoxLabel;
    Ref<CustomUILabel> totalSizeLabel, totalSizeWarningLabel;
    Shared<ParamDialogDownloadSetting> param;
};
