// Lets its object come in and go again by the tweens that it carries, one of its place and one of its alpha
#pragma once

#include "engine/scene/Component.h"

class PosAlphaAnimContainer final : public Component {
public:
    void PlayAwake();    // shows it, and lets it come
    void PlayEndOff();   // lets it go, and hides it
};
