// A figure as it was loaded: its picture, and the skeleton that all live figures made of it share. What they hold of the
// skeleton outlives it; the picture doesn't.
#pragma once

#include "engine/render/Material.h"
#include "engine/skeleton/SkeletonData.h"

class SkeletonDataAsset final : public Object {
public:
    // The bytes of its files. Errors say what is wrong with them.
    SkeletonDataAsset(const std::string& json, std::string png);

    // Small figures come without bones: they take the skeleton that many share, and what their own file has replaces or
    // completes it. All figures have one scale, so asking again for the same changes nothing.
    void BuildSkeletonData(const std::string& baseBinary, float scale);
    void SetScale(float scale);

    const std::shared_ptr<SkeletonData>& GetSkeletonData() const { return data; }
    Texture& GetTexture() const { return *texture; }
    Material& GetMaterial() const { return *material; }

    // Adds all motions of a file, and answers their names. Those that are there already stay.
    List<std::string> AddAnimations(const std::string& binary);
    void RemoveAnimations(const List<std::string>& names);

private:
    void Build(const SkeletonFile& whole, float scale);

    SkeletonFile file;
    float builtScale = 0;   // of the skeleton that is there
    bool hasBase = false;
    std::shared_ptr<SkeletonData> data;
    std::unique_ptr<Texture> texture;
    std::unique_ptr<Material> material;
};
