// The asset manager's open bundles.
#include "engine/base/Log.h"
#include "engine/scene/Assets.h"
#include "resource/AssetManager.h"
#include "resource/BuiltInResources.h"
#include "resource/ResourcesManager.h"

// Null when something has happened to the file since it came. The next start downloads it again.
Shared<Bundle> AssetManager::ReadBundle(const std::string& assetName)
{
    try {
        // A missing file and damaged contents both end in the handler below, because loading and
        // parsing happen in this one expression.
        return MakeShared<Bundle>(Bundle::Read(LoadFileToString(assetName)));
    } catch (const std::exception& error) {
        Log::Warning("the bundle '" + assetName + "' can't be opened: " + error.what());
        DownloadAgain(assetName);
        return nullptr;
    }
}

// Opens a bundle and, by recursion, those it needs. The result speaks for the named bundle alone:
// when a needed one can't be opened, that is logged and the answer is still true.
bool AssetManager::OpenBundle(const std::string& assetName)
{
    if (openBundles.ContainsKey(assetName))
        return true;
    auto handle = GetAssetHandle(assetName);
    // A bundle whose file is outdated isn't opened, even if an older version lies on the disk.
    if (!handle || !handle->IsAssetBundle() || handle->IsReDownloadAsset())
        return false;
    auto bundle = ReadBundle(assetName);
    if (!bundle)
        return false;
    // It is entered before its needs are opened, so two bundles that need each other end the
    // recursion at the check above.
    openBundles.Add(assetName, bundle);
    handle->reference = true;
    for (const std::string& other : bundle->needs)
        if (!OpenBundle(other))
            Log::Warning("the bundle '" + assetName + "' lacks what is in '" + other + "', which isn't on this device");
    return true;
}

// Works without handles, so neither the lists nor the hashes are asked. Here a needed bundle that
// fails makes the result false, but what was opened before it stays open until
// CloseBundlesOfTitle.
bool AssetManager::OpenBundleForTitle(const std::string& assetName)
{
    if (titleBundles.ContainsKey(assetName))
        return true;
    auto bundle = ReadBundle(assetName);
    if (!bundle)
        return false;
    titleBundles.Add(assetName, bundle);
    return std::ranges::all_of(bundle->needs, [&](const std::string& other) { return OpenBundleForTitle(other); });
}

void AssetManager::CloseBundlesOfTitle()
{
    // The exchange empties titleBundles before the first unload. Otherwise FindInBundles would
    // still find the assets in there, and none would be unloaded. Those that an open bundle also
    // holds stay loaded.
    for (const auto& [name, bundle] : std::exchange(titleBundles, {}))
        UnloadAssetsOf(*bundle);
}

// The pointer leads into the bundle's own data, so it must not be used after that bundle is
// closed. When a place is in both groups, the one from openBundles is taken.
const std::string* AssetManager::FindInBundles(const std::string& place) const
{
    for (const auto* bundles : {&openBundles, &titleBundles})
        for (const auto& [name, bundle] : *bundles)
            if (const std::string* bytes = bundle->assets.TryGet(place))
                return bytes;
    return nullptr;
}

bool AssetManager::IsNeededByOpenBundle(const std::string& assetName) const
{
    for (const auto& [name, bundle] : openBundles)
        if (std::ranges::count(bundle->needs, assetName))
            return true;
    return false;
}

// Does nothing for a bundle that isn't open or that another open one needs. The bundles it needed
// itself stay open; they go by a call of their own or by CloseAll.
void AssetManager::CloseBundle(AssetHandle& handle)
{
    if (handle.reference && !IsNeededByOpenBundle(handle.name))
        Close(handle);
}

void AssetManager::Close(AssetHandle& handle)
{
    // This copy keeps the bundle alive past its removal. The removal must come before
    // UnloadAssetsOf, which would otherwise find each asset in the very bundle that is closing.
    Shared<Bundle> bundle = openBundles[handle.name];
    openBundles.Remove(handle.name);
    handle.reference = false;
    UnloadAssetsOf(*bundle);
}

void AssetManager::UnloadAssetsOf(const Bundle& closed)
{
    for (const auto& [place, bytes] : closed.assets)
        if (!FindInBundles(place))   // small templates lie in several
            UnloadDownloadedResource(place);
}

void AssetManager::CloseAll(eUnloadType type)
{
    // One that was needed can go once the others have.
    for (bool hasClosed = true; hasClosed;) {
        hasClosed = false;
        // Goes over a copy, since Close removes entries from openBundles. If A needs B and B comes
        // first, B stays in this pass, A closes, and the next pass closes B. A pass that closes
        // nothing ends the loop.
        for (const auto& [name, bundle] : Dictionary(openBundles))
            if (auto handle = GetAssetHandle(name); handle->unloadFlag == type && !IsNeededByOpenBundle(name)) {
                Close(*handle);
                hasClosed = true;
            }
    }
}

void AssetManager::ClearAssetCacheAssetBundle()
{
    // Nobody's needs are asked here, as all go. The handles must still be there, because Close
    // takes one, so the dictionary is cleared afterwards.
    for (const auto& [name, bundle] : Dictionary(openBundles))
        Close(*GetAssetHandle(name));
    handleDictionary.Clear();
    loaded = false;
    if (Toolbox::ResourcesManager)
        Toolbox::ResourcesManager->UseAssetBundle(false);
}
