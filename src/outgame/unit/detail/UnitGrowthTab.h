// A tab of a unit's screen on which the player chooses what he will pay for later: sweets, levels of skills. He sees at
// once what it would change. It is sent when he leaves the tab or the screen, or puts the program away.
//
// Nobody waits in vain: after a refusal the tab shows again what the unit really has, and whatever waited goes on.
#pragma once

#include "engine/app/Application.h"
#include "outgame/unit/detail/UnitDetailPart.h"

class UnitGrowthTab : public UnitDetailPart, public ApplicationListener {
public:
    void SendChosen(Action<> then) override;
    virtual void ForgetChosen() = 0;

protected:
    virtual bool HasChosen() const = 0;
    virtual void AddRequest() = 0;
    virtual void OnAnswered() = 0;   // what was chosen is forgotten by then, whether it was accepted or not

private:
    void OnApplicationPause(bool) override { SendChosen(nullptr); }
    Routine Send();
    void End();

    bool isSending = false;
    List<Action<>> waiting;
};
