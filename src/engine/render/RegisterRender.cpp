/*
 * Makes the render components known to the engine and gives the asset store a loader for textures
 * and one for atlases, both of which read below pictures/ and answer null when their file is
 * missing.
 */
#include "engine/render/RegisterRender.h"

#include "engine/render/Atlas.h"
#include "engine/render/Camera.h"
#include "engine/render/Scenery.h"
#include "engine/scene/Assets.h"

// tools/pack makes both kinds of files when the program is built.
static std::unique_ptr<Texture> ReadTexture(const std::string& name)
{
    std::optional<std::string> file = Assets::ReadContent("pictures/" + name + ".png");
    if (!file)
        return nullptr;
    auto texture = std::make_unique<Texture>(std::move(*file));
    texture->name = name;
    return texture;
}

static std::unique_ptr<Object> LoadTexture(const std::string& name) { return ReadTexture(name); }

static std::unique_ptr<Object> LoadAtlas(const std::string& name)
{
    // The index decides: without it the picture isn't read at all, while an index whose picture is
    // missing hands a null texture to the atlas.
    std::optional<std::string> index = Assets::ReadContent("pictures/" + name + ".atlas");
    return index ? std::make_unique<Atlas>(*index, ReadTexture(name)) : nullptr;
}

void RegisterRender()
{
    REGISTER(Camera);
    REGISTER(MeshRenderer);
    REGISTER(Scenery);
    Assets::SetLoader(typeid(Texture), "pictures", {".png"}, LoadTexture);
    Assets::SetLoader(typeid(Atlas), "pictures", {".atlas", ".png"}, LoadAtlas);
}
