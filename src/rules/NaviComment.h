// What the navigator says on a screen, of all that the master data has for it.
#pragma once

#include "data/eNaviComment.h"
#include "engine/base/Object.h"

namespace Master {
struct NaviComment;
}

Ref<const Master::NaviComment> GetNaviComment(eNaviComment whereType);   // each call the next one; null for nothing
