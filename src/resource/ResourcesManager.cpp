/*
 * Passes flags and questions about files on to the asset manager, and tells the scale of pictures
 * for this device.
 */
#include "resource/ResourcesManager.h"

#include "core/device/QualityManager.h"
#include "resource/AssetManager.h"

void ResourcesManager::RegistCommonAsset(const List<std::string>& assetNames)
{
    for (const std::string& name : assetNames)
        if (auto handle = Toolbox::AssetManager->GetAssetHandle(name))
            handle->unloadFlag = eUnloadType::Common;
}

void ResourcesManager::RemoveAssetForceTemporary() { Toolbox::AssetManager->UnloadTemporaryAssetAll(); }

bool ResourcesManager::isExistsAssetFile(const std::string& fileName) const
{
    auto handle = Toolbox::AssetManager->GetAssetHandle(fileName);
    // A file that has to be downloaded again counts as missing.
    return handle && !handle->IsReDownloadAsset();
}

float ResourcesManager::TextureScaleRatio()
{
    // On Level_1 calcTextureSize makes 100 of a picture's 50; elsewhere it stays 50.
    return QualityManager::GetAssetQualityLevel() == AssetQualityLevel::Level_1 ? 2 : 1;
}
