// What a skill does, beside its icon, which stays bright over the backdrop meanwhile.
#pragma once

#include "ui/dialog/DialogBase.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;

class DialogPopUp final : public DialogBase {
public:
    void SetPopUpSkillParam(Ref<SceneObject> pressed, int skillId, int skillLevel, int atk, int magicAtk);
    void Fields(FieldList& list) override;

private:
    void Init() override;
    void finishHide() override { GiveBack(); }
    void onDestroy() override { GiveBack(); }
    void LayOut();
    void GiveBack();

    Ref<SceneObject> iconViewArea, view;
    Ref<UISprite> popUpBackground, subPop;
    Ref<CustomUILabel> nameLabel, descriptionLabel, subDescriptionLabel;
    Ref<CustomUIButton> closeButton;

    Ref<SceneObject> longPressObject, longPressObjectParent;   // the icon, and where it belongs
    Vector3 longPressLocalPosition;
};
