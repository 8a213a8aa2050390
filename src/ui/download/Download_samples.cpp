/*
 * Registers the download error for a failed connection as a sample.
 */
#include "ui/dialog/DialogSamples.h"
#include "ui/download/DownloadDialogs.h"
#include "ui/download/DownloadManager.h"

SAMPLE_DIALOG(OpenDownloadError(DownloadErrorType::CONNECT_ERROR, nullptr, nullptr));
