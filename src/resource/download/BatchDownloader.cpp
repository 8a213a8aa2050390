/*
 * Runs a list of downloads that Update drives once a frame. Each job moves from jobs into actives,
 * where Advance polls its downloader, and it leaves only when its file has passed the check and
 * onProgress has been told. Every failure goes through OnJobError, which either plans another try
 * or sets givenUp. Update alone turns givenUp into a resting batch and a call of onError.
 */
#include "resource/download/BatchDownloader.h"

#include "core/device/DeviceManager.h"
#include "engine/app/Clock.h"
#include "engine/base/Log.h"

static bool IsRetriable(ErrorCode code)
{
    return code != ErrorCode::HTTP_CLIENT_ERROR && code != ErrorCode::FILESYSTEM_ERROR &&
           code != ErrorCode::APPLICATION_ERROR;
}

BatchDownloader::BatchDownloader(std::vector<OneshotJob> given, Callbacks callbacks)
    : jobs(std::move(given)), callbacks(std::move(callbacks)), lastProgress(Clock::Now())
{
    // Jobs of unknown size add 0, so more may be received than ContentSize says.
    for (const OneshotJob& job : jobs)
        contentSize += job.size;
}

bool BatchDownloader::Update(int aimParallelNum)
{
    if (isDisposed)
        return false;
    if (isDownloading) {
        std::erase_if(actives, [this](Active& file) { return Advance(file); });
        // Start may itself give up, so the loop looks at givenUp before each new file.
        while (!givenUp && nextJob < jobs.size() && static_cast<int>(actives.size()) < aimParallelNum)
            Start(actives.emplace_back(&jobs[nextJob++]));
    }
    if (int64_t size = ReceivedSize(); size != receivedSize) {
        receivedSize = size;
        lastProgress = Clock::Now();
    }
    if (givenUp) {
        // Clearing givenUp lets a resumed batch run again. Resting comes before the call, or
        // Suspend would undo a Resume made inside onError.
        ErrorCode code = *std::exchange(givenUp, std::nullopt);
        Suspend();
        callbacks.onError(this, code);
        return false;
    }
    return actives.empty() && nextJob == jobs.size();
}

// True once the file is there.
bool BatchDownloader::Advance(Active& file)
{
    if (givenUp)
        return false;
    if (!file.isRunning) {
        if (Clock::Now() >= file.nextTry)
            Start(file);
        return false;
    }
    if (file.downloader.Update()) {
        if (!file.downloader.Error() && Tell(callbacks.onProgress, file)) {
            // The file is about to leave actives, so its bytes are kept here, or the sum would
            // fall.
            completedSize += file.downloader.ReceivedSize();
            return true;
        }
        // Without an error here it was Tell that failed, and it has reported that already. The
        // file stays in actives and is fetched again after Resume.
        if (file.downloader.Error())
            OnJobError(file, *file.downloader.Error());
        return false;
    }
    if (int64_t size = file.downloader.ReceivedSize(); size != file.receivedSize) {
        file.receivedSize = size;
        file.lastProgress = Clock::Now();
    }
    if (Clock::Now() - file.lastProgress > TIME_OUT_DURATION)
        OnJobError(file, ErrorCode::PROCESS_TIMEOUT);
    return false;
}

void BatchDownloader::Start(Active& file)
{
    file.dispatchCount++;
    file.isRunning = true;
    file.receivedSize = 0;
    file.lastProgress = Clock::Now();
    if (!DeviceManager::IsReachability())
        OnJobError(file, ErrorCode::NETWORK_ERROR);
    else if (Tell(callbacks.onBegin, file))
        file.downloader.Start(*file.job);
}

bool BatchDownloader::Tell(const std::function<void(const OneshotJob&)>& callback, Active& file)
{
    try {
        callback(*file.job);
        return true;
    } catch (const std::exception& error) {
        Log::Warning("can't remember the state of the download '" + file.job->name + "': " + error.what());
        OnJobError(file, ErrorCode::FILESYSTEM_ERROR);
        return false;
    }
}

void BatchDownloader::OnJobError(Active& file, ErrorCode code)
{
    if (!IsRetriable(code)) {
        givenUp = code;
        return;
    }
    // While other files come the network is fine, and so is another try; but a wrong file may be wrong for ever.
    bool isStalled = Clock::Now() - lastProgress >= TIME_OUT_DURATION;
    // The first dispatch is no retry: a dispatchCount of 6 gives 5, where a stalled batch or a
    // wrong file gives up.
    int retryCount = file.dispatchCount - 1;
    if (retryCount >= AUTO_RETRY_COUNT_MAX && (isStalled || code == ErrorCode::CONSISTENCY_ERROR)) {
        givenUp = code;
    } else if (!DeviceManager::IsReachability()) {
        givenUp = ErrorCode::NETWORK_ERROR;
    } else {
        StopTry(file);
        // The first failure is tried again at the next Advance, later ones after a second.
        file.nextTry = retryCount == 0 ? 0 : Clock::Now() + 1;   // a server in trouble is not asked at each frame
    }
}

void BatchDownloader::StopTry(Active& file)
{
    file.downloader.Dispose();
    file.isRunning = false;
}

void BatchDownloader::Suspend()
{
    isDownloading = false;
    for (Active& file : actives) {
        StopTry(file);
        // After a rest each file has all its automatic tries again.
        file.dispatchCount = 0;
        file.nextTry = 0;
    }
}

void BatchDownloader::Resume()
{
    Suspend();
    isDownloading = true;
    lastProgress = Clock::Now();
}

void BatchDownloader::Dispose()
{
    Suspend();
    isDisposed = true;
}

int64_t BatchDownloader::ReceivedSize() const
{
    int64_t size = completedSize;
    for (const Active& file : actives)
        size += file.downloader.ReceivedSize();
    return size;
}
