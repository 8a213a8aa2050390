/*
 * Collects the names of assets that still have to be loaded, measures them and loads them in jobs.
 * There are two separate lists: CheckAssetDiffList fills diffAssetList for DifferentalDownload,
 * while the AddDownload methods fill AddedDownloadList, which ExecuteDownloadAssetBundle turns
 * into a job. One routine works off the jobs in order and calls back after each. A failure leads
 * to a dialog where the player can resume the download or go back through a software reset; with
 * full storage only the reset is offered.
 */
#include "ui/download/DownloadManager.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "resource/AssetManager.h"
#include "resource/ResourceDefine.h"
#include "resource/ResourceManager.h"
#include "resource/download/BatchDownloader.h"
#include "sound/audio/AudioManager.h"
#include "sound/movie/MovieManager.h"
#include "ui/boot/SoftwareReset.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogCommonText.h"
#include "ui/download/DownloadDialogs.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LoadingManager.h"

void DownloadManager::onInit()
{
    IsDownloadExecuting = false;
    // The instance methods work through this pointer, so onInit has to run before them; the static
    // helpers ask Toolbox directly.
    assetMgr = Toolbox::AssetManager;
    AddedDownloadList.Clear();
}

Routine DownloadManager::InitializeAssets(std::string strCommonShaderName)
{
    return assetMgr->InitializeAssets(ErrorHandler(), std::move(strCommonShaderName));
}

Routine DownloadManager::DifferentalDownload(Action<> onFinished)
{
    // Loads what the last CheckAssetDiffList found. The list is not emptied, so IsNeedDownload can
    // be asked again afterwards.
    return assetMgr->ExceptionStopper(
        assetMgr->DownloadAssetGroup(diffAssetList, std::move(onFinished), ErrorHandler(), true));
}

void DownloadManager::CheckAssetDiffList(const List<std::string>& filter, const List<std::string>& extList)
{
    diffAssetList = assetMgr->GetAssetDiffList(filter, extList);
}

static bool HasMissing(const List<std::string>& names)
{
    // A name without a handle counts as not missing, so unknown assets alone never call for a
    // download.
    for (const std::string& name : names)
        if (auto handle = Toolbox::AssetManager->GetAssetHandle(name); handle && handle->IsReDownloadAsset())
            return true;
    return false;
}
bool DownloadManager::IsNeedDownload() const { return HasMissing(diffAssetList); }
bool DownloadManager::IsNeedTempDownload() const { return HasMissing(AddedDownloadList); }

DownloadSizes DownloadManager::GetDownloadTotalSize(const List<std::string>& names)
{
    DownloadSizes sizes;
    for (const std::string& name : names) {
        auto handle = Toolbox::AssetManager->GetAssetHandle(name);
        // Files that need no new download add nothing, so the sizes are what is still to come and
        // not what the names take up in all.
        if (!handle || !handle->IsReDownloadAsset())
            continue;
        if (handle->assetType == AssetHandle::AssetType::Movie)
            sizes.movies += handle->datasize;
        else if (handle->assetType != AssetHandle::AssetType::Sound)
            sizes.assetBundles += handle->datasize;
        else
            sizes.sounds += handle->datasize;
        // Voices are counted a second time on top of their type: a sound of 10 bytes under "v/"
        // adds 10 to sounds and 10 to voices.
        if (name.starts_with("v/"))
            sizes.voices += handle->datasize;
    }
    return sizes;
}

std::pair<int64_t, int64_t> DownloadManager::GetDownloadVoiceOnOffSize(const List<std::string>& names)
{
    DownloadSizes sizes = GetDownloadTotalSize(names);
    // First the size with voices, then without: a total of 100 with 30 for voices gives 100 and
    // 70.
    return {sizes.Total(), sizes.Total() - sizes.voices};
}

static DownloadSizes SizesOf(const List<std::string>& categories)
{
    return DownloadManager::GetDownloadTotalSize(Toolbox::AssetManager->GetAssetDiffList(categories));
}
DownloadSizes DownloadManager::GetDownloadTotalSizeTutorialAll()
{
    return SizesOf(AssetBundleEditorTag::ARRAY_DOWNLOAD_TILL_TUTORIAL_FINISH);
}
DownloadSizes DownloadManager::GetDownloadTotalSizeTutorial0()
{
    return SizesOf(AssetBundleEditorTag::ARRAY_DOWNLOAD_CATEGORY_TUTORIAL0);
}
int64_t DownloadManager::GetDownloadTotalSizeCommonAll()
{
    return SizesOf(AssetBundleEditorTag::ARRAY_DOWNLOAD_CATEGORY_COMMON).Total();
}
int64_t DownloadManager::GetDownloadTotalOnlySize() const { return GetDownloadTotalSize(diffAssetList).Total(); }

