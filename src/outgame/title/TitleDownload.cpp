/*
 * Takes the player from the title to either the home screen or the download view.
 * coroutineStartDownload runs the whole path: a small fetch, the player's choices if files are
 * missing, the check of what is due, then the download here or a change of view. The choices pass
 * through QualityManager, which the setting dialog writes and ApplyDownloadSetting and SizeOf
 * read, so the settings must come before the method dialog. Input is blocked between the steps and
 * let through while a dialog waits.
 */
#include "outgame/title/TitleDialogs.h"
#include "outgame/title/ViewTitle.h"

#include "core/Toolbox.h"
#include "core/device/CustomPreference.h"
#include "core/device/QualityManager.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/title/DataUtility.h"
#include "outgame/title/FirstDownload.h"
#include "outgame/title/PartsDialogDownloadSetting.h"
#include "outgame/title/PartsTitleUI.h"
#include "outgame/title/StayAwake.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "resource/AssetBundleEditorTag.h"
#include "resource/AssetManager.h"
#include "resource/ResourceDefine.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/download/DownloadManager.h"
#include "ui/download/DownloadUtil.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/MathUtil.h"

using eVoiceAssetDownload = SavedValues::eVoiceAssetDownload;
using eMoviQuality = SavedValues::eMoviQuality;

static constexpr int LOADING_PICTURE_COUNT = 8;

// First what the download's own screen shows, without asking: it is little.
Routine ViewTitle::coroutineStartDownload()
{
    downloadMgr->AddDownload(eResourceId::RESOURCE_DEFINE);
    // Fetched in a round of its own, because what follows needs it before the next ids are added.
    co_await FetchAdded();
    if (!DataUtility::InitializeMasterData())
        co_return;
    ResourceDefineData::LoadInitialize();
    for (eResourceId id :
         {eResourceId::UI_ATLAS_COMMON, eResourceId::PARTS_ASSETS_DOWNLOAD, eResourceId::UI_OTHER_LOADING_IMAGE,
          eResourceId::UNIT_SKELETON_CONTROLLER, eResourceId::UI_SKELETON_CONTROLLER})
        downloadMgr->AddDownload(id);
    for (int picture = 1; picture <= LOADING_PICTURE_COUNT; picture++)
        downloadMgr->AddDownload(eResourceId::UI_OTHER_LOADING_BG, picture);
    co_await FetchAdded();
    loadingMgr->SetActiveStatusOnLoadingBarTitle(false, false);
    if (!downloadMgr->IsNeedDownload()) {
        co_await ViewUtil::CoroutineGotoLoginBonusOrHome();
        co_return;
    }

    // A flag of 0 is a new player, who sets movies, voices and method. Any other flag skips these
    // and leaves the method at FIRST_PART, so FirstDownload picks the files by the flag.
    int tutorialFlag = UserData::Instance()->UserInfo->TutorialFlag;
    auto method = eDownloadMethod::FIRST_PART;
    if (tutorialFlag != 0) {
        co_await coroutineDialogDownload();
    } else {
        // NONE comes from cancelling the method dialog and leads back to the settings, which start
        // again from high movies with voices.
        do {
            co_await coroutineDialogDownloadSetting();
            Answer<eDownloadMethod> chosen = AskForDownloadMethod();
            co_await chosen;
            method = *chosen;
        } while (method == eDownloadMethod::NONE);
    }
    if (method == eDownloadMethod::ALL)
        downloadMgr->CheckAssetDiffList(AssetBundleEditorTag::ARRAY_DOWNLOAD_TILL_TUTORIAL_FINISH);
    else
        FirstDownload::Of(tutorialFlag).Check();
    co_await (FirstDownload::Of(tutorialFlag).isTitleDownload ? coroutineDownloadInTitle() : LeaveForDownload());
}

Routine ViewTitle::FetchAdded()
{
    // The routine's frame keeps this alive while it waits, so the device stays awake until the
    // answer comes.
    StayAwake untilThere;
    Answer<> isThere;
    downloadMgr->ExecuteDownloadAssetBundle(isThere, false, true);
    co_await isThere;
}

Routine ViewTitle::coroutineDialogDownload()
{
    Answer<> isAccepted;
    blockLayerMgr->SetBlockCommon(false);
    DownloadUtil::OpenDialogDataDownload(isAccepted);
    co_await isAccepted;
    blockLayerMgr->SetBlockCommon(true);
}

