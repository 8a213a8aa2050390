#include "server/Downloads.h"

#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/base/Hash.h"
#include "server/BundlePacker.h"
#include "sound/SoundTables.h"

#include <filesystem>
#include <fstream>
#include <unistd.h>
#include <unordered_map>

static constexpr char CATEGORY[] = "common", TEMPORARY[] = "everytmp";
static constexpr char EARLY[] = "tutorial0";   // what the first tutorial is heard with

// Sounds and movies lie in the build under the names with which they are downloaded. Some come with the program.
static bool IsDownloaded(const std::filesystem::path& file)
{
    bool isSound = file.extension() == ".acb" || file.extension() == ".awb";
    std::string name = file.stem();
    return isSound ? name != SoundTables::PREINSTALL_CUESHEET : file.extension() == ".usm" && !name.ends_with("_h264");
}

// "m/vote_00102.usm" is the second movie of the first vote.
static bool IsOfVote(const std::string& name) { return name.starts_with("m/vote_"); }

// All votes open with the movies of the first one.
void Downloads::RepeatEachYear(const std::string& name)
{
    constexpr int VOTES = 18;
    const File first = files[name];
    for (int vote = 2; vote <= VOTES; vote++) {
        std::string own = name;
        own.replace(name.rfind('_') + 1, 3, Format("{0:D3}", vote));
        files[own] = {own, first.hash, first.category, first.content};
    }
}

// The hashes of the last start lie in the build: to read all the files again would take a second.
class KnownHashes {
public:
    explicit KnownHashes(const std::string& builtFolder) : path(builtFolder + "/hashes")
    {
        std::ifstream file(path);
        for (std::string key, hash; file >> key >> hash;)
            known[key] = hash;
    }
    ~KnownHashes()
    {
        if (!isChanged)
            return;
        std::string unfinished = path + "." + std::to_string(getpid());   // others may be starting, too
        std::ofstream file(unfinished);
        for (const auto& [key, hash] : used)
            file << key << " " << hash << "\n";
        file.close();
        std::error_code error;   // without the list the next start takes longer, no more
        if (file)
            std::filesystem::rename(unfinished, path, error);
        else
            std::filesystem::remove(unfinished, error);
    }
    std::string Of(const FileParts& content)
    {
        std::string key = content.Key();
        auto [found, isNew] = known.try_emplace(key);
        if (isNew)
            found->second = content.Hash();
        isChanged |= isNew;
        return used[key] = found->second;
    }

private:
    std::string path;
    std::unordered_map<std::string, std::string> known, used;
    bool isChanged = false;
};

Downloads::Downloads(const std::string& contentFolder, const std::string& builtFolder)
{
    KnownHashes hashes(builtFolder);
    for (auto& [name, bundle] : PackBundles(contentFolder, builtFolder))
        Add(name, bundle.category, bundle.content, hashes.Of(bundle.content));

    std::filesystem::path built = builtFolder;
    for (const auto& [folder, prefix] : {std::pair{built / "sounds", ""}, {built / "movies", "m/"}}) {
        if (!std::filesystem::exists(folder))
            continue;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
            if (!IsDownloaded(entry.path()))
                continue;
            std::string name = prefix + entry.path().lexically_relative(folder).string();
            bool isEarly = name.starts_with("s/") || name.starts_with("b/");
            bool isForOnce = name.substr(1, 3) == "/t/" || IsOfVote(name);
            FileParts content;
            content.AddFile(entry.path());
            Add(name, isForOnce ? TEMPORARY : isEarly ? EARLY : CATEGORY, content, hashes.Of(content));
            if (IsOfVote(name))
                RepeatEachYear(name);
        }
    }
    MakeLists();
}

void Downloads::Add(const std::string& name, const std::string& category, FileParts content, const std::string& hash)
{
    files[name] = {name, hash, category, std::make_shared<const FileParts>(std::move(content))};
}

