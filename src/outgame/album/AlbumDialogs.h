// What the album shows.
#pragma once

#include "engine/base/Callback.h"

namespace Master {
struct Tips;
}

namespace Dialogs {

void OpenComicViewing(const Master::Tips& comic);

}
