// What others have put on a unit besides states and buffs.
#pragma once

#include "battle/eStateIconType.h"
#include "battle/unit/eAbnormalState.h"
#include "engine/base/Dictionary.h"

// All seals of one kind
struct SealData {
    struct SealSubData {
        int Max = 0, Count = 0;
    };
    Dictionary<int, SealSubData> SealSubDataDic;   // by the ActionId of who seals

    int GetCurrentCount() const;   // as other actions see it
};

// A state that waits for the end of the unit's next union burst.
struct UbAbnormalData {
    eAbnormalState AbnormalState{};
    float EffectTime = 0;   // how long the state lasts then, in seconds
    float Value = 0;
    float Timer = 0;        // how long it still waits
};
