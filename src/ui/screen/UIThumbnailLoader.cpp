/*
 * Shows one thumbnail in a widget that belongs to a dialog. Setup only stores what to show and
 * works out whether a download is due; DownloadAndLoadAndDisplay then takes the picture from
 * memory, or starts a routine that downloads, loads and waits for it. That routine runs on the
 * widget itself, so it is started and stopped through the widget. DestroyAtClose has to end it
 * before the picture is given back.
 */
#include "ui/screen/UIThumbnailLoader.h"

#include "engine/ui/UITexture.h"
#include "resource/ResourceManager.h"
#include "ui/download/DownloadManager.h"
#include "ui/screen/UITextureAutoLoader.h"

void UIThumbnailLoader::Setup(eResourceId thumbnailResourceId, Ref<UITexture> thumbTexture, int64_t itemId,
                              int64_t itemLevel, bool isRectSetting, bool isThumbnaulUnload)
{
    this->thumbnailResourceId = thumbnailResourceId;
    this->thumbTexture = thumbTexture;
    this->isRectSetting = isRectSetting;
    this->isThumbnaulUnload = isThumbnaulUnload;
    resourceIndex = ResourceManager::CreateIndex(itemId, itemLevel);
    isNeedDownload = ResourceManager::IsThumbnailEachTimeDownload(thumbnailResourceId, resourceIndex);
}

void UIThumbnailLoader::DownloadAndLoadAndDisplay()
{
    if (!thumbTexture)
        return;
    // A second call replaces the first, so two routines never wait for the same widget.
    thumbTexture->StopRoutine(downloadLoadRoutine);
    if (Ref<Object> picture = ResourceManager::Instance()->Get(thumbnailResourceId, resourceIndex)) {
        Display(picture);
        return;
    }
    // Empties the widget for the time of waiting, so that a former picture doesn't stand in for
    // the new one.
    UITextureAutoLoader::SetTextureWithType(*thumbTexture, nullptr);
    downloadLoadRoutine = thumbTexture->StartRoutine(DownloadAndLoad());
}

// Watches for the picture rather than for its request: a screen change drops that, and others may bring the picture.
Routine UIThumbnailLoader::DownloadAndLoad()
{
    if (isNeedDownload)
        co_await Download();
    auto resources = ResourceManager::Instance();
    resources->AddLoadResourceId(thumbnailResourceId, resourceIndex, nullptr, false, false);
    resources->StartLoad();
    // Ends by itself only once the picture is there; until then StopRoutine has to end it.
    while (!resources->Get(thumbnailResourceId, resourceIndex))
        co_await NextFrame();
    Display(resources->Get(thumbnailResourceId, resourceIndex));
}

// After all that others have asked for, so that the loading bar shows this download alone.
Routine UIThumbnailLoader::Download()
{
    auto resources = ResourceManager::Instance();
    auto downloads = DownloadManager::Instance();
    while (downloads->IsDownloadExecuting)
        co_await NextFrame();
    // Loads that were already requested go first, and their end is awaited before this download is
    // added.
    resources->StartLoadIsRequested(nullptr);
    while (resources->IsStartLoadExecuting())
        co_await NextFrame();
    downloads->AddDownloadWithPreloadBundle(thumbnailResourceId, resourceIndex);
    downloads->ExecuteDownloadAssetBundle(nullptr, true, false);
    while (downloads->IsDownloadExecuting)
        co_await NextFrame();
}

void UIThumbnailLoader::Display(Ref<Object> picture)
{
    UITextureAutoLoader::SetTextureWithType(*thumbTexture, picture);
    if (isRectSetting)
        thumbTexture->SetRect(ITEM_THUMBNAIL_SIZE);
}

void UIThumbnailLoader::DestroyAtClose()
{
    if (thumbTexture) {
        thumbTexture->StopRoutine(downloadLoadRoutine);
        UITextureAutoLoader::SetTextureWithType(*thumbTexture, nullptr);
    }
    auto resources = ResourceManager::Instance();
    // While a load is running nothing is unloaded, and the picture stays in memory.
    if (isThumbnaulUnload && !resources->IsStartLoadExecuting()) {
        resources->UnloadResourceIdWithAttachedBundle(thumbnailResourceId, resourceIndex);
        resources->KickUnloadUnusedAssets();
    }
}
