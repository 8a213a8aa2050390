// How a row of choices shows a stored value: which choice stands for it, and back.
#pragma once

#include "player/SaveDataManager.h"

struct StoredChoice {
    int (*Read)(const SaveDataManager& save);
    void (*Store)(SaveDataManager& save, int index);
};

// The value is the choice's place in its row.
template <auto get, auto set>
constexpr StoredChoice PLACE{
    [](const SaveDataManager& save) { return static_cast<int>((save.*get)()); },
    [](SaveDataManager& save, int index) { (save.*set)(static_cast<decltype((save.*get)())>(index)); },
};

// The first choice is true, or 1.
template <auto get, auto set>
constexpr StoredChoice FIRST_IS_TRUE{
    [](const SaveDataManager& save) { return static_cast<int>((save.*get)()) == 0 ? 1 : 0; },
    [](SaveDataManager& save, int index) { (save.*set)(static_cast<decltype((save.*get)())>(index == 0)); },
};
