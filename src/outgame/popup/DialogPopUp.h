// Tells of a skill beside its icon, which shines through the dark until the player has read enough.
#pragma once

#include "data/UnitData.h"
#include "ui/dialog/DialogBase.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
class UITexture;

class DialogPopUp final : public DialogBase {
public:
    struct Skill {
        int id, level;
        int atk, magicAtk;   // of whoever has it
    };
    void ShowSkill(const CustomUIButton& icon, const Skill& skill, Action<> onClosed);

    void Fields(FieldList& list) override;

private:
    void Init() override;
    void finishHide() override;
    void onDestroy() override { GiveBack(); }
    void LiftIcon(Ref<SceneObject> icon);
    void FitBackground();
    void GiveBack();

    Ref<SceneObject> popUpBody;
    Ref<UISprite> popUpBackground;
    Ref<UITexture> skillIcon;
    Ref<CustomUILabel> nameLabel, descriptionLabel;
    Ref<SceneObject> subPop;   // what it does in numbers
    Ref<CustomUILabel> subHeaderLabel, subDescriptionLabel;
    Ref<CustomUIButton> closeButton;

    Ref<SceneObject> longPressObject, longPressObjectParent;
    Vector3 formerPosition, formerScale;
    Action<> closeCallback;
};

namespace Dialogs {

// Nothing opens while another one is open. What the unit could still put on may make it stronger than it is.
void OpenDialogPopUpSkill(const CustomUIButton& icon, int skillId, int skillLevel, int unitId, Action<> closeCallback,
                          int addedAtk = 0, int addedMagicAtk = 0);
void OpenDialogPopUpNotHaveUnitSkill(const CustomUIButton& icon, int skillId, const UnitData& unit,
                                     Action<> closeCallback);   // at the unit's level

}
