// Counts frames on a scene object and then calls back. Setting it again begins a new wait in place of the old one.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class WaitComponent final : public Component {
public:
    int TimeCount = 0;
    int MaxTimeCount = 0;   // 0: it waits for nothing
    Action<> WaitComplete;

    // On the object's own one, which is made when there is none. It ends with the frame after this number of frames.
    static void Wait(const Ref<SceneObject>& object, int frames, Action<> onComplete);

private:
    void Update() override;
};
