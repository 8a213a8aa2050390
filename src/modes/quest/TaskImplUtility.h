// What the ends of battles have in common, whichever mode they belong to: the player and his units have grown, and more is
// open to him.
#pragma once

#include "engine/base/Shared.h"

struct LevelInfo;

namespace TaskImplUtility {

// The result compares with it. What an earlier battle has brought is forgotten: it isn't shown twice.
void RememberLevels();
void UpdateLevelInfo(const Shared<LevelInfo>& info);   // may be empty

void UpdateReleaseContent();

}
