/*
 * Finds the program's content, reads it, and keeps loaded assets by type and name. Downloads can
 * stand in for the program's own files, but only while a UseDownloads has switched them on. Load
 * looks at that switch each time and chooses between two separate stores, so both forms of an
 * asset can exist side by side. A type needs SetLoader before Load can find anything for it.
 */
#include "engine/scene/Assets.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <typeindex>
#include <utility>

// Linux links /proc/self/exe to the running program, so the result doesn't depend on the working
// directory.
static std::filesystem::path ProgramFolder() { return std::filesystem::read_symlink("/proc/self/exe").parent_path(); }

// Above the program's own file: build/play/starloom lies beside content/, and so may an installed copy.
const std::string& Assets::ContentFolder()
{
    static const std::string folder = [] {
        // Climbs until only the root is left, which isn't tried itself. If the search throws,
        // `folder` stays unset and the next call searches again.
        for (std::filesystem::path place = ProgramFolder(); place.has_relative_path(); place = place.parent_path())
            if (std::filesystem::exists(place / "content/templates"))
                return (place / "content").string();
        throw std::runtime_error("the folder 'content' is missing: it belongs beside or above the program");
    }();
    return folder;
}

std::string Assets::ReadFile(const std::string& path)
{
    std::string text;
    std::error_code isUnknown;   // of a pipe
    if (uintmax_t size = std::filesystem::file_size(path, isUnknown); !isUnknown)
        text.reserve(size);
    std::ifstream file(path, std::ios::binary);
    char piece[1 << 15];
    // The last read usually fails but still brings bytes, so gcount decides too: 40000 bytes come
    // as 32768, then 7232, then none.
    while (file.read(piece, sizeof(piece)) || file.gcount() > 0)
        text.append(piece, static_cast<size_t>(file.gcount()));
    // A file that couldn't be opened never reaches its end, so it is reported here as well. An
    // empty file does reach it and gives an empty text.
    if (!file.eof())
        throw std::runtime_error("can't read the file '" + path + "'");
    return text;
}

static std::function<const std::string*(const std::string&)> findDownload;
static bool usesDownloads = false;

void Assets::SetDownloads(std::function<const std::string*(const std::string&)> find)
{
    findDownload = std::move(find);
}
// Keeps the earlier setting and puts it back at the end of the scope, even after an exception, so
// uses can be nested.
Assets::UseDownloads::UseDownloads(bool yes) : before(std::exchange(usesDownloads, yes)) {}
Assets::UseDownloads::~UseDownloads() { usesDownloads = before; }

static const std::string* FindDownload(const std::string& place)
{
    return usesDownloads && findDownload ? findDownload(place) : nullptr;
}
bool Assets::IsDownloaded(const std::string& place) { return FindDownload(place) != nullptr; }

static std::optional<std::string> ReadOwnContent(const std::string& place)
{
    static const std::string built = ProgramFolder() / "content";
    // The content beside the program comes first and wins when both folders have the file.
    for (const std::string& folder : {built, Assets::ContentFolder()})
        if (std::string path = folder + "/" + place; std::filesystem::is_regular_file(path))
            return Assets::ReadFile(path);
    return {};
}

std::optional<std::string> Assets::ReadContent(const std::string& place)
{
    const std::string* download = FindDownload(place);
    return download ? std::optional(*download) : ReadOwnContent(place);
}

namespace {

struct AssetClass {
    struct Download {
        Object* object;
        std::unique_ptr<Object> made;   // null when it is the program's own
    };

    std::string folder;
    std::vector<std::string> endings;
    Assets::Loader loader;
    std::map<std::string, std::unique_ptr<Object>> own;   // by their names
    std::map<std::string, Download> downloads;

    Object* LoadOwn(const std::string& name)
    {
        auto& asset = own[name];
        if (!asset) {
            // The loader may read further content. With downloads switched off, the program's own
            // asset is made of its own files only, whoever asks for it first.
            Assets::UseDownloads use(false);
            asset = loader(name);
        }
        return asset.get();
    }

    // When the program uses the very same already, a second one would only cost memory and draw calls.
    Object* LoadDownload(const std::string& name)
    {
        auto [found, isNew] = downloads.try_emplace(name);
        auto& [object, made] = found->second;
        // Shares the program's own asset only if it is loaded already and the files of all endings
        // are equal; a file absent on both sides counts as equal. Looking it up may leave an empty
        // entry in `own`, which LoadOwn takes as not loaded.
        if (isNew && own[name] && std::ranges::all_of(endings, [&](const std::string& ending) {
                std::string place = folder + name + ending;
                return Assets::ReadContent(place) == ReadOwnContent(place);
            }))
            object = own[name].get();
        else if (isNew)
            object = (made = loader(name)).get();
        return object;
    }
};

std::map<std::type_index, AssetClass>& AssetClasses()
{
    static std::map<std::type_index, AssetClass> classes;
    return classes;
}

}

void Assets::SetLoader(const std::type_info& type, const std::string& folder, std::vector<std::string> endings,
                       Loader loader)
{
    // A second call for the same type replaces the loader but keeps what is already loaded.
    AssetClass& assets = AssetClasses()[type];
    assets.folder = folder + "/";
    assets.endings = std::move(endings);
    assets.loader = loader;
}
bool Assets::HasLoader(const std::type_info& type) { return AssetClasses().contains(type); }

Object* Assets::Load(const std::type_info& type, const std::string& name)
{
    auto found = AssetClasses().find(type);
    if (found == AssetClasses().end())
        return nullptr;
    AssetClass& assets = found->second;
    // The first ending alone decides whether an asset counts as downloaded, so each type needs at
    // least one.
    return IsDownloaded(assets.folder + name + assets.endings[0]) ? assets.LoadDownload(name) : assets.LoadOwn(name);
}

void Assets::UnloadDownload(const std::string& place)
{
    // The place must match folder, name and ending together, and any one of an asset's files is
    // enough. Objects made from the download are destroyed, so pointers to them must be given up
    // before; shared ones live on in `own`. The next Load decides anew.
    for (auto& [type, assets] : AssetClasses())
        std::erase_if(assets.downloads, [&](const auto& asset) {
            return std::ranges::any_of(
                assets.endings, [&](const std::string& ending) { return place == assets.folder + asset.first + ending; });
        });
}
