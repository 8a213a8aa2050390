/*
 * Turns the launch settings and the start values into the addresses from which the game loads.
 * TakeServers() splits each server setting into a scheme number and the rest, and the getters join
 * the two again. createResourcePath() then combines the resource server with version, language,
 * platform and quality folders and stores the results. It reads the saved resource version and the
 * quality levels, so the savedata manager must have registered before.
 */
#include "core/device/CustomPreference.h"

#include "core/Toolbox.h"
#include "core/device/QualityManager.h"
#include "core/save/SavedataManager.h"
#include "core/util/Utility.h"
#include "engine/app/LaunchSettings.h"

#include <span>

static LaunchSetting<std::string> apiServer("api-server", "http://127.0.0.1:8080/", "answers the game's requests");
static LaunchSetting<std::string> webServer("web-server", "http://127.0.0.1:8080/", "has the pages of the web view");
static LaunchSetting<std::string> resourceServer("resource-server", "http://127.0.0.1:8080/",
                                                 "has the files to download");
static LaunchSetting<std::string> socketServer("socket-server", "ws://127.0.0.1:13560/",
                                               "serves parties of several players");
static LaunchSetting<std::string> ownServer("own-server", "",
                                            "takes the orders of scripts; the server that starts the program sets it");

std::string CustomPreference::GetOwnServerURL() { return *ownServer; }

void CustomPreference::AddLaunchSettings()
{
    // The list holds pointers to the settings themselves, so a value given at launch reaches the
    // same objects that TakeServers() reads later.
    for (AnyLaunchSetting* setting : {&apiServer, &webServer, &resourceServer, &socketServer, &ownServer})
        LaunchSettings::Add(*setting);
}

// In the order of eSchemeType and eSocketSchemeType
static const std::string SCHEMES[] = {"http://", "https://", "file:///", "http://", "jar:file://"};
// The enum's value is the index into the array, so a new scheme must take the same place in both.
static const std::string SOCKET_SCHEMES[] = {"ws://", "wss://"};

std::string CustomPreference::GetScheme() { return SCHEMES[static_cast<int>(_schemeType)]; }
std::string CustomPreference::GetResourceScheme() { return SCHEMES[static_cast<int>(_resourceSchemeType)]; }
std::string CustomPreference::GetSocketScheme() { return SOCKET_SCHEMES[static_cast<int>(_socketSchemeType)]; }

// Takes a setting like https://example.org/game/ apart. Answers the number of its scheme.
static int TakeApart(const LaunchSetting<std::string>& setting, std::span<const std::string> schemes, std::string& host)
{
    // The first match wins. The address in the example above fails entry 0, because an s stands
    // where the colon should be, and matches entry 1, so the answer is 1, which is Https. Entry 3
    // repeats entry 0 and is therefore never the answer: Node can only be set through
    // SetSchemeMode() or SetResourceSchemeMode().
    for (size_t i = 0; i < schemes.size(); i++)
        if ((*setting).starts_with(schemes[i])) {
            host = (*setting).substr(schemes[i].size());
            // The getters and createResourcePath() append folders directly, so a missing slash is
            // added here.
            host += host.ends_with('/') ? "" : "/";
            return static_cast<int>(i);
        }
    throw UsageError(std::string("the setting ") + setting.name + "=" + *setting + " must begin with " + schemes[0] +
                     " or " + schemes[1]);
}

void CustomPreference::TakeServers()
{
    // Both addresses are later read with _schemeType, which is why the web server's scheme is only
    // compared and not stored.
    _schemeType = static_cast<eSchemeType>(TakeApart(apiServer, SCHEMES, _applicationServerUrl));
    if (TakeApart(webServer, SCHEMES, _webContentsServerUrl) != static_cast<int>(_schemeType))
        throw UsageError("the settings api-server and web-server must both begin with http:// or both with https://");
    _resourceSchemeType = static_cast<eSchemeType>(TakeApart(resourceServer, SCHEMES, _resourceServerUrl));
    _socketSchemeType = static_cast<eSocketSchemeType>(TakeApart(socketServer, SOCKET_SCHEMES, _nodeServerUrl));
}

void CustomPreference::SetStartValues(const std::string& applicationVersion)
{
    // The servers come first and createResourcePath() last, because it copies what the setters
    // have left. A setter called after it changes no list or file address until it runs again.
    TakeServers();
    SetAppResourceVersionFolderName(applicationVersion);
    SetAppResourceVersionSuffix("");
    SetVersionFolderName("10000000");
    SetAssetBundleFolderName("AssetBundles/");
    SetSoundFolderName("Sound/");
    SetMovieFolderName("Movie/");
    SetLanguage("Jpn");
    UseCustomQualityMovie(true);
    SetSignature("StarloomOvrel");
    createResourcePath();
}

std::string CustomPreference::GetCurrentResourceVersionName()
{
    // The saved version wins; the default, 10000000 after SetStartValues(), serves only as long as
    // none is saved.
    return Toolbox::SavedataManager->GetString(eSaveKey::RES_VER, _defaultResourceVersion);
}

template <class Level>
static std::string QualityFolder(Level level)
{
    // None gives no folder, Level_2 gives High/, and every other level gives Low/.
    return level == Level::None ? "" : level == Level::Level_2 ? "High/" : "Low/";
}

std::string CustomPreference::GetAssetQualityFolderName()
{
    return _isUseCustomQualityAssetBundles ? QualityFolder(QualityManager::GetAssetQualityLevel()) : "";
}
std::string CustomPreference::GetSoundQualityFolderName()
{
    return _isUseCustomQualitySound ? QualityFolder(QualityManager::GetSoundQualityLevel()) : "";
}
std::string CustomPreference::GetMovieQualityFolderName()
{
    return _isUseCustomQualityMovie ? QualityFolder(QualityManager::GetMovieQualityLevel()) : "";
}
std::string CustomPreference::GetMovieAimQualityFolderName(MovieQualityLevel level) { return QualityFolder(level); }

void CustomPreference::createResourcePath()
{
    // With the start values and no saved version, the sound list lies under
    // dl/Resources/10000000/Jpn/Sound/ on the resource server. Each part ends with its own slash,
    // so an empty quality folder leaves no double one.
    std::string root = GetResourceServerURL() + directoryRoot;
    std::string version = root + "Resources/" + GetVersionFolderName() + GetLanguageFolderName();
    std::string bundles =
        directoryAssetBundlesResources + Utility::GetRuntimePlatform() + "/" + GetAssetQualityFolderName();
    // This list goes by the application's version, the three after it by the resource version. The
    // two bundle lists share the same ending of platform and quality.
    _appresmanifesturl = root + "Bundles/" + GetAppResourceVersionFolderName() + GetLanguageFolderName() + bundles;
    _assetbundlemanifesturl = version + bundles;
    _soundmanifesturl = version + directorySoundResources + GetSoundQualityFolderName();
    _moviemanifesturl = version + directoryMovieResources + "PC/" + GetMovieQualityFolderName();

    // The pool's addresses name no version, language or quality, so they stay the same when only
    // those change.
    std::string pool = root + "pool/";
    _assetbundleurl = pool + directoryAssetBundlesResources;
    _soundurl = pool + directorySoundResources;
    _movieurl = pool + directoryMovieResources;

    _bundleFixed = _resourceFixed = false;
}
