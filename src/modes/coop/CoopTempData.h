// What the screens of co-op quests hand to each other. Who goes there begins a new one.
#pragma once

#include "core/Singleton.h"

class CoopTempData final : public Singleton<CoopTempData> {
public:
    int LobbyId = 0;
    int QuestId = 0;
};
