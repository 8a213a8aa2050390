// On or off, with a button for each. A stored 1 is on.
#pragma once

#include "data/SystemSettingDefine.h"
#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class CustomUIButton;

class PartsSettingTwoButtons final : public Component {
public:
    void Init(int setting, Action<SystemSettingDefine::eTypeButtonState> onButtonClickd);

    void Fields(FieldList& list) override;

private:
    void Show(SystemSettingDefine::eTypeButtonState state);

    Ref<CustomUIButton> buttonOn, buttonOff;
    Ref<SceneObject> buttonOnActive, buttonOnNormal, buttonOffActive, buttonOffNormal;   // chosen or not
};
