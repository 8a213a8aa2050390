// The inputs by which a player moves the selection and confirms: names, separated by commas.
#pragma once

#include "engine/base/Fields.h"

struct VxPlayerSetting {
    void Initialize();
    void Fields(FieldList& list);

    std::string keyInputHorizontalName, keyInputVerticalName, keyInputSubmitName, keyInputCancelName;

    // The same, one by one
    List<std::string> runtimeKeyInputHorizontalNameList, runtimeKeyInputVerticalNameList;
    List<std::string> runtimeKeyInputSubmitNameList, runtimeKeyInputCancelNameList;
};
