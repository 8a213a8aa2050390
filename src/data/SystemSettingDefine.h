// What the settings dialog stores for its buttons.
#pragma once

#include "engine/base/Fields.h"

namespace SystemSettingDefine {

NAMED_ENUM(eTypeButtonState, ON, OFF)
NAMED_ENUM(eTypeOrientation, AUTO_ROTATION, LANDSCAPE_LEFT, LANDSCAPE_RIGHT)

}
