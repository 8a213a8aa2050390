// How the asset manager gets the server's lists. One of them lists the others; each line of a list is a file: its name,
// its hash, its category and its size.
#include "core/device/CustomPreference.h"
#include "core/device/QualityManager.h"
#include "core/dispatch/ParallelJob.h"
#include "core/save/SavedataManager.h"
#include "core/util/Utility.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "resource/AssetManager.h"
#include "resource/ResourcesManager.h"

#include <algorithm>

using AssetType = AssetHandle::AssetType;

// GetManifestAssetType tells the lists apart by comparing with these names, so a list under
// another name counts as a list of asset bundles.
static const std::string manifestOfManifestName = "manifest/manifest_assetmanifest";
static const std::string appresManifestName = "manifest/bdl_assetmanifest";
static const std::string soundManifestName = "manifest/sound2manifest";
static const std::string movieManifestName = "manifest/movie2manifest";
static const std::string oldSoundManifestName = "manifest/soundmanifest";   // for older versions of the program

static constexpr size_t RESOURCE_HASH_DIR_DIGIT = 2;   // they name the folder on the server

// Gives the type of the files that a list names, not that of the list itself, whose handle has the
// type Manifests. Reading uses it to type the records, and BuildAssetDownloadURL to choose the
// address of a list.
static AssetType GetManifestAssetType(const std::string& manifestName)
{
    return manifestName == manifestOfManifestName ? AssetType::Manifests
           : manifestName == soundManifestName    ? AssetType::Sound
           : manifestName == movieManifestName    ? AssetType::Movie
           : manifestName == appresManifestName   ? AssetType::AppResBundle
                                                  : AssetType::AssetBundle;
}

// A file may only lie in one of the cache's own folders, whatever the list says, and must have a name there.
static Shared<AssetHandle> ReadRecord(const List<std::string>& fields, AssetType type)
{
    const std::string& name = fields[0];
    if (fields.Count() < 4)
        throw std::runtime_error("the server's list gives no hash, category and size for '" + name + "'");
    // The folder is compared as a whole, so nothing has to be resolved: "a/t/../x" has the folder
    // "a/t/..", which equals no cache folder. A name without a slash, or one that ends in a slash,
    // is refused before that.
    size_t slash = name.find_last_of('/');
    if (slash == name.npos || slash + 1 == name.size() ||
        !std::ranges::count(AssetManager::CACHE_FOLDERS, name.substr(0, slash)))
        throw std::runtime_error("the server's list names '" + name + "', which is no file of the cache");
    // A size that is no number, or is negative, becomes 0, so the sums over datasize can't shrink.
    return MakeShared<AssetHandle>(name, fields[1], fields[2], std::max(0, ParseInt(fields[3]).value_or(0)), type);
}

// They may name tens of thousands of files, so a worker reads them.
struct ManifestReading {
    void Run()
    {
        // The exception is kept for ReadManifests, which rethrows it once the job is over, so that
        // it takes the same way as the errors of that routine.
        try {
            for (const auto& [name, text] : texts)
                Utility::IterateCSV(
                    text,
                    [&, type = GetManifestAssetType(name)](const List<std::string>& fields) {
                        // The type belongs to the list, so it is worked out once for each text and
                        // not for each line.
                        handles.push_back(ReadRecord(fields, type));
                    },
                    false);
        } catch (...) {
            error = std::current_exception();
        }
    }

    std::vector<std::pair<std::string, std::string>> texts;   // by the names of the lists
    std::vector<Shared<AssetHandle>> handles;
    std::exception_ptr error;
};

Routine AssetManager::InitializeAssets(DownloadErrored errored, std::string commonShaderName)
{
    return ExceptionStopper(ReadManifests(std::move(errored), std::move(commonShaderName)));
}