float DownloadManager::GetDLRatio() const { return assetMgr->ObserveManager.GetProgress(); }
// Rounds to the nearest percent: 0.994 gives 99 and 0.996 gives 100, so 100 can show shortly
// before the end.
int DownloadManager::GetDLRatioPercent() const { return static_cast<int>(GetDLRatio() * 100 + 0.5f); }

void DownloadManager::AddDownload(const std::string& assetName, bool isLocalDownload)
{
    // Sounds and movies come with isLocalDownload set and so are queued even when asset bundles
    // are not in use. In either case a name gets in only if its file is missing, and only once.
    if ((isLocalDownload || ResourceManager::IsUseAssetBundle()) && HasMissing({assetName}))
        AddedDownloadList.AddIfNoContains(assetName);
}

void DownloadManager::AddDownload(const List<std::string>& assetNames)
{
    for (const std::string& name : assetNames)
        AddDownload(name);
}

void DownloadManager::AddDownload(eResourceId resourceId, int64_t index0, int64_t index1)
{
    AddDownload(ResourceManager::GetAssetName(resourceId, ResourceManager::CreateIndex(index0, index1)));
}

void DownloadManager::AddDownload(eBundleId bundleId, int64_t index0, int64_t index1)
{
    AddDownload(ResourceManager::GetAssetName(bundleId, ResourceManager::CreateIndex(index0, index1)));
}

void DownloadManager::AddDownloadWithPreloadBundle(eResourceId resourceId, int64_t resourceIndex)
{
    AddDownload(ResourceManager::GetBundleFilenameWithPreloadBundle(resourceId, resourceIndex));
}

// A cue sheet is two files.
void DownloadManager::AddCueSheet(SoundGroup group, const std::string& name, bool tmp)
{
    // An empty name queues nothing, so callers need not check for a missing sound.
    if (!name.empty())
        for (auto extension : {AudioManager::Extension::Acb, AudioManager::Extension::Awb})
            AddDownload(AudioManager::GetFilePath(name, group, extension, tmp), true);
}
void DownloadManager::AddDownloadBgm(const std::string& name, bool tmp) { AddCueSheet(SoundGroup::Bgm, name, tmp); }
void DownloadManager::AddDownloadSe(const std::string& name, bool tmp) { AddCueSheet(SoundGroup::Se, name, tmp); }
void DownloadManager::AddDownloadVoice(const std::string& name, bool tmp) { AddCueSheet(SoundGroup::Voice, name, tmp); }
// Unit 12 has the cue sheet "vo_room_12".
void DownloadManager::AddDownloadVoice(int unitId, bool tmp) { AddDownloadVoice(Format("vo_room_{0}", unitId), tmp); }

void DownloadManager::AddDownloadMovie(eMovieType type, int64_t id1, int64_t id2)
{
    AddDownload("m/" + MovieManager::GetMovieFileName(type, id1, id2) + ".usm", true);
}

void DownloadManager::ExecuteDownloadAssetBundle(Action<> finishCallback, bool isDisplayLoadingBar,
                                                 bool isSetBlockLayer)
{
    // With nothing queued the callback runs at once, before this call returns, and neither the
    // loading bar nor the block appears.
    if (AddedDownloadList.IsEmpty()) {
        finishCallback();
        return;
    }
    if (isDisplayLoadingBar) {
        assetMgr->ObserveManager.InitializeDownloadStatus();
        loadingMgr->SetActiveStatusOnLoadingBar(true);
    }
    if (isSetBlockLayer)
        blockLayerMgr->SetBlockDownload(true);
    IsDownloadExecuting = true;
    // The exchange moves the names into the job and leaves the list empty, so names added from now
    // on belong to the next call.
    stackJob.Add(
        {std::exchange(AddedDownloadList, {}), isDisplayLoadingBar, isSetBlockLayer, std::move(finishCallback)});
    // A single routine serves all jobs. A call during a running download only queues its job, and
    // the downloads follow one another.
    if (!jobRoutine.IsRunning())
        jobRoutine = StartRoutine(assetMgr->ExceptionStopper(WorkOffJobs()));
}

