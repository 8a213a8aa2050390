// The steps and kinds that the tutorials count in.
#pragma once

#include "engine/base/Fields.h"

namespace TutorialDefine {

NAMED_ENUM(UnitContentID, NONE = -1, SKILL = 1, EQUIP, EVOLUTION, MEMORY_PIECE)

}
