// What the downloads of this folder are told, and what they answer.
#pragma once

#include "engine/base/Callback.h"

#include <string>

class BatchDownloader;

enum class ErrorCode : int {
    PROCESS_TIMEOUT,   // nothing came for too long
    APPLICATION_SUSPEND,
    HTTP_CLIENT_ERROR,   // the server says it is our fault: no use in asking again
    HTTP_SERVER_ERROR,
    NETWORK_ERROR,
    FILESYSTEM_ERROR,   // the file can't be written
    APPLICATION_ERROR,
    CONSISTENCY_ERROR,   // what came is not what the lists announce
};

// One file.
struct OneshotJob {
    std::string name;   // "a/textures_icon_1.kesp"
    std::string url;
    std::string path;   // where it shall lie
    std::string md5;    // of its bytes; an empty one is not compared
    int64_t size = 0;   // 0: not known, and nothing is compared
};

// The download rests meanwhile. Resume() tries again, Dispose() gives up.
using DownloadErrored = Action<Ref<BatchDownloader>, ErrorCode>;
