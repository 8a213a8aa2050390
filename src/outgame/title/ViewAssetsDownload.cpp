/*
 * Shows pictures and a gauge while missing files are fetched, and then leads on by itself.
 * StartView builds the parts, and the download begins in FinishFadeIn, so the gauge exists before
 * it is moved. The usual end is the login bonus or home, after a fresh load of the player's state
 * if he comes from the tutorial. If the tutorial's own download is still running, the view merely
 * waits for it and goes to the story.
 */
#include "outgame/title/ViewAssetsDownload.h"

#include "core/Toolbox.h"
#include "core/device/DeviceManager.h"
#include "core/dispatch/Answer.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "network/ApiManager.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/title/FirstDownload.h"
#include "outgame/title/PartsAssetsDownload.h"
#include "outgame/title/StayAwake.h"
#include "player/LoadRequests.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/AssetManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/CampaignData.h"
#include "rules/TutorialState.h"
#include "ui/boot/SoftwareReset.h"
#include "ui/download/DownloadManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/ViewManager.h"

void ViewAssetsDownload::StartView()
{
    viewMgr->ForceChangeBgm(eBGM::HOME);
    viewMgr->SetIgnoreStopBgm();
    partsAssetsDownload =
        resourceMgr->InstantiateAndGetComponent<PartsAssetsDownload>(eResourceId::PARTS_ASSETS_DOWNLOAD, sceneObject);
    FitToScreen();
    const auto& pictures = partsAssetsDownload->Textures();
    // The pictures are numbered from 1, so the texture at index 0 gets picture 1.
    for (int i = 0; i < pictures.Count(); i++)
        pictures[i]->SetMainTexture(
            resourceMgr->LoadResourceImmediately<Texture>(eResourceId::UI_OTHER_LOADING_BG, i + 1));
    partsAssetsDownload->StartView(callbackStartView);
}

void ViewAssetsDownload::FitToScreen()
{
    SceneObject& parts = *partsAssetsDownload->sceneObject;
    parts.SetLocalScale(ScreenWrapper::GetRestoreUiScaleVector3());
    parts.SetLocalPosition(ScreenWrapper::GetRestoreUiOffsetYVector3());
    if (ScreenWrapper::IsLongerThanBaseWidth()) {
        // The factor is the screen's aspect ratio divided by the base ratio. With a screen of 2:1
        // and a base of 1.6, for instance, it is 2 / 1.6 = 1.25. It applies to both directions, so
        // the picture fills the width without being distorted.
        float scale =
            viewMgr->ActiveScreenWidth() / viewMgr->ActiveScreenHeight() / ViewDefine::BASE_GAME_SCREEN_ASPECT_RATIO;
        partsAssetsDownload->LoadingImageNode()->SetLocalScale({scale, scale, scale});
    }
}

void ViewAssetsDownload::FinishFadeIn() { StartRoutine(Toolbox::AssetManager->ExceptionStopper(Download())); }

Routine ViewAssetsDownload::Download()
{
    bool isTutorial = TutorialState::IsStartTutorial();
    // A download under way is waited for and not started a second time.
    if (isTutorial && Toolbox::AssetManager->ObserveManager.isStillInProcess) {
        co_await AwaitRunningDownload();
        co_return;
    }
    if (isTutorial) {
        // The flag decides what is wanted, as in ViewTitle::Load, and this has to be settled
        // before FetchMissing begins.
        int flag = UserData::Instance()->UserInfo->TutorialFlag;
        FirstDownload wanted = FirstDownload::Of(flag);
        resourceMgr->SetRemoveAssetForceTemporary(wanted.isTemporary);
        if (flag <= 20)
            loadingMgr->DisableTips();
        wanted.Check();
    }
    co_await FetchMissing();
    if (TempData::Instance()->IsTutorialTransition)
        co_await LoadAfterTutorial();
    co_await ViewUtil::CoroutineGotoLoginBonusOrHome();
}

Routine ViewAssetsDownload::FetchMissing()
{
    // A local of the routine, so it lives through each wait below and ends with the routine.
    StayAwake untilThere;
    // Reset before the start, so that the gauge doesn't begin with the numbers of an earlier
    // download.
    Toolbox::AssetManager->ObserveManager.InitializeDownloadStatus();
    Routine download = StartRoutine(downloadMgr->DifferentalDownload(nullptr));
    while (download.IsRunning()) {
        partsAssetsDownload->SetLoadingGauge();
        co_await NextFrame();
    }
}

Routine ViewAssetsDownload::LoadAfterTutorial()
{
    Answer<> isLoaded;
    apiMgr->AddLoadIndexPostParam({.carrier = Toolbox::DeviceManager->GetCarrier()});
    apiMgr->Exec(isLoaded, Bind(this, [](int) { SoftwareReset::exec(); }));   // nothing else leads on from here
    // After a refusal isLoaded is not given, so nothing below runs on old data while the game
    // starts over.
    co_await isLoaded;
    auto user = UserData::Instance();
    user->ApplyMasterData();
    user->CreateStoryViewingStatus();
    user->CampaignData->UpdateCampaignData();
}

// The tutorial fetches its story while the player is busy, and sends him here when he was faster.
Routine ViewAssetsDownload::AwaitRunningDownload()
{
    {
        // The inner block ends this object's life as soon as the files are there, before the view
        // is changed.
        StayAwake untilThere;
        while (!Toolbox::AssetManager->ObserveManager.download.GetForceComplete()) {
            partsAssetsDownload->SetLoadingGauge();
            co_await NextFrame();
        }
    }
    loadingMgr->DisableTips();
    viewMgr->SetIgnoreStopBgm();
    viewMgr->ChangeView(eViewId::STORY_ADVENTURE);
}
