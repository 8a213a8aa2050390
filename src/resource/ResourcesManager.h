// Where resources come from and how large pictures are, which holds for all of them. Whoever wants to load one by its id
// asks the ResourceManager.
#pragma once

#include "core/Toolbox.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Component.h"

class ResourcesManager final : public Component {
public:
    // Whether they come in downloaded bundles: as soon as the lists of downloads are read. Until then all is built in.
    bool IsUseAssetBundle() const { return useAssetBundle; }
    void UseAssetBundle(bool enabled) { useAssetBundle = enabled; }

    void RegistCommonAsset(const List<std::string>& assetNames);   // they stay open over screen changes
    void RemoveAssetForceTemporary();
    bool isExistsAssetFile(const std::string& fileName) const;     // on this device, in its present version

    // A picture, atlas or the like by its name: a downloaded one if it is in an open bundle, else the program's own.
    template <class T>
    Ref<T> LoadObject(const std::string& objectName) const
    {
        Assets::UseDownloads use(useAssetBundle);
        return Assets::Load<T>(objectName);
    }

    // Devices of the lower level have pictures of half the size, which are drawn at twice it.
    static float TextureScaleRatio();
    static float AtlasValueRatio() { return 1 / TextureScaleRatio(); }
    static int calcTextureSize(int size) { return static_cast<int>(static_cast<float>(size) * TextureScaleRatio()); }
    static Vector2 calcTextureSize(Vector2 size) { return size * TextureScaleRatio(); }
    static int calcAtlasValue(int value, float rate)
    {
        return static_cast<int>(static_cast<float>(value) * rate + 0.5f);
    }

private:
    void Start() override { Toolbox::ResourcesManager = this; }

    bool useAssetBundle = false;
};
