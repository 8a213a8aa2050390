/*
 * Shows the group with as many buttons as there are settings, hides the others, and gives each
 * shown button its look, text and handlers. Two settings bring up twoButtons, filled in the order
 * of the list. A number that fits no group leaves all of them hidden.
 */
#include "outgame/party/PartsMyPartyButtonGroup.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "engine/ui/UISprite.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsMyPartyButtonGroup, oneButton, twoButtons, threeButtons)

void PartsMyPartyButtonGroup::SetButtons(const List<Setting>& settings)
{
    struct Group {
        List<Ref<CustomUIButton>>& buttons;
        const char *blue, *white;
    };
    for (const Group& group : {Group{oneButton, "common_btn_l_main_5", "common_btn_l_sub_5"},
                               Group{twoButtons, "common_btn_l_main_8", "common_btn_l_sub_8"},
                               Group{threeButtons, "common_btn_l_main_9", "common_btn_l_sub_9"}})
        for (int i = 0; i < group.buttons.Count(); i++) {
            CustomUIButton& button = *group.buttons[i];
            button.SetActive(group.buttons.Count() == settings.Count());
            // Has to come before settings[i]: a group of three would read past the end of a single
            // setting.
            if (group.buttons.Count() != settings.Count())
                continue;
            const Setting& setting = settings[i];
            button.SetEnabled(true);   // the colours that it takes below are those of an enabled one
            auto label = button.sceneObject->FindDescendant("label")->GetComponent<CustomUILabel>();
            button.sceneObject->FindDescendant("sprite")->GetComponent<UISprite>()->SetSpriteName(
                setting.isBlue ? group.blue : group.white);
            label->SetText(setting.text);
            label->SetTextColor(ColorUtil::Color(setting.isBlue ? eColor::WHITE : eColor::GRAY));
            label->SetEffectColor(ColorUtil::Color(setting.isBlue ? eColor::BLUE_BUTTON_EFFECT : eColor::WHITE));
            // Runs once both colours are set and before the button gets its real state.
            button.UpdateWidgetColorList();
            button.SetEnabled(setting.isEnabled);
            // Assigned and not added, so a further call replaces the old handlers.
            button.onClick = {setting.onClick};
            button.onDisabledClick = {setting.onDisabledClick};
        }
}
