#include "resource/RegisterResource.h"

#include "resource/AssetManager.h"
#include "resource/BuiltInResources.h"
#include "resource/EffectManager.h"
#include "resource/ResourceDefine.h"
#include "resource/ResourceManager.h"
#include "resource/ResourcesManager.h"
#include "resource/ShaderManager.h"
#include "resource/StillDisplayOffsetAsset.h"
#include "ui/dialog/DialogSamples.h"
#include "ui/download/DownloadDialogs.h"
#include "ui/download/DownloadManager.h"

void RegisterResource()
{
    REGISTER(AssetManager);
    REGISTER(DownloadManager);
    REGISTER(EffectManager);
    REGISTER(EffectObject);
    REGISTER(ResourceManager);
    REGISTER(ResourcesManager);
    REGISTER(ShaderManager);

    RegisterDataAsset<ResourceDefineAsset>("ResourceDefineAsset");
    RegisterDataAsset<SimpleTextureAssetData>("SimpleTextureAssetData");
    RegisterDataAsset<StillDisplayOffsetAsset>("StillDisplayOffsetAsset");

    SAMPLE_DIALOG(OpenDownloadError(DownloadErrorType::CONNECT_ERROR, nullptr, nullptr));
}
