// One file that the server's lists name: what it is, and whether this device has its present version.
#pragma once

#include "engine/base/Fields.h"

#include <optional>

enum class eUnloadType : uint8_t {
    None,     // closed by every change of the screen
    Common,   // only on request
    Temp,     // once the next screen is there, or on request
};

class AssetHandle {
public:
    enum class AssetType : uint8_t { Manifests, AppResBundle, AssetBundle, Sound, Movie };

    // Without a hash it counts as outdated whatever lies on the device.
    AssetHandle(std::string name, std::string expectedDataHash, std::string category, int size, AssetType assetType);

    const std::string name;               // "a/textures_icon_1.kesp"
    const std::string manifestDataHash;   // of the present version, and its address on the server
    const std::string strCategory;        // when it is downloaded
    const int datasize;                   // in bytes
    const AssetType assetType;
    eUnloadType unloadFlag = eUnloadType::None;
    bool reference = false;   // its bundle is open

    bool IsAssetBundle() const { return assetType == AssetType::AppResBundle || assetType == AssetType::AssetBundle; }
    bool IsManifests() const { return assetType == AssetType::Manifests; }
    std::string CalcBaseName() const { return name.substr(name.find_last_of('/') + 1); }

    // Whether it must be downloaded, as its hash on this device says, or as somebody has set it.
    bool IsReDownloadAsset() const;
    void SetReDownloadAsset(bool isOutdated) { redownload = isOutdated; }
    void CheckReDownloadAnew() { redownload = {}; }

private:
    mutable std::optional<bool> redownload;   // once it was looked up
};
