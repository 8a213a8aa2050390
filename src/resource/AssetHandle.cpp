/*
 * Decides whether a listed file must be downloaded by comparing its remembered hash with the
 * list's; the first answer is kept until somebody sets or resets it.
 */
#include "resource/AssetHandle.h"

#include "resource/AssetManager.h"

AssetHandle::AssetHandle(std::string name, std::string expectedDataHash, std::string category, int size,
                         AssetType assetType)
    : name(std::move(name)), manifestDataHash(std::move(expectedDataHash)), strCategory(std::move(category)),
      datasize(size), assetType(assetType)
{
}

bool AssetHandle::IsReDownloadAsset() const
{
    // The empty hash is checked on its own, because a file that isn't remembered has an empty one
    // too, and the two would match.
    if (!redownload)
        redownload = manifestDataHash.empty() || Toolbox::AssetManager->GetLocalDatahash(name) != manifestDataHash;
    return *redownload;
}
