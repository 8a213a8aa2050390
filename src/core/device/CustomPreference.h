// Where things come from: the servers' addresses, and the folders in which the resource server keeps each version,
// language and quality. The addresses of its lists and files change only when createResourcePath() puts them together.
#pragma once

#include "engine/base/Dictionary.h"

#include <string>

enum class MovieQualityLevel : int;

class CustomPreference {
public:
    enum class eSchemeType : int { Http, Https, File, Node, StreamingAssets };
    enum class eSocketSchemeType : int { Ws, Wss };
    enum class PlatformType : int { NONE, APPLE, GOOGLE, DMM, STEAM };

    // What every start sets. The servers are launch settings.
    static void AddLaunchSettings();
    static void TakeServers();   // from the settings; an address that can't be one is a UsageError
    static void SetStartValues(const std::string& applicationVersion);

    // Servers: host, port and path, with a slash at the end but without a scheme. The first two share theirs.
    static void SetApplicationServerURL(const std::string& host) { _applicationServerUrl = host; }
    static void SetWebContentsServerURL(const std::string& host) { _webContentsServerUrl = host; }
    static void SetResourceServerURL(const std::string& host) { _resourceServerUrl = host; }
    static void SetNodeServerURL(const std::string& host) { _nodeServerUrl = host; }
    static void SetSchemeMode(eSchemeType type) { _schemeType = type; }
    static void SetResourceSchemeMode(eSchemeType type) { _resourceSchemeType = type; }
    static void SetSocketSchemeMode(eSocketSchemeType type) { _socketSchemeType = type; }
    static std::string GetScheme();
    static std::string GetResourceScheme();
    static std::string GetSocketScheme();
    static std::string GetApplicationServerURL() { return GetScheme() + _applicationServerUrl; }
    static std::string GetWebContentsServerURL() { return GetScheme() + _webContentsServerUrl; }
    static std::string GetResourceServerURL() { return GetResourceScheme() + _resourceServerUrl; }
    static std::string GetNodeServerURL() { return GetSocketScheme() + _nodeServerUrl; }
    static std::string GetOwnServerURL();   // whole; the one that started the program, or empty
    static PlatformType GetPlatform() { return PlatformType::GOOGLE; }

    // What the real-time server is asked with. Adding a key twice is an error.
    static const Dictionary<std::string, std::string>& GetNodeServerUrlParameter() { return _nodeServerUrlParameter; }
    static void AddNodeServerUrlParameter(const std::string& key, const std::string& value)
    {
        _nodeServerUrlParameter.Add(key, value);
    }
    static void ClearNodeServerUrlParameter() { _nodeServerUrlParameter.Clear(); }

    // Versions: the resource version that was saved last, or the default one, and the application's own.
    static std::string GetCurrentResourceVersionName();
    static std::string GetVersionFolderName() { return GetCurrentResourceVersionName() + "/"; }
    static void SetVersionFolderName(const std::string& version) { _defaultResourceVersion = version; }
    static std::string GetCurrentAppResourceVersion() { return _defaultAppResourceVersion + _appResourceSuffix; }
    static std::string GetAppResourceVersionFolderName() { return GetCurrentAppResourceVersion() + "/"; }
    static void SetAppResourceVersionFolderName(const std::string& version) { _defaultAppResourceVersion = version; }
    static std::string GetAppResourceVersionSuffix() { return _appResourceSuffix; }
    static void SetAppResourceVersionSuffix(const std::string& suffix) { _appResourceSuffix = suffix; }
    static bool GetBundleVersionFixed() { return _bundleFixed; }
    static void SetBundleVersionFixed(bool isFixed) { _bundleFixed = isFixed; }
    static bool GetResourceVersionFixed() { return _resourceFixed; }
    static void SetResourceVersionFixed(bool isFixed) { _resourceFixed = isFixed; }

    // Folders, with a slash at the end
    static void SetRootFolderName(const std::string& folder) { directoryRoot = folder; }
    static void SetAssetBundleFolderName(const std::string& folder) { directoryAssetBundlesResources = folder; }
    static void SetSoundFolderName(const std::string& folder) { directorySoundResources = folder; }
    static void SetMovieFolderName(const std::string& folder) { directoryMovieResources = folder; }
    static std::string GetMovieFolderName() { return directoryMovieResources; }
    static std::string GetSignaturePath() { return "/../" + _signaturePref; }
    static void SetSignature(const std::string& signature) { _signaturePref = signature; }
    static std::string GetLanguageFolderName() { return _languagePref + "/"; }
    static std::string GetLanguage() { return _languagePref; }
    static void SetLanguage(const std::string& language) { _languagePref = language; }
    static std::string GetLocale() { return _localePref; }
    static void SetLocale(const std::string& locale) { _localePref = locale; }

    // Whether there is a folder for each quality; without, its name is empty.
    static void UseCustomQualityAssetBundles(bool use) { _isUseCustomQualityAssetBundles = use; }
    static void UseCustomQualitySound(bool use) { _isUseCustomQualitySound = use; }
    static void UseCustomQualityMovie(bool use) { _isUseCustomQualityMovie = use; }
    static std::string GetAssetQualityFolderName();
    static std::string GetSoundQualityFolderName();
    static std::string GetMovieQualityFolderName();
    static std::string GetMovieAimQualityFolderName(MovieQualityLevel level);

    // Puts these addresses together. Neither version counts as fixed after it.
    static void createResourcePath();
    static std::string GetAppResManifestURL() { return _appresmanifesturl; }
    static std::string GetAssetBundleManifestURL() { return _assetbundlemanifesturl; }
    static std::string GetSoundResourceManifestURL() { return _soundmanifesturl; }
    static std::string GetMovieResourceManifestURL() { return _moviemanifesturl; }
    static std::string GetAppResURL() { return _assetbundleurl; }   // the same pool
    static std::string GetAssetBundleURL() { return _assetbundleurl; }
    static std::string GetSoundResourceURL() { return _soundurl; }
    static std::string GetMoiveResourceURL() { return _movieurl; }

private:
    static inline eSchemeType _schemeType, _resourceSchemeType;
    static inline eSocketSchemeType _socketSchemeType;
    static inline std::string _applicationServerUrl, _webContentsServerUrl, _resourceServerUrl, _nodeServerUrl;
    static inline Dictionary<std::string, std::string> _nodeServerUrlParameter;

    static inline std::string _defaultResourceVersion = "00000000", _defaultAppResourceVersion, _appResourceSuffix;
    static inline bool _bundleFixed = false, _resourceFixed = false;

    static inline std::string directoryRoot = "dl/";
    static inline std::string directoryAssetBundlesResources = "AssetBundles/";
    static inline std::string directorySoundResources = "Sound/";
    static inline std::string directoryMovieResources = "Movie/";
    static inline std::string _languagePref = "Jpn", _localePref = "Jpn", _signaturePref;
    static inline bool _isUseCustomQualityAssetBundles, _isUseCustomQualitySound, _isUseCustomQualityMovie;

    static inline std::string _appresmanifesturl, _assetbundlemanifesturl, _soundmanifesturl, _moviemanifesturl;
    static inline std::string _assetbundleurl, _soundurl, _movieurl;
};
