// The framework's door to downloaded files. It only opens so far: nothing is downloaded yet.
#pragma once

#include "core/Toolbox.h"
#include "engine/app/Application.h"
#include "engine/scene/Component.h"

class AssetManager final : public Component {
public:
    void UnloadAssetAll() {}
    void ClearAssetCacheAssetBundle() {}
    void ForgetDownloadedManifestVersions() {}
    void SaveLongLocalDatahash(const std::string& /*key*/, int64_t /*value*/) {}

    // Where a downloaded file lies on this device.
    std::string BuildAssetLocalCachePathPreinSupported(const std::string& assetName) const
    {
        return Application::DataFolder() + "/" + assetName;
    }

private:
    void Start() override { Toolbox::AssetManager = this; }
};
