// The game's downloads. A screen says what it needs, and goes on once that is there:
//
//     downloadMgr->AddDownload(eResourceId::STORY_STILL, storyId);
//     downloadMgr->AddDownloadBgm("bgm_story_1");
//     downloadMgr->ExecuteDownloadAssetBundle(Bind(this, &ViewStory::Begin));
//
// Errors are its own business: the player is asked, and either it goes on or the game starts over.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "resource/AssetBundleEditorTag.h"
#include "resource/download/DownloadJob.h"

class AssetManager;
enum class eBundleId : int;
enum class eMovieType : int;
enum class eResourceId : int;
enum class SoundGroup : int;

enum class DownloadErrorType : int { CONNECT_ERROR = 1, CAPACITY_ERROR };

// In bytes. Voices are part of the sounds.
struct DownloadSizes {
    int64_t assetBundles = 0, movies = 0, sounds = 0, voices = 0;

    int64_t Total() const { return assetBundles + movies + sounds; }
};

class DownloadManager final : public ManagerSingleton<DownloadManager> {
public:
    // The start: the lists, then what is missing of these categories, and of these file names.
    Routine InitializeAssets(std::string strCommonShaderName);
    void CheckAssetDiffList(const List<std::string>& filter, const List<std::string>& extList = {});
    Routine DifferentalDownload(Action<> onFinished);

    bool IsNeedDownload() const;       // of what CheckAssetDiffList found
    bool IsNeedTempDownload() const;   // of what was added
    bool IsNeedAllDownload() const { return IsNeedDownload() || IsNeedTempDownload(); }

    // How much is still to be downloaded
    static DownloadSizes GetDownloadTotalSize(const List<std::string>& names);
    static std::pair<int64_t, int64_t> GetDownloadVoiceOnOffSize(const List<std::string>& names);   // with voices, without
    static DownloadSizes GetDownloadTotalSizeTutorialAll();
    static DownloadSizes GetDownloadTotalSizeTutorial0();
    static int64_t GetDownloadTotalSizeCommonAll();
    int64_t GetDownloadTotalOnlySize() const;   // of what CheckAssetDiffList found

    float GetDLRatio() const;   // 0 to 1
    int GetDLRatioPercent() const;

    // Collecting. What is there already, or in no list, is left out.
    List<std::string> AddedDownloadList;
    void AddDownload(const std::string& assetName,
                     bool isLocalDownload = false);   // true: also where no bundles are in use
    void AddDownload(const List<std::string>& assetNames);
    void AddDownload(eResourceId resourceId, int64_t index0 = 0, int64_t index1 = -1);
    void AddDownload(eBundleId bundleId, int64_t index0 = 0, int64_t index1 = -1);
    void AddDownloadWithPreloadBundle(eResourceId resourceId, int64_t resourceIndex);
    void AddDownloadBgm(const std::string& cueSheet, bool tmp = false);
    void AddDownloadSe(const std::string& cueSheet, bool tmp = false);
    void AddDownloadVoice(const std::string& cueSheet, bool tmp = false);
    void AddDownloadVoice(int unitId, bool tmp = false);   // what it says in the room
    void AddDownloadMovie(eMovieType type, int64_t id1, int64_t id2 = 0);
    bool IsExistDownloadAssetBundle() const { return !AddedDownloadList.IsEmpty(); }
    void ClearAddedDoanload() { AddedDownloadList.Clear(); }

    // Downloads it, after what was asked for before. At once when there is nothing to do.
    void ExecuteDownloadAssetBundle(Action<> finishCallback, bool isDisplayLoadingBar = true,
                                    bool isSetBlockLayer = true);
    bool IsDownloadExecuting = false;

    // For downloads that go through the asset manager itself
    DownloadErrored ErrorHandler() { return Bind(this, &DownloadManager::errored); }

private:
    struct DLLDJob {
        List<std::string> downloadList;
        bool isDisplayLoadingBar, isSetBlockLayer;
        Action<> finishCallback;
    };

    void onInit() override;
    void AddCueSheet(SoundGroup group, const std::string& name, bool tmp);
    Routine WorkOffJobs();
    void errored(Ref<BatchDownloader> downloader, ErrorCode errorCode);
    Routine AskAfterError(Ref<BatchDownloader> downloader, ErrorCode errorCode);

    Ref<AssetManager> assetMgr;
    List<std::string> diffAssetList;   // what CheckAssetDiffList found
    List<DLLDJob> stackJob;            // the first one is under way
    Routine jobRoutine;
};
