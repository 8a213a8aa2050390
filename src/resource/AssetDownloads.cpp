// What the asset manager fetches, and what it deletes.
#include "engine/app/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "resource/AssetManager.h"
#include "resource/download/BatchDownloader.h"

#include <filesystem>

// Names that the lists don't know are dropped, and so are files already present. A name given
// twice makes one job, so two downloads don't write to the same path.
std::vector<OneshotJob> AssetManager::JobsFor(const List<std::string>& assetNames) const
{
    std::vector<OneshotJob> jobs;
    HashSet<std::string> seen;
    for (const std::string& name : assetNames)
        if (auto handle = GetAssetHandle(name); handle && seen.Add(name) && handle->IsReDownloadAsset())
            jobs.push_back({name, BuildAssetDownloadURL(*handle), BuildAssetLocalCachePathPreinSupported(name),
                            handle->manifestDataHash, handle->datasize});
    return jobs;
}

// The arguments are taken by value because the routine runs on over many frames, after the
// caller's own variables may be gone.
Routine AssetManager::DownloadAssetGroup(List<std::string> assetNames, Action<> finished, DownloadErrored errored,
                                         bool isProgress)
{
    // Groups take turns. The jobs are put together after this wait, so a file that the group
    // before has just fetched is no longer outdated and isn't fetched twice.
    while (currentDownloader)
        co_await NextFrame();

    // As long as a file is being written it doesn't count as there, neither in its new version nor in its old one.
    BatchDownloader downloader(JobsFor(assetNames),
                               {.onBegin = [this](const OneshotJob& job) { DeleteLocalDatahash(job.name); },
                                .onProgress = [this](const OneshotJob& job) { Remember(job); },
                                .onError = errored});
    currentDownloader = &downloader;
    if (isProgress)
        ObserveManager.download.RegistorDownloader(&downloader);
    while (!downloader.Update(ObserveManager.AimParallelNum())) {
        co_await NextFrame();
        if (resumedAt >= 0) {   // connections seldom survive the background
            // resumedAt is read again in each round. After a return at 100 the downloads resume at
            // 101, but another return at 100.5 moves that to 101.5.
            while (Clock::Now() < resumedAt + 1)
                co_await NextFrame();
            resumedAt = -1;
            downloader.Resume();
        }
    }
    // Cleared before the callback, so that a group started from there doesn't find this one still
    // in its way.
    currentDownloader = nullptr;
    if (isProgress)
        ObserveManager.download.SetForceComplete(true);
    finished();
}

// The hash is saved first. If that throws, the handle isn't marked as present, and the file will
// be fetched again. For the lists themselves the mark is left as it was.
void AssetManager::Remember(const OneshotJob& job)
{
    SaveLocalDatahash(job.name, job.md5);
    if (auto handle = GetAssetHandle(job.name); handle && !handle->IsManifests())
        handle->SetReDownloadAsset(false);
}

Routine AssetManager::DownloadAsset(std::string assetName, Action<> finished, DownloadErrored errored, bool isProgress)
{
    return DownloadAssetGroup({assetName}, std::move(finished), std::move(errored), isProgress);
}

// The lists of files get in through extCheckList alone, whatever their category. Its entries are
// compared without folders, so "hello.acb" finds "v/hello.acb". A name that fits both ways is
// still added once, since the loop goes over the handles.
List<std::string> AssetManager::GetAssetDiffList(const List<std::string>& filter,
                                                 const List<std::string>& extCheckList) const
{
    List<std::string> names;
    HashSet<std::string> wanted;
    for (const std::string& fileName : extCheckList)
        wanted.Add(fileName);
    for (const auto& [name, handle] : handleDictionary)
        if (((!handle->IsManifests() && isDownloadHandle(filter, *handle)) ||
             (wanted.Count() && wanted.Contains(handle->CalcBaseName()))) &&
            handle->IsReDownloadAsset())
            names.Add(name);
    return names;
}

// The prefix is compared as plain text: "m" takes in "m/c" as well as "m/t/a". Files are found
// through their handles, so nothing is deleted before the lists are registered. An error ends in
// the dialog and doesn't reach the caller.
void AssetManager::ClearLocalCache(const std::string& prefix)
{
    try {
        List<std::string> names;
        for (const auto& [name, handle] : handleDictionary)
            if (name.starts_with(prefix) &&
                isDownloadHandle(AssetBundleEditorTag::ARRAY_DOWNLOAD_CATEGORY_TEMP, *handle))
                names.Add(name);
        // In this order, so that none is missed when only a part of it gets done.
        DeleteLocalDatahashByList(names);
        // The hashes are gone by now. If a removal throws, the files left over have no hash and so
        // count as missing; the other way round, a hash could remain for a file that is gone.
        for (const std::string& name : names) {
            handleDictionary[name]->SetReDownloadAsset(true);
            std::filesystem::remove(BuildAssetLocalCachePathPreinSupported(name));
        }
    } catch (const std::exception& error) {
        Log::Warning("can't delete the downloads '" + prefix + "...': " + error.what());
        HandleExceptionToResetDialog(AssetDefine::eExceptionCode::CLEAR_LOCAL_CACHE);
    }
}

void AssetManager::ClearSoundFileAll()
{
    ClearSoundFileBgm();
    ClearSoundFileSe();
    ClearSoundFileVoice();
}

void AssetManager::ClearTempAssetAll()
{
    for (const char* prefix : {"a/t", "m/t", "b/t", "s/t", "v/t"})
        ClearLocalCache(prefix);
}

void AssetManager::ClearAllAssetFile()
{
    // Forgets the hashes before the files go, for the same reason as in ClearLocalCache. The
    // handles keep their marks and the folders aren't made again, so StartWithStore calls this
    // before it makes the folders and before others can reach the manager.
    DeleteAllLocalDatahash();
    for (const char* folder : CACHE_FOLDERS) {
        // A folder that can't be deleted doesn't stop the others.
        std::error_code ignored;
        std::filesystem::remove_all(GetAssetSaveRootPath() + folder, ignored);
    }
}
