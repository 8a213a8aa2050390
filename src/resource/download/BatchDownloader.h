// Fetches many files, some at a time, and checks each against its hash. What fails for a passing reason is tried again
// by itself. When that doesn't help the download rests, and whoever started it decides.
#pragma once

#include "resource/download/EngineRequestDownloader.h"

#include <list>
#include <vector>

class BatchDownloader final : public Object {
public:
    static constexpr float TIME_OUT_DURATION = 30;   // seconds without a byte
    static constexpr int AUTO_RETRY_COUNT_MAX = 5;

    // The first two may raise an error, which counts as one of the disk.
    struct Callbacks {
        std::function<void(const OneshotJob&)> onBegin;      // its old version is about to go
        std::function<void(const OneshotJob&)> onProgress;   // it lies on the disk, whole and right
        DownloadErrored onError;
    };
    BatchDownloader(std::vector<OneshotJob> jobs, Callbacks callbacks);

    bool Update(int aimParallelNum);   // once a frame; true when everything is there

    void Suspend();
    void Resume();    // files that were under way begin anew
    void Dispose();   // for good

    int64_t ReceivedSize() const;
    int64_t ContentSize() const { return contentSize; }

private:
    // A file that was begun.
    struct Active {
        const OneshotJob* job;
        EngineRequestDownloader downloader{};
        bool isRunning = false;
        int dispatchCount = 0;
        double nextTry = 0;
        int64_t receivedSize = 0;
        double lastProgress = 0;
    };

    bool Advance(Active& file);
    void Start(Active& file);
    bool Tell(const std::function<void(const OneshotJob&)>& callback, Active& file);
    void OnJobError(Active& file, ErrorCode code);
    void StopTry(Active& file);

    const std::vector<OneshotJob> jobs;
    const Callbacks callbacks;
    size_t nextJob = 0;
    std::list<Active> actives;
    bool isDownloading = true, isDisposed = false;
    std::optional<ErrorCode> givenUp;

    int64_t contentSize = 0, completedSize = 0;
    int64_t receivedSize = 0;
    double lastProgress;
};
