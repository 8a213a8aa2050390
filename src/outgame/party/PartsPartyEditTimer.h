// How long an arena's opponent still waits while the party against him is chosen.
#pragma once

#include "core/ManagerSingleton.h"
#include "core/time/TimeData.h"
#include "outgame/party/PartyEditDefine.h"

class TweenAlpha;
class TweenColor;

class PartsPartyEditTimer final : public Component, private ManagerReferences {
public:
    void Init(ePartyEditArena type, Action<> cancelCallback);   // called when the time is over
    bool IsActiveTimer() const { return isRunning; }
    void Stop();

    void Fields(FieldList& list) override;

private:
    void OnTick(const TimeUtil::TimeLeftParam& left);

    Ref<SceneObject> gaugeBarNormal, gaugeBarNearLimit;   // grow and shrink together
    Ref<TweenAlpha> alphaAnimation;                       // the second one comes through the first
    Ref<TweenColor> colorAnimation;
    Action<> cancelCallback;
    Routine countDown;
    bool isRunning = false, isPlayedAlpha = false;
};
