/*
 * Reads one number for a skin from its asset and lets the asset go again.
 */
#include "resource/StillDisplayOffsetAsset.h"

#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

FIELDS(StillDisplayOffsetAsset, OffsetY)

int StillDisplayOffsetAsset::LoadAndGetOffsetY(int skinId)
{
    constexpr eResourceId ID = eResourceId::UNIT_STILL_DISPLAY_OFFSET;
    auto manager = ResourceManager::Instance();
    // The offset is copied before the unload, and a missing asset gives 0.
    auto asset = manager->LoadResourceImmediately<StillDisplayOffsetAsset>(ID, skinId, false);
    int offset = asset ? asset->OffsetY : 0;
    manager->UnloadResourceIdAssetBundleKeep(ID, skinId);
    return offset;
}