// The parameters are taken by value because the routine goes on after its caller has returned;
// references could dangle at the first co_await.
Routine AssetManager::ReadManifests(DownloadErrored errored, std::string commonShaderName)
{
    MakeFolders();
    // This must be asked before the first download, because it judges by the lists that are on the
    // disk now and by the versions saved last time.
    bool isOutdated = ShouldDownloadKnownResourceManifests();
    // No list names the list of lists, so its handle is made by hand, without hash or size, before
    // it can be asked for by name.
    RegistHandle(MakeShared<AssetHandle>(manifestOfManifestName, "", "", 0, AssetType::Manifests));
    if (isOutdated)
        co_await DownloadAsset(manifestOfManifestName, nullptr, errored);
    List<std::string> names = RegisterManifests(isOutdated);
    co_await DownloadAssetGroup(names, nullptr, errored);

    // The routine and the job share this object, so it lives as long as either needs it. The texts
    // are loaded before the worker starts, and the handles are used only after it has ended.
    auto reading = MakeShared<ManifestReading>();
    for (const std::string& name : names)
        reading->texts.emplace_back(name, LoadFileToString(name));
    co_await ParallelJob::Dispatch([reading] { reading->Run(); });
    // This comes before the registration: one bad line in one list means that no record of these
    // lists gets into the dictionary.
    if (reading->error)
        std::rethrow_exception(reading->error);
    for (const Shared<AssetHandle>& handle : reading->handles)
        RegistHandle(handle);
    // Set only when all records are registered, so a refused list leaves it false, and the asset
    // bundles stay switched off.
    loaded = true;
    Toolbox::ResourcesManager->UseAssetBundle(true);

    co_await DownloadAsset("a/" + commonShaderName, nullptr, errored);
    // Last, because an exception on the way must leave the new versions unsaved: as long as they
    // differ from the saved ones, the next start takes the lists for outdated and fetches them
    // again.
    SaveDownloadedManifestVersions();
}

// The lists that there are: those of the list of lists, and three fixed ones.
List<std::string> AssetManager::RegisterManifests(bool isOutdated)
{
    List<std::string> names{appresManifestName};
    std::string text = LoadFileToString(manifestOfManifestName);
    List<List<std::string>> records = Utility::ConvertCSV(text, false);
    // A text that is cut off in its last line would otherwise lose that list silently, since the
    // loop below passes over records with fewer than four fields. A last line such as
    // "manifest/x,ab12,common" without a line break is refused.
    if (!text.empty() && !text.ends_with('\n') && records.Last().Count() < 4)
        throw std::runtime_error("the server's list of lists ends in the middle of a line");
    for (const List<std::string>& fields : records)
        if (fields.Count() >= 4 && fields[0] != oldSoundManifestName) {
            RegistHandle(ReadRecord(fields, AssetType::Manifests));
            // The bundle list is in `names` from the beginning, and the list of lists may name it
            // too; each list is to be fetched and read once.
            names.AddIfNoContains(fields[0]);
        }
    names.AddIfNoContains(soundManifestName);
    names.AddIfNoContains(movieManifestName);
    for (const std::string& name : names)
        if (!GetAssetHandle(name)) {   // only those that the list of lists names have a hash
            auto handle = MakeShared<AssetHandle>(name, "", "", 0, AssetType::Manifests);
            // Without a hash there is nothing to compare the file with, so the versions decide.
            // The bundle list has a version of its own; the others follow that of the resources.
            handle->SetReDownloadAsset(name == appresManifestName ? ShouldDownloadKnownBundleManifests() : isOutdated);
            RegistHandle(handle);
        }
    return names;
}

// The checks go from cheap to dear. The files are known to exist before the list of lists is read,
// and a single list whose local hash differs from its record is enough, even if the version is the
// same.
bool AssetManager::ShouldDownloadKnownResourceManifests()
{
    if (!CustomPreference::GetResourceVersionFixed() ||
        CustomPreference::GetCurrentResourceVersionName() != Toolbox::SavedataManager->GetString(eSaveKey::DL_RES_VER))
        return true;
    for (const std::string& name : {manifestOfManifestName, movieManifestName, soundManifestName})
        if (!AssetFileExists(name))
            return true;
    for (const List<std::string>& fields : Utility::ConvertCSV(LoadFileToString(manifestOfManifestName), false))
        if (fields.Count() >= 4 && fields[1] != GetLocalDatahash(fields[0]))
            return true;
    return false;
}

// Works like the check above for the one list that has its own version, but compares no hash.
bool AssetManager::ShouldDownloadKnownBundleManifests()
{
    return !CustomPreference::GetBundleVersionFixed() ||
           CustomPreference::GetCurrentAppResourceVersion() !=
               Toolbox::SavedataManager->GetString(eSaveKey::DL_BDL_VER) ||
           !AssetFileExists(appresManifestName);
}

void AssetManager::SaveDownloadedManifestVersions()
{
    Toolbox::SavedataManager->SetString(eSaveKey::DL_RES_VER, CustomPreference::GetCurrentResourceVersionName());
    Toolbox::SavedataManager->SetString(eSaveKey::DL_BDL_VER, CustomPreference::GetCurrentAppResourceVersion());
    Toolbox::SavedataManager->Save();
}