// Ends once he has chosen. Cancelling only closes the dialog, until the title is tapped again.
Routine ViewTitle::coroutineDialogDownloadSetting()
{
    co_await Toolbox::AssetManager->TryDownloadLowMovieManifestAndCountSize(downloadMgr->ErrorHandler());
    // The defaults go in before the dialog opens, since its InitializeParam reads them from
    // saveDataMgr to set the first ticks.
    QualityManager::SetVoiceDataAvailable(true);
    QualityManager::SetMovieQualityLevel(MovieQualityLevel::Level_2);
    saveDataMgr->SetMovieQualityDownload(eMoviQuality::High);
    saveDataMgr->SetDownloadVoiceAsset(eVoiceAssetDownload::ON);

    DownloadSizes sizes = DownloadManager::GetDownloadTotalSizeTutorialAll();
    auto param = MakeShared<ParamDialogDownloadSetting>();
    param->SetTitle(eTextId::DIALOG_DOWNLOAD_SETTING_WINDOW);
    param->ExplainTitle = ConstText::Name(eTextId::DIALOG_DOWNLOAD_SETTING_TEXT);
    // Each size is turned into whole megabytes by itself, so the dialog's total is a sum of those
    // and can differ a little from the byte total that AskForDownloadMethod works out.
    param->AssetBundleSize = MathUtil::BytesToMB(sizes.assetBundles);
    param->MovieHighSize = MathUtil::BytesToMB(sizes.movies);
    param->MovieLowSize = MathUtil::BytesToMB(Toolbox::AssetManager->lowMovieManifestSize);
    param->SoundSize = MathUtil::BytesToMB(sizes.sounds);
    param->VoiceSize = MathUtil::BytesToMB(sizes.voices);
    param->IsCloseBackKey = false;

    blockLayerMgr->SetBlockCommon(false);
    partsTitleUI->LabelTween->duration = tweenDurationAtFirstKeep;
    partsTitleUI->LabelTween->SetActive(true);
    for (;;) {
        // A fresh answer for each round, with both buttons bound to it anew; the one from a
        // cancelled round has already been given.
        Answer<bool> isChosen;
        param->SetTwoButtonParam(eTextId::CANCEL, isChosen.Gives(false), eTextId::OK, isChosen.Gives(true));
        dialogMgr->OpenFullSizeCommon(eDialogId::DOWNLOAD_SETTING, param);
        co_await isChosen;
        if (*isChosen)
            break;
        co_await WaitForTap();
    }
    // Comes before the manifest is read again, because the quality and the path must already
    // follow the choice.
    ApplyDownloadSetting();
    partsTitleUI->LabelTween->SetActive(false);
    blockLayerMgr->SetBlockCommon(true);
    co_await Toolbox::AssetManager->ReadMovieManifestAnew(downloadMgr->ErrorHandler());   // of the chosen quality
}

void ViewTitle::ApplyDownloadSetting()
{
    // Read from QualityManager, which the dialog has kept up to date with each tick, so nothing is
    // needed from the dialog itself.
    bool hasVoices = QualityManager::GetVoiceDataAvailable();
    bool isLow = QualityManager::GetMovieQualityLevel() == MovieQualityLevel::Level_1;
    if (hasVoices)
        Toolbox::AssetManager->CheckRedownloadAnew("v/");   // they may have been taken off before
    else
        Toolbox::AssetManager->setIsRedownloadAll("v/", false);
    CustomPreference::createResourcePath();
    saveDataMgr->SetDownloadVoiceAsset(hasVoices ? eVoiceAssetDownload::ON : eVoiceAssetDownload::OFF);
    saveDataMgr->SetMovieQualityDownload(isLow ? eMoviQuality::Low : eMoviQuality::High);
    saveDataMgr->Save();
}

// As he has chosen the movies and voices.
static int64_t SizeOf(const DownloadSizes& sizes, int64_t lowMovieSize)
{
    // Voices are a part of the sounds, so leaving them out subtracts them. With bundles 500,
    // movies 300, low movies 100, sounds 80 and voices 30, low without voices makes 500 + 100 + 80
    // - 30 = 650.
    bool isHigh = QualityManager::GetMovieQualityLevel() == MovieQualityLevel::Level_2;
    return sizes.assetBundles + (isHigh ? sizes.movies : lowMovieSize) + sizes.sounds -
           (QualityManager::GetVoiceDataAvailable() ? 0 : sizes.voices);
}

Answer<ViewTitle::eDownloadMethod> ViewTitle::AskForDownloadMethod()
{
    int64_t all =
        SizeOf(DownloadManager::GetDownloadTotalSizeTutorialAll(), Toolbox::AssetManager->lowMovieManifestSize);
    int64_t firstPart =
        SizeOf(DownloadManager::GetDownloadTotalSizeTutorial0(), Toolbox::AssetManager->lowTutorialMovieManifestSize);
    Answer<eDownloadMethod> chosen;
    // Shared with the callbacks, which run after this method has returned. It begins at FIRST_PART
    // because the dialog shows that one ticked without reporting it, so confirming at once still
    // gives what is shown.
    auto method = MakeShared<eDownloadMethod>(eDownloadMethod::FIRST_PART);
    blockLayerMgr->SetBlockCommon(false);
    Dialogs::OpenSelectionDownloadMethod(
        all, firstPart,
        Bind(this, [method](bool isAll) { *method = isAll ? eDownloadMethod::ALL : eDownloadMethod::FIRST_PART; }),
        Bind(this, [method, chosen] { chosen.Give(*method); }), chosen.Gives(eDownloadMethod::NONE));
    return chosen;
}

Routine ViewTitle::coroutineDownloadInTitle()
{
    // With no files missing, the bar and the controller are left alone and the player goes
    // straight on.
    if (downloadMgr->IsNeedAllDownload()) {
        StayAwake untilThere;
        auto& observer = Toolbox::AssetManager->ObserveManager;
        observer.InitializeDownloadStatus();
        observer.StartParallelController(true);
        loadingMgr->SetActiveStatusOnLoadingBarTitle(true, false);
        co_await downloadMgr->DifferentalDownload(nullptr);
        loadingMgr->SetActiveStatusOnLoadingBarTitle(false, false);
        observer.StopParallelController();
    }
    co_await ViewUtil::CoroutineGotoLoginBonusOrHome();
}

Routine ViewTitle::LeaveForDownload()
{
    Answer<> isCovered;
    loadingMgr->DisableLoading();
    // The fade is waited for, so that the view changes only once the screen is covered; input
    // returns last.
    loadingMgr->StartFadeOut(isCovered);
    co_await isCovered;
    viewMgr->ChangeView(eViewId::ASSETS_DOWNLOAD);
    blockLayerMgr->SetBlockCommon(false);
}
