// The framework's door to downloaded files and the objects in them. It only opens so far: nothing is downloaded yet, so
// no file is known and no bundle opens.
#pragma once

#include "core/Toolbox.h"
#include "engine/app/Application.h"
#include "engine/base/Dictionary.h"
#include "engine/scene/Component.h"
#include "resource/AssetHandle.h"

class AssetManager final : public Component {
public:
    // The files that a list of downloads names.
    bool loaded = false;   // all lists are read
    Shared<AssetHandle> GetAssetHandle(const std::string& assetName) const
    {
        return handleDictionary.Get(assetName, nullptr);
    }
    void RegistHandle(Shared<AssetHandle> handle)
    {
        if (!handleDictionary.ContainsKey(handle->name))
            handleDictionary.Add(handle->name, handle);
    }
    List<std::string> FindAssetNames(const std::string& beginning, const std::string& ending) const
    {
        List<std::string> names;
        for (const auto& [name, handle] : handleDictionary)
            if (name.starts_with(beginning) && name.ends_with(ending))
                names.Add(name);
        return names;
    }

    // Bundles and the objects in them.
    bool OpenBundle(const std::string& /*assetName*/) { return false; }
    bool HasObjectList(const std::string& /*assetName*/) const { return false; }
    Ref<Object> LoadObject(const std::string& /*path*/) const { return nullptr; }   // from an open bundle
    void CloseBundle(AssetHandle& handle) { handle.reference = false; }
    void UnloadAssetAll() { CloseAll(eUnloadType::None); }
    void UnloadTemporaryAssetAll() { CloseAll(eUnloadType::Temp); }
    void ClearAssetCacheAssetBundle() { handleDictionary.Clear(); }

    void ForgetDownloadedManifestVersions() {}
    void SaveLongLocalDatahash(const std::string& /*key*/, int64_t /*value*/) {}

    // Where a downloaded file lies on this device.
    std::string BuildAssetLocalCachePathPreinSupported(const std::string& assetName) const
    {
        return Application::DataFolder() + "/" + assetName;
    }

private:
    void Start() override { Toolbox::AssetManager = this; }

    void CloseAll(eUnloadType type)
    {
        for (auto& [name, handle] : handleDictionary)
            if (handle->reference && handle->unloadFlag == type)
                CloseBundle(*handle);
    }

    Dictionary<std::string, Shared<AssetHandle>> handleDictionary;
};
