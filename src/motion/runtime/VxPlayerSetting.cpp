/*
 * Tells the field system which input names a player setting holds, and splits them into lists in
 * Initialize; the lists don't follow later changes of the texts until it runs again.
 */
#include "motion/runtime/VxPlayerSetting.h"

#include "engine/scene/Template.h"

FIELDS(VxPlayerSetting, keyInputHorizontalName, keyInputVerticalName, keyInputSubmitName, keyInputCancelName)

void VxPlayerSetting::Initialize()
{
    auto split = [](List<std::string>& names, const std::string& text) {
        SetFromText(*TypeOf<List<std::string>>(), &names, text);
    };
    split(runtimeKeyInputHorizontalNameList, keyInputHorizontalName);
    split(runtimeKeyInputVerticalNameList, keyInputVerticalName);
    split(runtimeKeyInputSubmitNameList, keyInputSubmitName);
    split(runtimeKeyInputCancelNameList, keyInputCancelName);
}
