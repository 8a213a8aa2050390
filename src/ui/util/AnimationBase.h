// What is shown once and then gone again, such as "Mission complete": the base of such animations. Its object sleeps
// until it is played.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class AnimationBase : public Component {
public:
    void Play(int sortOrder, Action<> callback = nullptr);   // from the beginning; an earlier callback never comes
    void Stop();
    void SetDepth(int sortOrder) { setDepth(sortOrder); }

protected:
    virtual void initialize() = 0;          // as before the first picture
    virtual void setDepth(int depth) = 0;
    virtual Routine updateAnimation() = 0;   // ends with the animation

private:
    Routine Run(Action<> callback);

    Routine playCoroutineIE;
};
