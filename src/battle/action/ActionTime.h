// Times that lie in the data of an action.
#pragma once

#include "engine/base/Fields.h"

struct ActionTime {
    void Fields(FieldList& list);

    List<float> times;
    float value = 0, subvalue = 0;
    float targetWidth = 0;
};
