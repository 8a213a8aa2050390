// A character comes to the player for the memories that he has collected.
#pragma once

#include "engine/base/Callback.h"
#include "motion/presentation/VexelType.h"

namespace Dialogs {

// How somebody comes: her first form by her stars, the second one as her master data says.
struct MemoryPiecePresentation {
    VexelType type = VexelType::MEMORY_PIECE;
    int pattern = 1;
};
MemoryPiecePresentation GetMemoryPieceVexelType(int unitId);

void OpenVexelPlayerWithParam(VexelType type, Action<> closeCallback, int unitId, int pattern,
                              Action<> showCallback = nullptr);

}
