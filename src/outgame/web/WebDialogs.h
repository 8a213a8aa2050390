// Pages of the game's web. Without a network a notice opens instead.
#pragma once

#include "engine/base/Callback.h"

enum class eUrlId : int;

namespace Dialogs {

void OpenWebView(eUrlId urlId, Action<> okCallback = nullptr, bool closesOnBackKey = true,
                 const std::string& urlArg = "");
void OpenWebViewWithCancel(eUrlId urlId, Action<> okCallback, Action<> cancelCallback, bool closesOnBackKey = true,
                           const std::string& urlArg = "");
void OpenWebViewHalf(eUrlId urlId, const std::string& argument, Action<> okCallback = nullptr,
                     bool closesOnBackKey = true);
void OpenWebInformation(Action<> finishHideCallback = nullptr);   // the news

}
