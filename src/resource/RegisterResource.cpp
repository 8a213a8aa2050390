/*
 * Enters the classes and data assets of the resource layer under the names by which templates
 * refer to them. RegisterResource() does it all in one call, so it has to run before a template
 * that names one of them is read.
 */
#include "resource/RegisterResource.h"

#include "resource/AssetManager.h"
#include "resource/BuiltInResources.h"
#include "resource/EffectManager.h"
#include "resource/ResourceDefine.h"
#include "resource/ResourceManager.h"
#include "resource/ResourcesManager.h"
#include "resource/ShaderManager.h"
#include "resource/StillDisplayOffsetAsset.h"

void RegisterResource()
{
    REGISTER(AssetManager);
    REGISTER(EffectManager);
    REGISTER(EffectObject);
    REGISTER(ResourceManager);
    REGISTER(ResourcesManager);
    REGISTER(ShaderManager);

    // Data assets are entered with their name as text, which has to match the name that the
    // templates use.
    RegisterDataAsset<ResourceDefineAsset>("ResourceDefineAsset");
    RegisterDataAsset<SimpleTextureAssetData>("SimpleTextureAssetData");
    RegisterDataAsset<StillDisplayOffsetAsset>("StillDisplayOffsetAsset");
}
