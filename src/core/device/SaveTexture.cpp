/*
 * Writes textures as PNG files once the permission is given. Both ways in settle the path at once
 * and go through SaveWithPermission, which asks PermissionManager and does the writing in its
 * answer, at the end of the frame. Errors while writing become FAILED and a line in the log, and
 * don't reach the caller as exceptions.
 */
#include "core/device/SaveTexture.h"

#include "core/device/PermissionManager.h"
#include "engine/app/Application.h"
#include "engine/app/Files.h"
#include "engine/base/Log.h"
#include "engine/render/Texture.h"

#include <filesystem>
#include <fstream>

// A std::string can't be made from the null that getenv returns for an unset variable.
static std::string ValueOf(const char* variable)
{
    const char* value = getenv(variable);
    return value ? value : "";
}

// Desktops write it down as XDG_PICTURES_DIR="$HOME/Pictures".
std::string SaveTexture::PictureFolder()
{
    std::string folder = ValueOf("XDG_PICTURES_DIR"), home = ValueOf("HOME"), config = ValueOf("XDG_CONFIG_HOME");
    std::ifstream settings((config.empty() ? home + "/.config" : config) + "/user-dirs.dirs");
    constexpr std::string_view BEGIN = "XDG_PICTURES_DIR=\"", HOME = "$HOME";
    // Reads only while no folder is known, so the environment goes before the file. The text up to
    // the last quote counts: XDG_PICTURES_DIR="$HOME/Bilder" gives $HOME/Bilder.
    for (std::string line; folder.empty() && std::getline(settings, line);)
        if (line.starts_with(BEGIN))
            folder = line.substr(BEGIN.size(), line.rfind('"') - BEGIN.size());
    // No shell has read the line, so $HOME is replaced here, at the beginning only.
    if (folder.starts_with(HOME))
        folder.replace(0, HOME.size(), home);
    return folder.empty() ? home + "/Pictures" : folder;
}

std::string SaveTexture::ToFileName(eSaveTextureType type, DateTime now)
{
    return (type == eSaveTextureType::MY_PROFILE ? "myprofilecard_" : "clanprofilecard_") +
           now.ToString("hh-mm-ss_dd-MM-yy") + ".png";
}

static eSaveTextureResult saveTexture(const Texture& texture, const std::string& path)
{
    try {
        // The folder may not exist yet, for example when the fallback "Pictures" was taken.
        Files::MakeFolder(std::filesystem::path(path).parent_path());
        Files::Replace(path, texture.Pixels().EncodePng());
        return eSaveTextureResult::SUCCESS;
    } catch (const std::exception& error) {
        Log::Info(std::string("a picture isn't saved: ") + error.what());
        return eSaveTextureResult::FAILED;
    }
}

static std::string FreePath(const std::filesystem::path& wanted)
{
    std::filesystem::path path = wanted;
    // With an error code exists() answers false where it would throw. The loop then ends, and a
    // real problem shows when the file is written.
    std::error_code unknown;
    // Each name is built from the wanted one, so after a_2.png comes a_3.png and not a_2_3.png.
    for (int number = 2; std::filesystem::exists(path, unknown); number++)
        path.replace_filename(wanted.stem().string() + "_" + std::to_string(number) + wanted.extension().string());
    return path;
}

// The lambda copies the reference, the path and the callback, as they are needed after this call
// has returned. While another question is open Exec drops this one: nothing is saved and callback
// isn't called.
static void SaveWithPermission(Ref<Texture> texture, const std::string& path, Action<eSaveTextureResult> callback)
{
    auto permissions = PermissionManager::Instance();
    permissions->Exec(ePermission::SAVE_TEXTURE, Bind(permissions, [=](ePermissionResult result) {
                          // A null texture is told as FAILED too, and is never dereferenced.
                          bool isAllowed = result == ePermissionResult::SUCCESS && texture;
                          callback(isAllowed ? saveTexture(*texture, path) : eSaveTextureResult::FAILED);
                      }));
}

void SaveTexture::Exec(eSaveTextureType type, Ref<Texture> texture, DateTime now, Action<eSaveTextureResult> callback)
{
    SaveWithPermission(texture, FreePath(PictureFolder() + "/" + ToFileName(type, now)), callback);
}

// The name is fixed and no free one is sought, so each picture replaces the one before.
void SaveTexture::ExecCache(Ref<Texture> texture, Action<const std::string&, eSaveTextureResult> callback)
{
    std::string path = Application::DataFolder() + "/screen_shot.png";
    SaveWithPermission(texture, path,
                       Bind(PermissionManager::Instance(), [=](eSaveTextureResult result) { callback(path, result); }));
}
