// The framework's door to downloaded files. It reads the server's lists of all files there are, knows which of them lie
// on this device in their present version, fetches the others, and opens bundles.
//
//     co_await Toolbox::AssetManager->DownloadAsset("m/opening.usm", onFinished, onError);
//     std::string path = AssetManager::BuildAssetLocalCachePathPreinSupported("m/opening.usm");
//
// Files are named as the lists name them: "a/textures_icon_1.kesp". A file counts as present when its hash is
// remembered, which happens only once it lies on the disk, whole and checked.
#pragma once

#include "core/Toolbox.h"
#include "engine/app/Application.h"
#include "engine/scene/Component.h"
#include "resource/AssetBundleEditorTag.h"
#include "resource/AssetHandle.h"
#include "resource/Bundle.h"
#include "resource/LocalDatahash.h"
#include "resource/ObserveManager.h"
#include "resource/PreinAssetBundleManager.h"
#include "resource/download/DownloadJob.h"

class AssetManager final : public Component, public LocalDatahash, public ApplicationListener {
public:
    // Fetches the lists that are out of date, and reads them all. From then on resources come in bundles. Errors of the
    // network go to the callback, here as everywhere; the routine waits until the player has decided.
    Routine InitializeAssets(DownloadErrored errored, std::string commonShaderName);
    bool loaded = false;                       // the lists are read
    void ForgetDownloadedManifestVersions();   // the next start fetches them anew

    // The files that the lists name
    Shared<AssetHandle> GetAssetHandle(const std::string& assetName) const
    {
        return handleDictionary.Get(assetName, nullptr);
    }
    void RegistHandle(Shared<AssetHandle> handle);   // the first one of a name counts
    static bool isDownloadHandle(const List<std::string>& categories, const AssetHandle& handle);
    void setIsRedownloadAll(const std::string& prefix, bool isOutdated);   // "v/", false: the player wants no voices
    void CheckRedownloadAnew(const std::string& prefix);                   // he does: what the hashes say counts again
    List<std::string> FindAssetNames(const std::string& beginning, const std::string& ending);   // on this device

    // Downloads what is out of date among these files, one group after the other.
    Routine DownloadAssetGroup(List<std::string> assetNames, Action<> finished, DownloadErrored errored,
                               bool isProgress = false);
    Routine DownloadAsset(std::string assetName, Action<> finished, DownloadErrored errored, bool isProgress = false);

    // What is out of date in these categories, and of these files (without their folders)
    List<std::string> GetAssetDiffList(const List<std::string>& filter,
                                       const List<std::string>& extCheckList = {}) const;

    // Each quality of movies has a list of its own. First how large those of low quality are, for the player's choice;
    // once he has chosen, his are what is downloaded.
    Routine TryDownloadLowMovieManifestAndCountSize(DownloadErrored errored);
    Routine ReadMovieManifestAnew(DownloadErrored errored);
    int64_t lowMovieManifestSize = 0, lowTutorialMovieManifestSize = 0;

    // Files on this device. Those of the lists may only lie in these folders.
    static constexpr const char* CACHE_FOLDERS[] = {"a",   "manifest", "m",   "b",   "s",  "v",
                                                    "a/t", "b/t",      "s/t", "v/t", "m/t"};
    static std::string GetAssetSaveRootPath() { return Application::DataFolder() + "/"; }
    static std::string AssetNameToCryptAtRelease(const std::string& assetName);   // below the root; its end is hashed
    static std::string BuildAssetLocalCachePathPreinSupported(const std::string& assetName)
    {
        return GetAssetSaveRootPath() + AssetNameToCryptAtRelease(assetName);
    }
    static bool AssetFileExists(const std::string& assetName);
    static std::string LoadFileToString(const std::string& assetName);

    // Deletes files whose names begin so, but only those of the temporary categories.
    void ClearLocalCache(const std::string& prefix);
    void ClearManifestAll() { ClearLocalCache("manifest/"); }
    void ClearAssetBundleAll() { ClearLocalCache("a/"); }
    void ClearMovieAll() { ClearLocalCache("m/"); }
    void ClearSoundFileBgm() { ClearLocalCache("b/"); }
    void ClearSoundFileSe() { ClearLocalCache("s/"); }
    void ClearSoundFileVoice() { ClearLocalCache("v/"); }
    void ClearSoundFileAll();
    void ClearTempAssetAll();
    void ClearAllAssetFile();   // everything, before anybody uses it

    // What lies there is damaged, or not what it should be.
    void DownloadAgain(const std::string& assetName);

    // Bundles. Resources take what is in the open ones. A bundle also opens those that it needs, and keeps them open.
    bool OpenBundle(const std::string& assetName);
    bool HasObjectList(const std::string& assetName) const { return openBundles.ContainsKey(assetName); }
    void CloseBundle(AssetHandle& handle);
    void UnloadAssetAll() { CloseAll(eUnloadType::None); }
    void UnloadTemporaryAssetAll() { CloseAll(eUnloadType::Temp); }
    void ClearAssetCacheAssetBundle();   // and forgets the lists: InitializeAssets must follow

    // The title shows some before the lists are read: these are opened as they lie on this device.
    bool OpenBundleForTitle(const std::string& assetName);
    void CloseBundlesOfTitle();

    // Where only starting over helps: says so, once, with a number for the support. The action runs before the restart.
    void HandleExceptionToResetDialog(AssetDefine::eExceptionCode exceptionCode,
                                      Action<> callBackAction = nullptr) override;
    static inline Action<AssetDefine::eExceptionCode, Action<>> OpenResetDialog;   // ui/download/DownloadUtil.cpp
    // For what nobody gets around: an error in this routine leads there, too, and whoever waits for it doesn't go on.
    Routine ExceptionStopper(Routine guarded);

    ::ObserveManager ObserveManager;
    PreinAssetBundleManager preinAssetBundleManager;

private:
    void Wake() override;
    void Start() override;
    void OnDestroy() override { ClearAssetCacheAssetBundle(); }   // what came from bundles outlives the world otherwise
    Routine StartWithStore();
    void Update() override;
    void OnApplicationPause(bool isPaused) override;
    static void MakeFolders();

    bool ShouldDownloadKnownResourceManifests();
    bool ShouldDownloadKnownBundleManifests();
    Routine ReadManifests(DownloadErrored errored, std::string commonShaderName);
    List<std::string> RegisterManifests(bool isOutdated);
    void SaveDownloadedManifestVersions();
    Routine DownloadMovieManifest(DownloadErrored errored);
    void LoadMovieStreamManifest(const std::string& text);
    static std::string BuildAssetDownloadURL(const AssetHandle& handle);
    std::vector<OneshotJob> JobsFor(const List<std::string>& assetNames) const;
    void Remember(const OneshotJob& job);

    Shared<Bundle> ReadBundle(const std::string& assetName);
    const std::string* FindInBundles(const std::string& place) const;
    bool IsNeededByOpenBundle(const std::string& assetName) const;
    void CloseAll(eUnloadType type);
    void Close(AssetHandle& handle);
    void UnloadAssetsOf(const Bundle& closed);

    Dictionary<std::string, Shared<AssetHandle>> handleDictionary;
    Dictionary<std::string, Shared<Bundle>> openBundles, titleBundles;
    Ref<BatchDownloader> currentDownloader;
    double resumedAt = -1;   // from the background
    bool IsOpenHandleExceptionToResetDialog = false;
};
