// Tries once to fetch one file straight to its place, and checks it. Writing and hashing happen beside the frames, on
// the thread of the transfers.
#pragma once

#include "engine/net/HttpRequest.h"
#include "resource/download/DownloadJob.h"

#include <optional>

class EngineRequestDownloader {
public:
    void Start(const OneshotJob& job);
    void Dispose();   // at any time; half a file may stay

    bool Update();   // true once it has ended
    std::optional<ErrorCode> Error() const { return error; }   // none: the whole file is there, with the right hash
    int64_t ReceivedSize() const;

private:
    class File;
    std::optional<ErrorCode> Check();

    std::shared_ptr<File> file;   // the thread has it, too
    HttpRequest request;
    std::optional<ErrorCode> error;
};
