// For versions of the program that bring bundles with them, so that these needn't be downloaded. This one brings none:
// what is left is to delete temporary files at the start.
#pragma once

#include "engine/base/Dictionary.h"
#include "engine/scene/Routine.h"

#include <string>

class PreinAssetBundleManager {
public:
    HashSet<std::string> AssetBundleNameHashSet;   // the bundles that come with the program

    void InitializeAfterManifestLoad();

    // After an update that brings bundles: their downloaded copies go, files that are gone don't count as downloaded
    // any more, and the new ones do.
    void cleanupStorageAssetBundle(const HashSet<std::string>& outerAssetHashSet);
    void refreshLocalDataHash(const HashSet<std::string>& outerAssetHashSet);
    void addLocalDataHashFromPrein();
    static HashSet<std::string> makeOuterAssetHashSet();   // the files on this device, below the root
};
