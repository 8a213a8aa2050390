// One effect that stands ready in the scene: it plays until its particles and tweens have ended, and hides itself.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/SceneObject.h"

class ParticleSystem;
class UITweener;

class EffectObject final : public Component {
public:
    static constexpr int INVALID_SORT_ORDER = -1;

    void Init();   // finds its parts and hides it

    // The callback comes when the effect has ended by itself; a loop never does. Playing starts it anew.
    void Play(Vector3 position, int sortOrder = INVALID_SORT_ORDER, Action<> callback = nullptr);
    void PlayLocalPositionZero(int sortOrder = INVALID_SORT_ORDER, Action<> callback = nullptr);
    void Stop();       // at once
    void LoopStop();   // no new particles; it hides when the last one has gone

    void SetSortOrder(int order);
    bool IsPlay() const { return sceneObject->IsActiveSelf(); }

    void Fields(FieldList& list) override;

private:
    void Begin(int sortOrder, Action<> callback);
    bool IsMoving() const;
    Routine WaitForEnd(Action<> callback);
    Routine MoveOnRealTime(bool isEndless, Action<> callback);
    void End(const Action<>& callback);
    void Run(Routine routine);
    void StopRoutine();
    void OnDestroy() override { StopRoutine(); }

    float playTime = 0;               // its length when it runs on real time
    bool isIgnoreTimeScale = false;   // moves on while the game stands still
    bool isLoop = false;

    List<Ref<ParticleSystem>> particleList;
    List<Ref<UITweener>> tweenList;
    Routine checkPlayingIE;
};
