// Opens the lock on a button whose feature has just become available: the seal breaks in sparkles, and the button takes
// on its colours. The controller plays it over several buttons, one after the other, and lets nobody touch them
// meanwhile.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "engine/ui/tween/AnimationCurve.h"
#include "ui/util/AnimationBase.h"

#include <deque>

class CustomUIButton;
class ParticleSystem;
class UIPanel;
class UISprite;
class UITweener;

class UnlockContentsAnimation final : public AnimationBase {
public:
    Ref<CustomUIButton> ButtonInstance;                                         // that takes on its colours
    void SetPlayEndCallback(Action<> onEnd) { onEndPlay = std::move(onEnd); }   // before the one given to Play

    void Fields(FieldList& list) override;

private:
    void initialize() override;
    void setDepth(int depth) override;
    Routine updateAnimation() override;
    Routine ColourButton();

    Ref<UIPanel> curPanel;
    List<Ref<UITweener>> mainAnim;   // of the seal; it is open when they have ended
    Ref<ParticleSystem> kirakira;
    AnimationCurve animationCurve;   // from the colour of disabled buttons to white
    float duration = 1;
    float burstTime = 0.5f;   // when the sparkles fly and the colours begin to change
    Action<> onEndPlay;
};

class UnlockContentsAnimationController final : public Object, private ManagerReferences {
public:
    struct UnlockItem {
        Ref<CustomUIButton> Button;
        Ref<UISprite> LockSprite;
        Action<> OnEnd;
    };

    explicit UnlockContentsAnimationController(Ref<SceneObject> parent);
    ~UnlockContentsAnimationController() override;

    void AddItem(UnlockItem item) { releaseAnimation.push_back(std::move(item)); }
    void StartAnimation(Action<> onEnd);   // once
    void SetDepth(int value) { depth = value; }
    void ChangeLayer(int layer);
    void ChangeScale(Vector3 scale);

private:
    static constexpr int RELEASE_ANIMATION_PLAY_DEPTH = 1000;   // above whatever holds the buttons

    void PlayNext();
    void OnItemEnd(UnlockItem item);

    std::deque<UnlockItem> releaseAnimation;
    Ref<UnlockContentsAnimation> unlockContentAnimation;
    Action<> onAllEnded;
    int depth = 0;
};
