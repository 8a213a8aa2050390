/*
 * Fills one row of a dialog, with a title and, where the layout has them, a value on either side
 * of an arrow. UpdateText sets the texts and the arrow, while the other two methods change only
 * the width of the title and the drawing order.
 */
#include "ui/dialog/PartsDialogListingObject.h"

#include "data/UnitStatus.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenPosition.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogListingObject, titleText, Optional(titleBg), Optional(lineSprite), Optional(leftText),
       Optional(rightText), Optional(arrowSprite), Optional(arrowAlpha), Optional(arrowPosition), Optional(sectionIcon))

static void Show(const Ref<CustomUILabel>& label, const std::string& text, eDialogTextColor color)
{
    if (!label)
        return;
    // A label without text is hidden, so the same layout can show one value or two.
    label->SetActive(!text.empty());
    DialogUtil::SetDialogTextColor(*label, text, color);
}

void PartsDialogListingObject::UpdateText(const Param& param)
{
    DialogUtil::SetDialogTextColor(*titleText, param.TitleText, eDialogTextColor::None);
    Show(leftText, param.LeftText, param.LeftTextColor);
    Show(rightText, param.RightText, param.RightTextColor);
    // Left "10" and right "15" bring the arrow; if either is empty, it goes.
    SetActiveWithCheck(arrowSprite, !param.LeftText.empty() && !param.RightText.empty());
    if (arrowAlpha && arrowPosition) {
        // Both tweens start over together, which keeps the fade and the movement of the arrow in
        // step.
        arrowAlpha->ResetToBeginning();
        arrowPosition->ResetToBeginning();
    }
}

void PartsDialogListingObject::UpdateTitleScale(eParamType type)
{
    titleText->sceneObject->SetLocalScale({UnitUtility::CompensationStatusParameterString(type), 1, 1});
}

void PartsDialogListingObject::SetDepth(int depth)
{
    for (const Ref<UIWidget>& widget : {Ref<UIWidget>(titleBg), Ref<UIWidget>(titleText), Ref<UIWidget>(lineSprite),
                                        Ref<UIWidget>(leftText), Ref<UIWidget>(rightText), Ref<UIWidget>(arrowSprite),
                                        Ref<UIWidget>(sectionIcon)})
        if (widget)
            widget->SetDepth(depth++);
}
