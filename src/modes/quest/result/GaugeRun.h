// How the gauges of a result fill: over whole levels, if so much was gained. Each level is told as it is reached.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"
#include "engine/scene/Routine.h"

class CustomUILabel;
class UIProgressBar;

struct GaugeRun {
    Ref<UIProgressBar> Bar;
    float End = 0;     // of the last level; it starts where the gauge stands
    int Upgrade = 0;   // levels gained
    Action<int> LevelUpCallback;   // how many by now: a slow frame may bring several

    // What the next level still needs, told on the way
    Ref<CustomUILabel> ValueLabel{};
    int StartLevel = 0, StartValue = 0, EndValue = 0;
    std::function<int(int level, int value)> Remaining{};

    bool ChangesAnything() const;
    static void ShowRemaining(CustomUILabel& label, UIProgressBar& bar, int remaining, float fill);   // full without any

    // While it runs
    void Show(float part);
    float start = 0;
    int reached = 0;
};

// All at once, with one sound. They hold still while they are told to.
Routine FillGauges(List<GaugeRun> runs, Shared<bool> isHeld);
