/*
 * Hooks the dialog for failed downloads into the asset manager and registers the download manager.
 */
#include "ui/download/RegisterDownload.h"

#include "resource/AssetManager.h"
#include "ui/download/DownloadManager.h"
#include "ui/download/DownloadUtil.h"

void RegisterDownload()
{
    AssetManager::OpenResetDialog = &DownloadUtil::OpenResetDialog;
    REGISTER(DownloadManager);
}
