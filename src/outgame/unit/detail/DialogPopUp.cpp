/*
 * Shows a skill's name, description and effects in a pop-up, and borrows the pressed icon for as
 * long as it is open. Opening fills in the texts, moves the icon under the dialog's own node and
 * stacks the widgets. Hiding or destroying the dialog puts the icon back through GiveBack, which
 * may be called twice.
 */
#include "outgame/unit/detail/DialogPopUp.h"

#include "battle/SkillUtility.h"
#include "core/text/TextUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/skill/MasterSkillData.h"
#include "engine/ui/UISprite.h"
#include "outgame/unit/UnitGrowthDialogs.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(DialogBase, DialogPopUp, iconViewArea, view, popUpBackground, subPop, nameLabel, descriptionLabel,
          subDescriptionLabel, closeButton)

void Dialogs::OpenDialogPopUpSkill(Ref<SceneObject> pressed, int skillId, int skillLevel, int atk, int magicAtk)
{
    auto dialogs = DialogManager::Instance();
    // A second press while the pop-up is open is dropped, so the icon already borrowed isn't
    // replaced and lost.
    if (dialogs->IsUse(eDialogId::POP_UP))
        return;
    Ref<DialogBase> dialog = dialogs->Open(eDialogId::POP_UP);
    dialog->GetComponent<DialogPopUp>()->SetPopUpSkillParam(pressed, skillId, skillLevel, atk, magicAtk);
    dialog->Show();
}

void DialogPopUp::Init()
{
    closeButton->onClick = {Bind(this, [this] { Hide(); })};
}

// It opens on the half of the screen away from the finger.
void DialogPopUp::SetPopUpSkillParam(Ref<SceneObject> pressed, int skillId, int skillLevel, int atk, int magicAtk)
{
    constexpr float VIEW_LEFT_POS = -320, VIEW_RIGHT_POS = 320;
    view->SetLocalPosX(pressed->Position().x > 0 ? VIEW_LEFT_POS : VIEW_RIGHT_POS);
    longPressObject = pressed;
    // Parent and local position have to be noted before the icon is moved, since GiveBack restores
    // both.
    longPressObjectParent = pressed->Parent();
    longPressLocalPosition = pressed->LocalPosition();
    pressed->SetParentWithChangeLayer(iconViewArea, true);

    auto skill = MasterDataManager::Instance()->masterSkillData->Get(skillId);
    std::string effects = SkillUtility::EffectTextOf(skillId, skillLevel, atk, magicAtk);
    nameLabel->SetText(skill ? skill->name : "");
    descriptionLabel->SetText(skill ? TextUtil::ReplaceNewLine(skill->description) : "");
    subDescriptionLabel->SetText(effects);
    // Must be set before LayOut, which leaves out inactive widgets together with their gap.
    subPop->SetActive(!effects.empty());
    LayOut();
}

// One below the other, on a card that is as high as they need
void DialogPopUp::LayOut()
{
    constexpr float MARGIN = 22, GAP = 12, BUTTON_HEIGHT = 68;
    subPop->SetHeight(subDescriptionLabel->Height() + static_cast<int>(MARGIN));
    // y is the distance from the top edge. With a name 30 high, a description 60 high and no
    // effects, they lie at -22 and -64, the button's centre at -170, and the card becomes 226 high
    // with the view at 113.
    float y = MARGIN;
    auto put = [&y](const UIWidget& widget) {
        if (!widget.sceneObject->IsActive())
            return;
        widget.sceneObject->SetLocalPosY(-y);
        y += static_cast<float>(widget.Height()) + GAP;
    };
    put(*nameLabel);
    put(*descriptionLabel);
    put(*subPop);
    closeButton->sceneObject->SetLocalPosY(-y - BUTTON_HEIGHT / 2);
    y += BUTTON_HEIGHT + MARGIN;
    popUpBackground->SetHeight(static_cast<int>(y));
    view->SetLocalPosY(y / 2);
}

// Its screen may have gone meanwhile.
void DialogPopUp::GiveBack()
{
    // Emptied while it is read, so that onDestroy after finishHide finds nothing left to do.
    Ref<SceneObject> object = std::exchange(longPressObject, nullptr);
    if (!object)
        return;
    // With its old parent gone the icon has no place to return to, so it is destroyed instead of
    // staying in the dialog.
    if (!longPressObjectParent)
        return object->Destroy();
    object->SetParentWithChangeLayer(longPressObjectParent, false);
    object->SetLocalPosition(longPressLocalPosition);
}
