/*
 * Starts the asset layer, keeps the handles of listed files, and turns asset names into paths on
 * the disk. At the start it waits for the save data, clears a broken or unwanted cache, makes the
 * folders, and only then puts itself into the Toolbox. A file counts as outdated by a mark in its
 * handle, which comes from the stored hash or is set here. Errors that nothing else can mend end
 * in one dialog that starts the game over.
 */
#include "resource/AssetManager.h"

#include "core/device/QualityManager.h"
#include "core/save/SavedataManager.h"
#include "core/util/Cryptographer.h"
#include "engine/app/Clock.h"
#include "engine/app/Files.h"
#include "engine/base/Log.h"
#include "engine/scene/Assets.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <filesystem>

void AssetManager::Wake()
{
    // The Ref makes this callback answer null once the manager is gone, since the callback may
    // outlive it.
    Assets::SetDownloads(
        [manager = Ref(this)](const std::string& place) { return manager ? manager->FindInBundles(place) : nullptr; });
}

void AssetManager::Start() { StartRoutine(StartWithStore()); }

Routine AssetManager::StartWithStore()
{
    while (!Toolbox::SavedataManager)
        co_await NextFrame();
    // Somebody may also have deleted a part of the files by hand.
    auto count = std::ranges::count_if(CACHE_FOLDERS, [](const char* folder) {
        return std::filesystem::is_directory(GetAssetSaveRootPath() + folder);
    });
    // No folder at all is a fresh device and all of them is a normal one. Anything between, such
    // as 10 of the 11, means that files may be missing while their hashes are still remembered.
    bool isBroken = count > 0 && count < std::ssize(CACHE_FOLDERS);
    if (isBroken || Toolbox::SavedataManager->GetBool(eSaveKey::DATA_FILE_CACHE_CLEAR)) {
        ClearAllAssetFile();
        // Reset after the clearing, so that a start that is cut short clears again the next time.
        Toolbox::SavedataManager->SetBool(eSaveKey::DATA_FILE_CACHE_CLEAR, false);
    }
    try {
        MakeFolders();
    } catch (const FileError& error) {
        Log::Warning(error.what());   // InitializeAssets tries again, and tells the player
    }
    Toolbox::AssetManager = this;
    QualityManager::OnMovieQualityLevel = Bind(this, &AssetManager::ForgetDownloadedManifestVersions);
}

void AssetManager::MakeFolders()
{
    for (const char* folder : CACHE_FOLDERS)
        Files::MakeFolder(GetAssetSaveRootPath() + folder);
}

void AssetManager::Update() { ObserveManager.WatchFrame(World::Current().UnscaledDeltaTime()); }

void AssetManager::OnApplicationPause(bool isPaused)
{
    if (!isPaused)
        resumedAt = Clock::Now();
}

void AssetManager::RegistHandle(Shared<AssetHandle> handle)
{
    if (!handleDictionary.ContainsKey(handle->name))
        handleDictionary.Add(handle->name, handle);
}

bool AssetManager::isDownloadHandle(const List<std::string>& categories, const AssetHandle& handle)
{
    return categories.Contains(handle.strCategory);
}

// Changes the marks and not the stored hashes, which is why CheckRedownloadAnew can bring the real
// state back.
void AssetManager::setIsRedownloadAll(const std::string& prefix, bool isOutdated)
{
    for (const auto& [name, handle] : handleDictionary)
        if (name.starts_with(prefix))
            handle->SetReDownloadAsset(isOutdated);
}

void AssetManager::CheckRedownloadAnew(const std::string& prefix)
{
    for (const auto& [name, handle] : handleDictionary)
        if (name.starts_with(prefix))
            handle->CheckReDownloadAnew();
}

// Before the lists are read there is no handle, and forgetting the hash is enough: the handle made
// later finds none and counts as outdated.
void AssetManager::DownloadAgain(const std::string& assetName)
{
    DeleteLocalDatahash(assetName);
    if (auto handle = GetAssetHandle(assetName))
        handle->SetReDownloadAsset(true);
}

List<std::string> AssetManager::FindAssetNames(const std::string& beginning, const std::string& ending)
{
    // Both ends are escaped so that wildcards in a name stand for themselves; the "%" between them
    // matches whatever lies there. The search covers remembered files, not the lists.
    return FindLocalDatahashByPattern(EscapeLocalDatahashPattern(beginning) + "%" + EscapeLocalDatahashPattern(ending));
}

std::string AssetManager::AssetNameToCryptAtRelease(const std::string& assetName)
{
    // For "m/opening.usm" this is 2, so "m/" stays readable and "opening.usm" is hashed. Without a
    // slash, npos + 1 wraps to 0 and the whole name is hashed.
    size_t file = assetName.find_last_of('/') + 1;
    return assetName.substr(0, file) + Cryptographer::ComputeSHA1(assetName.substr(file));
}

bool AssetManager::AssetFileExists(const std::string& assetName)
{
    return std::filesystem::is_regular_file(BuildAssetLocalCachePathPreinSupported(assetName));
}

std::string AssetManager::LoadFileToString(const std::string& assetName)
{
    return Assets::ReadFile(BuildAssetLocalCachePathPreinSupported(assetName));
}

// The lists of files may be to blame, so the next start fetches them all.
Routine AssetManager::ExceptionStopper(Routine guarded)
{
    try {
        co_await guarded;
        co_return;
    } catch (const std::exception& error) {
        Log::Warning(std::string("only starting over can help: ") + error.what());
    }
    // This stands after the handler because the endless wait below needs co_await, which C++
    // forbids inside a catch block. Success has already returned above.
    HandleExceptionToResetDialog(AssetDefine::eExceptionCode::SHOW_APPLICATION_ERROR_DIALOG);
    ForgetDownloadedManifestVersions();
    DeleteLocalDatahashByPrefix("manifest/");
    while (true)
        co_await NextFrame();
}

void AssetManager::HandleExceptionToResetDialog(AssetDefine::eExceptionCode exceptionCode, Action<> callBackAction)
{
    // The first call wins. Later ones open no second dialog, and their actions are dropped.
    if (!std::exchange(IsOpenHandleExceptionToResetDialog, true))
        OpenResetDialog(exceptionCode, callBackAction);
}
