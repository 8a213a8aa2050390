/*
 * Offers movie and voice choices as tick boxes and adds up what the present choice will download.
 * Each tick goes at once to QualityManager, and the movie quality also to saveDataMgr, so no later
 * step here applies them. The check sprites themselves hold the choice: changeSizeString reads
 * which are active and works out the total from param, so param must be set before anything is
 * selected.
 */
#include "outgame/title/PartsDialogDownloadSetting.h"

#include "core/device/QualityManager.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/ui/UISprite.h"
#include "player/SaveDataManager.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogUtil.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogDownloadSetting, explainTitle, highMovieCheckBox, lowMovieCheckBox, voiceAvailableCheckBox,
       voiceUnavailableCheckBox, highMovieCheckBoxCheck, lowMovieCheckBoxCheck, voiceAvailableCheckBoxCheck,
       voiceUnavailableCheckBoxCheck, highMovieCheckBoxLabel, lowMovieCheckBoxLabel, voiceAvailableCheckBoxLabel,
       totalSizeLabel, totalSizeWarningLabel)

using eMoviQuality = SavedValues::eMoviQuality;

ParamDialogDownloadSetting::ParamDialogDownloadSetting()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_DOWNLOAD_SETTING)
{
}

void PartsDialogDownloadSetting::InitOnAwake()
{
    highMovieCheckBox->onClick = {Bind(this, &PartsDialogDownloadSetting::SelectMovies, eMoviQuality::High)};
    lowMovieCheckBox->onClick = {Bind(this, &PartsDialogDownloadSetting::SelectMovies, eMoviQuality::Low)};
    voiceAvailableCheckBox->onClick = {Bind(this, &PartsDialogDownloadSetting::SelectVoices, true)};
    voiceUnavailableCheckBox->onClick = {Bind(this, &PartsDialogDownloadSetting::SelectVoices, false)};
}

void PartsDialogDownloadSetting::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    param = given.As<ParamDialogDownloadSetting>();
    explainTitle->SetText(param->ExplainTitle);
    highMovieCheckBoxLabel->SetText(eTextId::DIALOG_DOWNLOAD_SETTING_MV_HIGH_LABEL, param->MovieHighSize);
    lowMovieCheckBoxLabel->SetText(eTextId::DIALOG_DOWNLOAD_SETTING_MV_LOW_LABEL, param->MovieLowSize);
    voiceAvailableCheckBoxLabel->SetText(eTextId::DIALOG_DOWNLOAD_SETTING_VO_USE_LABEL, param->VoiceSize);
    DialogUtil::SetDialogTextColor(*totalSizeWarningLabel,
                                   ConstText::Name(eTextId::DIALOG_DOWNLOAD_SETTING_TOTAL_SIZE_WARNING),
                                   eDialogTextColor::Alert);
    // The saved choices are ticked through the same methods as a click, so QualityManager and the
    // total agree with the ticks from the start. The first call sums with whatever voice tick
    // stands; the second puts the total right.
    SelectMovies(saveDataMgr->MovieQualityDownload());
    SelectVoices(saveDataMgr->DownloadVoiceAsset() == SavedValues::eVoiceAssetDownload::ON);
}

// Anything but High counts as low for the ticks and the level, while saveDataMgr receives the
// value as it came. The sum comes last, because it reads the sprites set here.
void PartsDialogDownloadSetting::SelectMovies(eMoviQuality quality)
{
    bool isHigh = quality == eMoviQuality::High;
    highMovieCheckBoxCheck->SetActive(isHigh);
    lowMovieCheckBoxCheck->SetActive(!isHigh);
    QualityManager::SetMovieQualityLevel(isHigh ? MovieQualityLevel::Level_2 : MovieQualityLevel::Level_1);
    saveDataMgr->SetMovieQualityDownload(quality);
    changeSizeString();
}

void PartsDialogDownloadSetting::SelectVoices(bool isAvailable)
{
    voiceAvailableCheckBoxCheck->SetActive(isAvailable);
    voiceUnavailableCheckBoxCheck->SetActive(!isAvailable);
    QualityManager::SetVoiceDataAvailable(isAvailable);
    changeSizeString();
}

void PartsDialogDownloadSetting::changeSizeString()
{
    bool isHigh = highMovieCheckBoxCheck->sceneObject->IsActiveSelf();
    bool hasVoices = voiceAvailableCheckBoxCheck->sceneObject->IsActiveSelf();
    // The sounds already contain the voices, so unwanted voices are taken off. With bundles 300,
    // sounds 200, voices 50 and movies 400 or 150, high with voices gives 900 and low without
    // gives 600.
    int total = param->AssetBundleSize + param->SoundSize - (hasVoices ? 0 : param->VoiceSize) +
                (isHigh ? param->MovieHighSize : param->MovieLowSize);
    totalSizeLabel->SetText(eTextId::DIALOG_DOWNLOAD_SETTING_TOTAL_SIZE_TEXT, total);
}