Routine DownloadManager::WorkOffJobs()
{
    // Checked again after each callback, so a job that a callback has queued is still done by this
    // same routine.
    while (!stackJob.IsEmpty()) {
        co_await assetMgr->DownloadAssetGroup(stackJob[0].downloadList, nullptr, ErrorHandler(), true);
        // Copied and taken off the queue before the callback runs, since the callback may queue
        // another job and so change the list.
        DLLDJob job = stackJob[0];
        stackJob.RemoveAt(0);
        // The bar and the block go before the callback, so that whatever it puts up for a download
        // of its own stays.
        if (job.isDisplayLoadingBar)
            loadingMgr->SetActiveStatusOnLoadingBar(false);
        if (job.isSetBlockLayer)
            blockLayerMgr->SetBlockDownload(false);
        IsDownloadExecuting = false;
        try {
            job.finishCallback();
        } catch (const std::exception& error) {   // others wait for their downloads all the same
            Log::Error("what was to follow a download has failed: " + std::string(error.what()));
        }
    }
}

void DownloadManager::errored(Ref<BatchDownloader> downloader, ErrorCode errorCode)
{
    if (errorCode == ErrorCode::CONSISTENCY_ERROR)   // the lists may be wrong, too
        assetMgr->ForgetDownloadedManifestVersions();
    // Asking may have to wait some frames for an earlier dialog, so it runs as a routine of its
    // own and the handler returns at once.
    StartRoutine(AskAfterError(downloader, errorCode));
}

// A retry may fail while the dialog is still on its way out.
Routine DownloadManager::AskAfterError(Ref<BatchDownloader> downloader, ErrorCode errorCode)
{
    // The new dialog uses the same id, so it can't be opened until the old one has given it up.
    while (dialogMgr->IsUse(eDialogId::ERROR_DOWNLOAD_TEXT))
        co_await NextFrame();
    // Only FILESYSTEM_ERROR is shown as full storage; all other codes, CONSISTENCY_ERROR among
    // them, are shown as a failed connection.
    bool isDiskFull = errorCode == ErrorCode::FILESYSTEM_ERROR;
    Dialogs::OpenDownloadError(isDiskFull ? DownloadErrorType::CAPACITY_ERROR : DownloadErrorType::CONNECT_ERROR,
                               Bind(this,
                                    [downloader] {
                                        // Checked at the press and not when the dialog opens, as
                                        // the player may take long to answer.
                                        if (downloader)
                                            downloader->Resume();
                                    }),
                               Bind(this, [downloader] {
                                   // The halted download is given up before the reset starts the
                                   // game over.
                                   if (downloader)
                                       downloader->Dispose();
                                   SoftwareReset::exec();
                               }));
}

void Dialogs::OpenDownloadError(DownloadErrorType type, Action<> callbackRetry, Action<> callbackTitle)
{
    auto param = MakeShared<ParamDialogCommonText>(eDialogSize::Small);
    if (type == DownloadErrorType::CAPACITY_ERROR) {
        param->SetTitle(eTextId::SYSTEM_CAPACITY_OVER_TITLE);
        param->MainText = ConstText::Name(eTextId::SYSTEM_CAPACITY_OVER_DETAIL);
        // Full storage gets one button, which leads to callbackTitle; callbackRetry is not used in
        // this case.
        param->SetOneButtonParam(eTextId::OK, false, callbackTitle);
    } else {
        param->SetTitle(eTextId::SYSTEM_DOWNLOAD_ERROR_TITLE);
        param->MainText = ConstText::Name(eTextId::SYSTEM_DOWNLOAD_ERROR_DETAIL);
        param->SetTwoButtonParam(eTextId::SYSTEM_TEXT_0006, callbackTitle, eTextId::SYSTEM_TEXT_0012, callbackRetry);
    }
    // Closing the dialog without a choice would leave the download neither resumed nor given up,
    // so the back key must not do it.
    param->IsCloseBackKey = false;
    DialogManager::Instance()->OpenSmallCommon(eDialogId::ERROR_DOWNLOAD_TEXT, param, eDialogDepthLevel::FRONT, true);
}
