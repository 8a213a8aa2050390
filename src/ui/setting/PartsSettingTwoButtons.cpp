/*
 * Shows an on/off choice as two buttons and reports each tap. A tap first switches the looks
 * through Show and then calls the callback; the component keeps no value of its own.
 */
#include "ui/setting/PartsSettingTwoButtons.h"

#include "ui/widget/CustomUIButton.h"

FIELDS(PartsSettingTwoButtons, buttonOn, buttonOff, buttonOnActive, buttonOnNormal, buttonOffActive, buttonOffNormal)

using SystemSettingDefine::eTypeButtonState;

void PartsSettingTwoButtons::Init(int setting, Action<eTypeButtonState> onButtonClickd)
{
    // The inner lambda copies state and callback, because it outlives Init, whose variables the
    // outer one only refers to.
    auto choose = [&](eTypeButtonState state) {
        return Bind(this, [this, state, onButtonClickd] {
            Show(state);
            onButtonClickd(state);
        });
    };
    buttonOn->onClick = {choose(eTypeButtonState::ON)};
    buttonOff->onClick = {choose(eTypeButtonState::OFF)};
    // Any value but 1 shows as off, and this first showing calls no callback.
    Show(setting == 1 ? eTypeButtonState::ON : eTypeButtonState::OFF);
}

void PartsSettingTwoButtons::Show(eTypeButtonState state)
{
    bool isOn = state == eTypeButtonState::ON;
    buttonOnActive->SetActive(isOn);
    buttonOnNormal->SetActive(!isOn);
    buttonOffActive->SetActive(!isOn);
    buttonOffNormal->SetActive(isOn);
}
