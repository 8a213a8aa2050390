// Tells the server on which day the player wants to be congratulated.
#pragma once

#include "data/BaseReceiveParam.h"

struct ProfileSetBirthDayPostParam {
    void Fields(FieldList& list);

    int birthday;   // month x 100 + day
};

struct ProfileSetBirthDayReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int Birthday = 0;
    int BirthdayPeriod = 0;   // for how many seconds the characters congratulate
};
