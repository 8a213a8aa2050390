#include "ui/download/RegisterDownload.h"

#include "resource/AssetManager.h"
#include "ui/dialog/DialogSamples.h"
#include "ui/download/DownloadDialogs.h"
#include "ui/download/DownloadManager.h"
#include "ui/download/DownloadUtil.h"

void RegisterDownload()
{
    AssetManager::OpenResetDialog = &DownloadUtil::OpenResetDialog;
    REGISTER(DownloadManager);
    SAMPLE_DIALOG(OpenDownloadError(DownloadErrorType::CONNECT_ERROR, nullptr, nullptr));
}
