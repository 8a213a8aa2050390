// Runs actions after some seconds of game time. It has a fixed number of places; an action that finds none free runs at
// once, so that nobody waits for it in vain.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class DelayExecManager final : public Component {
public:
    void CreateRecycleList(int size) { places = List<Place>(size); }
    void AddListAndBegin(float delayTime, Action<> exec);
    void Clear();   // forgets them all

private:
    void Update() override;

    struct Place {
        bool isActive = false;
        float waitTimer = 0;
        Action<> exec;
    };
    List<Place> places;
};
