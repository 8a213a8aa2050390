// The curtain between two waves: a broad ribbon that runs over the screen, and waits in its middle until everything behind it
// has changed.
#pragma once

#include "engine/scene/Component.h"

class TransformEffectCtrl final : public Component {
public:
    void Play();
    void Open();   // what lies behind has changed
    bool IsPlay() const { return isPlay; }

    void Fields(FieldList& list) override;

private:
    void Update() override;

    int offset = 0;   // how far outside it begins
    float x = 0;
    bool isPlay = false, isOpen = false;
};
