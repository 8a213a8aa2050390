// The mark on a quiz that was answered. It is stamped once, and stays.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class Animator;

class RizuzuzOtherPointClearAnime final : public Component {
public:
    void Play(Action<> onEnd);
    void Show();   // as it stays; an earlier callback never comes

    void Fields(FieldList& list) override;

private:
    Routine WaitForEnd();

    Ref<Animator> animator;
    Action<> onAnimeEnd;
};
