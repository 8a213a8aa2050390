// How a gauge of a result fills: over whole levels, if so much was gained. Each level is told as it is reached.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Routine.h"

class CustomUILabel;
class UIProgressBar;

struct GaugeRun {
    Ref<UIProgressBar> Bar;
    float End = 0;     // of the last level; it starts where the gauge stands
    int Upgrade = 0;   // levels gained
    Action<> LevelUpCallback;

    // What the next level still needs, told on the way
    Ref<CustomUILabel> ValueLabel{};
    int StartLevel = 0, StartValue = 0, EndValue = 0;
    std::function<int(int level, int value)> Remaining{};

    bool ChangesAnything() const;
    static void ShowRemaining(CustomUILabel& label, int remaining);
};

// Holds still while it is told to.
Routine FillGauge(GaugeRun run, Shared<bool> isHeld);
