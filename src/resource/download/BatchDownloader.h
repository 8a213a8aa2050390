// Fetches many files, some at a time, and checks each against its hash. What fails for a passing reason is tried again by
// itself. When that doesn't help the download rests, and whoever started it decides.
#pragma once

#include "resource/download/DownloadJob.h"
#include "resource/download/EngineRequestDownloader.h"

#include <list>

class BatchDownloader final : public Object {
public:
    static constexpr float TIME_OUT_DURATION = 30;   // seconds without a byte
    static constexpr int AUTO_RETRY_COUNT_MAX = 5;

    // The callback hears of each file that lies on the disk, whole and right. An error that it raises rests the download.
    BatchDownloader(std::vector<OneshotJob> jobs, std::function<void(const OneshotJob&)> onProgress, DownloadErrored onError);

    bool Update(int aimParallelNum);   // once a frame; true when everything is there

    void Suspend();
    void Resume();   // files that were under way begin anew
    void Dispose();  // for good
    bool IsDownloading() const { return isDownloading; }

    int64_t ReceivedSize() const;
    int64_t ContentSize() const { return contentSize; }

private:
    // A file that was begun.
    struct Active {
        const OneshotJob* job;
        EngineRequestDownloader downloader;   // none while it waits for its next try
        int retryCount = 0;
    };

    void Advance(Active& file);
    void OnJobError(Active& file, ErrorCode code);
    void SuspendError(ErrorCode code);

    const std::vector<OneshotJob> jobs;
    const std::function<void(const OneshotJob&)> onProgress;
    const DownloadErrored onError;
    size_t nextJob = 0;
    std::list<Active> actives;
    int64_t contentSize = 0, completedSize = 0;
    bool isDownloading = true, isDisposed = false;

    int64_t lastReceivedSize = 0;
    double lastProgress;   // when a byte came for any file
};
