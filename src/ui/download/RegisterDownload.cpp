#include "ui/download/RegisterDownload.h"

#include "ui/dialog/DialogSamples.h"
#include "ui/download/DownloadDialogs.h"
#include "ui/download/DownloadManager.h"

void RegisterDownload()
{
    REGISTER(DownloadManager);
    SAMPLE_DIALOG(OpenDownloadError(DownloadErrorType::CONNECT_ERROR, nullptr, nullptr));
}
