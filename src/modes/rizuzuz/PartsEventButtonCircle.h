// The way to the story event that runs: somebody of it stands in a round window, and moves as soon as the screen is there.
#pragma once

#include "modes/quest/PartsButtonCircle.h"

class Animator;
class UITexture;
class UiSkeletonController;
struct EventStatus;

class PartsEventButtonCircle final : public PartsButtonCircle {
public:
    static Ref<PartsEventButtonCircle> Load(const EventStatus& status, Ref<SceneObject> parent);   // null: it doesn't run

    void StartAnimation() override;
    void Fields(FieldList& list) override;

private:
    void SetEvent(int eventId);

    Ref<SceneObject> sdCharaPos;
    Ref<UITexture> uiBgTexture, uiForwardTexture;
    Ref<Animator> textAnimation;
    Ref<UiSkeletonController> character;
};
