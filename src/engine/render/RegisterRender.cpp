#include "engine/render/RegisterRender.h"

#include "engine/render/Atlas.h"
#include "engine/render/Camera.h"
#include "engine/scene/Assets.h"

#include <filesystem>

// tools/pack writes here when the program is built.
static const std::string& PackedPictures()
{
    static const std::string folder =
        std::filesystem::read_symlink("/proc/self/exe").parent_path().string() + "/content/pictures/";
    return folder;
}

static std::unique_ptr<Texture> LoadPackedTexture(const std::string& name)
{
    std::string path = PackedPictures() + name + ".png";
    if (!std::filesystem::exists(path))
        return nullptr;
    auto texture = std::make_unique<Texture>(Assets::ReadFile(path));
    texture->name = name;
    return texture;
}

static Object* FindTexture(const std::string& name)
{
    static std::unordered_map<std::string, std::unique_ptr<Texture>> textures;
    auto& texture = textures[name];
    if (!texture)
        texture = LoadPackedTexture(name);
    return texture.get();
}

static Object* FindAtlas(const std::string& name)
{
    static std::unordered_map<std::string, std::unique_ptr<Atlas>> atlases;
    auto& atlas = atlases[name];
    std::string index = PackedPictures() + name + ".atlas";
    if (!atlas && std::filesystem::exists(index))
        atlas = std::make_unique<Atlas>(Assets::ReadFile(index), LoadPackedTexture(name));
    return atlas.get();
}

void RegisterRender()
{
    REGISTER(Camera);
    Assets::SetLoader(typeid(Texture), FindTexture);
    Assets::SetLoader(typeid(Atlas), FindAtlas);
}
