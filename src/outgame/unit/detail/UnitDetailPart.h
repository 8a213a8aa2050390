// The content of one tab of a unit's screen.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class UnitDetailPart : public Component, protected ManagerReferences {
public:
    virtual void ShowUnit(int unitId) = 0;   // as it is now

    // Where the player chooses first and pays on his way out: whatever leads away goes on once that has been sent.
    virtual void SendChosen(Action<> then) { then(); }

protected:
    void Wake() override { FindManagers(); }
};
