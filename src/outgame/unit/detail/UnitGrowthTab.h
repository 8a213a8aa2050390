// A tab of a unit's screen on which the player chooses what he will pay for later: sweets, levels of skills. He sees at
// once what it would change. It is sent when he leaves the tab or the screen, or puts the program away.
//
// Nobody waits in vain: after a refusal the tab shows again what the unit really has, and whatever waited goes on.
#pragma once

#include "engine/app/Application.h"
#include "outgame/unit/detail/UnitDetailPart.h"

class DelayExecManager;
class UnitDetailEffectManager;
struct UnitData;

class UnitGrowthTab : public UnitDetailPart, public ApplicationListener {
public:
    // A preview is the unit as what was chosen would make it.
    void Initialize(Ref<UnitDetailEffectManager> effects, Action<> onAnswered, Action<const UnitData&> onPreview);
    void SendChosen(Action<> then) override;
    virtual void ForgetChosen() = 0;

protected:
    virtual bool HasChosen() const = 0;
    virtual void AddRequest() = 0;

    Action<const UnitData&> callbackPreview;
    Ref<UnitDetailEffectManager> effectManager;
    Ref<DelayExecManager> delayExecManager;   // for what follows a tap

private:
    void Wake() override;
    void OnDisable() override;
    void OnApplicationPause(bool) override { SendChosen(nullptr); }
    Routine Send();
    void End();

    Action<> callbackAnswered;
    bool isSending = false;
    List<Action<>> waiting;
};