// Unlike SaveDownloadedManifestVersions, this doesn't call Save itself.
void AssetManager::ForgetDownloadedManifestVersions()
{
    Toolbox::SavedataManager->SetString(eSaveKey::DL_RES_VER, "");
    Toolbox::SavedataManager->SetString(eSaveKey::DL_BDL_VER, "");
}

// Its address has a folder for each quality.
Routine AssetManager::DownloadMovieManifest(DownloadErrored errored)
{
    // The name stays the same whatever the quality is, so the file on the disk has to be marked as
    // stale. The handle must be registered by then, which RegisterManifests does.
    GetAssetHandle(movieManifestName)->SetReDownloadAsset(true);
    return DownloadAsset(movieManifestName, nullptr, std::move(errored));
}

Routine AssetManager::ReadMovieManifestAnew(DownloadErrored errored)
{
    co_await DownloadMovieManifest(errored);
    // The loop runs over a copy, since removing entries from the dictionary that is being walked
    // would upset the loop, and `name` refers into the copy. The movie list itself stays: its type
    // is Manifests. Without the removal, movies that the new list lacks would remain known.
    for (const auto& [name, handle] : Dictionary(handleDictionary))
        if (handle->assetType == AssetType::Movie)
            handleDictionary.Remove(name);
    for (const List<std::string>& fields : Utility::ConvertCSV(LoadFileToString(movieManifestName), false))
        RegistHandle(ReadRecord(fields, AssetType::Movie));
}

// Fetches the list of the lowest quality only to add up its sizes. The path is rebuilt after each
// change of the quality, so that the addresses follow it. Afterwards the low list lies on the disk
// under the usual name, while the dictionary still holds the movies it had; ReadMovieManifestAnew
// is what brings both together.
Routine AssetManager::TryDownloadLowMovieManifestAndCountSize(DownloadErrored errored)
{
    MovieQualityLevel chosen = QualityManager::GetMovieQualityLevel();
    QualityManager::SetMovieQualityLevel(MovieQualityLevel::Level_1);
    CustomPreference::createResourcePath();
    co_await DownloadMovieManifest(errored);
    QualityManager::SetMovieQualityLevel(chosen);
    CustomPreference::createResourcePath();
    LoadMovieStreamManifest(LoadFileToString(movieManifestName));
}

void AssetManager::LoadMovieStreamManifest(const std::string& text)
{
    using namespace AssetBundleEditorTag;
    // Set to zero first, so a second call doesn't add to the first. A movie that fits both groups
    // counts in both sums, and the handles made here are not registered.
    lowMovieManifestSize = lowTutorialMovieManifestSize = 0;
    for (const List<std::string>& fields : Utility::ConvertCSV(text, false)) {
        auto handle = ReadRecord(fields, AssetType::Movie);
        if (isDownloadHandle(ARRAY_DOWNLOAD_TILL_TUTORIAL_FINISH, *handle))
            lowMovieManifestSize += handle->datasize;
        if (isDownloadHandle(ARRAY_DOWNLOAD_CATEGORY_TUTORIAL0, *handle))
            lowTutorialMovieManifestSize += handle->datasize;
    }
}

// Lists have an address of their own; all other files are found by their hash.
std::string AssetManager::BuildAssetDownloadURL(const AssetHandle& handle)
{
    const std::string& hash = handle.manifestDataHash;
    // The hash "ab12" gives "ab/ab12". For a list without a hash this is of no use but does no
    // harm, as substr from 0 accepts an empty string.
    std::string pooled = hash.substr(0, RESOURCE_HASH_DIR_DIGIT) + "/" + hash;
    switch (handle.assetType) {
    case AssetType::Manifests:
        // All lists have the type Manifests, so the name decides here. The list of lists and the
        // lists of asset bundles share the default.
        switch (GetManifestAssetType(handle.name)) {
        case AssetType::AppResBundle:
            return CustomPreference::GetAppResManifestURL() + handle.name;
        case AssetType::Sound:
            return CustomPreference::GetSoundResourceManifestURL() + handle.name;
        case AssetType::Movie:
            return CustomPreference::GetMovieResourceManifestURL() + handle.name;
        default:
            return CustomPreference::GetAssetBundleManifestURL() + handle.name;
        }
    case AssetType::AppResBundle:
        return CustomPreference::GetAppResURL() + pooled;
    case AssetType::AssetBundle:
        return CustomPreference::GetAssetBundleURL() + pooled;
    case AssetType::Sound:
        return CustomPreference::GetSoundResourceURL() + pooled;
    case AssetType::Movie:
        return CustomPreference::GetMoiveResourceURL() + pooled;
    }
}
