// What the emblem and mission screens hand to each other. CreateSingletonTree finds it.
#pragma once

#include "engine/base/List.h"

struct EmblemTempData {
    List<int> MyEmblemList;         // the player's, as the server last told them
    List<int> ObtainEmblemIdList;   // those that he has won since the program began
};
