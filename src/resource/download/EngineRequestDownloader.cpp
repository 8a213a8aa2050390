/*
 * Streams one HTTP answer into a new file, hashing and counting on the way, and judges the result
 * when the request has ended. Start makes a File that it shares with the request's callback, so a
 * late write still finds it after Dispose has let go. Update polls from the side of the frames,
 * and Check turns the first problem it finds into an ErrorCode.
 */
#include "resource/download/EngineRequestDownloader.h"

#include "engine/base/Hash.h"
#include "engine/base/Log.h"

#include <atomic>
#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <unistd.h>

static constexpr int64_t LONGEST_LIST = 64 << 20;   // of the server's lists nobody tells the size

class EngineRequestDownloader::File {
public:
    explicit File(const OneshotJob& job) : job(job)
    {
        // Always a new one: a dropped try may still write to the old, and somebody may play it.
        unlink(job.path.c_str());
        file = open(job.path.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600);
        // A constructor can't answer, so the error waits here: Write refuses every piece and Check
        // reports it.
        if (file < 0)
            problem = errno;
    }
    ~File() { Close(); }

    bool Write(std::string_view piece)
    {
        if (problem)
            return false;
        // Counted before it is written, so the piece that passes the limit never reaches the disk.
        md5.Add(piece);
        receivedSize += static_cast<int64_t>(piece.size());
        if (IsTooLong())   // a server that never stops would fill the disk
            return false;
        // The system may take only a part of the piece. An interrupted call removes nothing and is
        // repeated.
        while (!piece.empty()) {
            ssize_t count = write(file, piece.data(), piece.size());
            if (count < 0 && errno != EINTR) {
                problem = errno;
                return false;
            }
            piece.remove_prefix(count > 0 ? static_cast<size_t>(count) : 0);
        }
        return true;
    }

    // False when not everything could be written.
    bool Close()
    {
        // The exchange makes a second Close, as from the destructor, do nothing. An earlier
        // problem is kept, since it came first.
        if (file >= 0 && close(std::exchange(file, -1)) && !problem)
            problem = errno;
        return !problem;
    }

    int64_t Limit() const { return job.size > 0 ? job.size : LONGEST_LIST; }
    bool IsTooLong() const { return receivedSize > Limit(); }
    bool HasRightHash() { return job.size == 0 || job.md5.empty() || md5.Text() == job.md5; }

    const OneshotJob job;
    std::atomic<int64_t> receivedSize = 0;
    int problem = 0;   // what the system says

private:
    int file = -1;
    Md5 md5;
};

void EngineRequestDownloader::Start(const OneshotJob& job)
{
    error = {};
    file = std::make_shared<File>(job);
    request = HttpRequest::Get(job.url, [file = file](std::string_view piece) { return file->Write(piece); });
}

void EngineRequestDownloader::Dispose()
{
    request.Dispose();
    file = nullptr;
}

int64_t EngineRequestDownloader::ReceivedSize() const { return file ? file->receivedSize.load() : 0; }

bool EngineRequestDownloader::Update()
{
    if (!request.Update())
        return false;
    error = Check();
    // What failed must not lie at the path where a good file is expected.
    if (error)
        unlink(file->job.path.c_str());
    return true;
}

std::optional<ErrorCode> EngineRequestDownloader::Check()
{
    const std::string& name = file->job.name;
    // The disk and the length come before the transfer's own error, so that when File refused a
    // piece its reason is the one told.
    if (!file->Close()) {
        Log::Warning("can't write the download '" + name + "' to '" + file->job.path +
                     "': " + std::strerror(file->problem));
        return ErrorCode::FILESYSTEM_ERROR;
    }
    if (file->IsTooLong()) {
        Log::Warning("the download '" + name + "' is longer than the " + std::to_string(file->Limit()) +
                     " bytes that it may have");
        return ErrorCode::CONSISTENCY_ERROR;
    }
    if (request.IsNetworkError() || request.IsHttpError()) {
        Log::Warning("the download of '" + name + "' was interrupted: " + request.Error());
        if (request.IsNetworkError())
            return ErrorCode::NETWORK_ERROR;
        // So 404 counts as a client error and 503 as one of the server.
        return request.Status() < 500 ? ErrorCode::HTTP_CLIENT_ERROR : ErrorCode::HTTP_SERVER_ERROR;
    }
    if (!file->HasRightHash()) {
        Log::Warning("the download '" + name + "' is not what the server's list announces");
        return ErrorCode::CONSISTENCY_ERROR;
    }
    return {};
}