// "a/textures_bg_1.kesp" stands in the list of textures. Templates are made for one version of the program, which has
// its own list of them.
static std::string ListOf(const std::string& name)
{
    if (name.starts_with("m/"))
        return "movie2manifest";
    if (!name.starts_with("a/"))
        return "sound2manifest";
    std::string kind = name.substr(2, name.find('_') - 2);
    return (kind == "templates" ? "bdl" : kind) + "_assetmanifest";
}

static std::string Row(const std::string& name, const std::string& hash, const std::string& category, size_t size)
{
    return name + "," + hash + "," + category + "," + std::to_string(size) + "\n";
}

void Downloads::MakeLists()
{
    addresses.clear();
    std::map<std::string, std::string> lists;
    for (const auto& [name, file] : files) {
        std::string folder = name[0] == 'a' ? "AssetBundles/" : name[0] == 'm' ? "Movie/" : "Sound/";
        addresses["/dl/pool/" + folder + file.hash.substr(0, 2) + "/" + file.hash] = file;
        lists[ListOf(name)] += Row(name, file.hash, file.category, file.content->Size());
    }

    std::string templates = std::exchange(lists["bdl_assetmanifest"], ""), all;
    for (const auto& [name, rows] : lists)
        all += rows;
    char digits[9];
    std::snprintf(digits, sizeof(digits), "1%07u", std::stoi(Md5Text(all).substr(0, 7), nullptr, 16) % 10'000'000u);
    resourceVersion = digits;
    bundleVersion = "_" + Md5Text(templates).substr(0, 8);

    // The addresses that CustomPreference makes.
    std::string version = "/dl/Resources/" + resourceVersion + "/Jpn/";
    std::string bundles = "AssetBundles/" + Utility::GetRuntimePlatform() + "/";
    AddList("/dl/Bundles/" + bundleVersion + "/Jpn/" + bundles, "bdl_assetmanifest", templates);
    AddList(version + "Sound/", "sound2manifest", lists["sound2manifest"]);
    for (const char* quality : {"", "High/", "Low/"})
        AddList(version + "Movie/PC/" + quality, "movie2manifest", lists["movie2manifest"]);

    std::string listOfLists;
    for (const auto& [name, rows] : lists)
        if (name.ends_with("_assetmanifest") && !name.starts_with("bdl")) {
            listOfLists += Row("manifest/" + name, Md5Text(rows), CATEGORY, rows.size());
            AddList(version + bundles, name, rows);
        }
    AddList(version + bundles, "manifest_assetmanifest", listOfLists);
}

void Downloads::AddList(const std::string& folder, const std::string& name, const std::string& rows)
{
    std::string fullName = "manifest/" + name;
    FileParts content;
    content.Add(rows);
    addresses[folder + fullName] = {fullName, Md5Text(rows), CATEGORY, std::make_shared<const FileParts>(content)};
}

// A client that has never logged in knows no versions but those with which it came, and gets the present ones.
const Downloads::File* Downloads::Find(const std::string& address) const
{
    static const std::string PROGRAMS = "/dl/Bundles/", FIRST = "/dl/Resources/10000000/";
    std::string own = address;
    if (size_t language = address.find("/Jpn/"); address.starts_with(PROGRAMS) && language != address.npos) {
        // The program's own version stands before that of its templates.
        std::string version = address.substr(PROGRAMS.size(), language - PROGRAMS.size());
        if (version.ends_with(bundleVersion) || version.find('_') == version.npos)
            own = PROGRAMS + bundleVersion + address.substr(language);
    } else if (address.starts_with(FIRST))
        own = "/dl/Resources/" + resourceVersion + address.substr(FIRST.size() - 1);
    auto found = addresses.find(own);
    return found == addresses.end() ? nullptr : &found->second;
}

bool Downloads::Change(const std::string& name)
{
    auto found = files.find(name);
    if (found == files.end())
        return false;
    FileParts content = *found->second.content;
    content.Add("\n");   // what follows the assets of a bundle doesn't matter
    Add(name, found->second.category, content, content.Hash());
    MakeLists();
    return true;
}
