// What the screens and battles of a world raid hand to each other; it begins when the player first goes there.
#pragma once

#include "core/Singleton.h"

class SekaiTempData final : public Singleton<SekaiTempData> {
public:
    int64_t CurrentBossHp = 0;   // as the last answer told
};
