// What to do about a download that failed.
#pragma once

#include "engine/base/Callback.h"

enum class DownloadErrorType : int;

namespace Dialogs {

void OpenDownloadError(DownloadErrorType type, Action<> callbackRetry, Action<> callbackTitle);

}
