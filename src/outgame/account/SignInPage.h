// The page of another service on which the player signs in. It ends at an address that tells how it went; nobody loads
// that. One of the callbacks comes, once, when the page has gone.
#pragma once

#include "engine/base/Callback.h"

#include <string>

enum class eUrlId : int;

namespace SignInPage {

struct Answers {
    Action<const std::string&> onEnd;     // the address
    Action<const std::string&> onError;   // there is no network; in words for a log
    Action<> onCancel;                    // he has closed it
};
void Open(eUrlId page, const std::string& url, const std::string& callbackUrl, const Answers& answers);

}
