/*
 * Brings three things into line: the bundle names in AssetBundleNameHashSet, the files in the
 * cache folders, and the stored hashes. The set of files is read from the disk once and then
 * passed to the steps that remove doubled files and outdated hashes.
 */
#include "resource/PreinAssetBundleManager.h"

#include "core/save/SavedataManager.h"
#include "resource/AssetManager.h"
#include "rules/TutorialState.h"

#include <filesystem>

void PreinAssetBundleManager::InitializeAfterManifestLoad()
{
    if (!TutorialState::IsStartTutorial() && !Toolbox::SavedataManager->GetBool(eSaveKey::StopRemoveTempAsset))
        Toolbox::AssetManager->ClearTempAssetAll();
}

HashSet<std::string> PreinAssetBundleManager::makeOuterAssetHashSet()
{
    // Entries have the form "folder/file", which the converted asset names must match. A missing
    // cache folder makes directory_iterator throw.
    HashSet<std::string> files;
    for (const char* folder : AssetManager::CACHE_FOLDERS)
        for (const auto& entry : std::filesystem::directory_iterator(AssetManager::GetAssetSaveRootPath() + folder))
            if (entry.is_regular_file())
                files.Add(folder + ("/" + entry.path().filename().string()));
    return files;
}

void PreinAssetBundleManager::cleanupStorageAssetBundle(const HashSet<std::string>& outerAssetHashSet)
{
    // The set passed in still lists the files removed here. That doesn't mislead
    // refreshLocalDataHash, which keeps these names anyway.
    for (const std::string& name : AssetBundleNameHashSet)
        if (outerAssetHashSet.Contains(AssetManager::AssetNameToCryptAtRelease(name)))
            std::filesystem::remove(AssetManager::BuildAssetLocalCachePathPreinSupported(name));
}

void PreinAssetBundleManager::refreshLocalDataHash(const HashSet<std::string>& outerAssetHashSet)
{
    // A key goes only if it is no variable, isn't in AssetBundleNameHashSet and has no file on the
    // disk.
    List<std::string> gone;
    for (const std::string& key : Toolbox::AssetManager->GetAllLocalDatahashPattern())
        if (!key.starts_with(AssetDefine::LOCAL_DB_VARIABLE_PREFIX) && !AssetBundleNameHashSet.Contains(key) &&
            !outerAssetHashSet.Contains(AssetManager::AssetNameToCryptAtRelease(key)))
            gone.Add(key);
    Toolbox::AssetManager->DeleteLocalDatahashByList(gone);
}

void PreinAssetBundleManager::addLocalDataHashFromPrein()
{
    // Names without an asset handle are left out, and the rest is saved in one call.
    Dictionary<std::string, std::string> hashes;
    for (const std::string& name : AssetBundleNameHashSet)
        if (auto handle = Toolbox::AssetManager->GetAssetHandle(name))
            hashes.Add(name, handle->manifestDataHash);
    Toolbox::AssetManager->SaveLocalDatahash(hashes);
}
