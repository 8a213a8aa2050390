/*
 * Fills the contents of two warning dialogs from their parameters. Each InitializeParam first
 * casts the parameters to its own class and leaves the widgets alone if that fails. The first
 * content chooses between a layout for one alert and one for several by the number of text ids.
 * The second hides its warning when the text is empty and otherwise places the sign next to it by
 * the width of the text.
 */
#include "ui/dialog/PartsDialogAlerts.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "engine/ui/UISprite.h"
#include "resource/ResourceId.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogCommonAlertOnly, headerText, singleAlertObject, singleAlertLabel, doubleAlertObject,
       doubleAlertLabels)
FIELDS(PartsDialogUpAlertCommonText, alertSprite, alertText, mainText)

ParamDialogCommonAlertOnly::ParamDialogCommonAlertOnly()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_COMMON_ALERT_ONLY)
{
}

void PartsDialogCommonAlertOnly::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    auto alerts = param.As<ParamDialogCommonAlertOnly>();
    if (!alerts)
        return;
    const List<eTextId>& texts = alerts->AlertTextIdList;
    headerText->SetText(alerts->HeaderTextID);
    singleAlertObject->SetActive(!alerts->IsTwoAlert());
    doubleAlertObject->SetActive(alerts->IsTwoAlert());
    // The branches follow IsTwoAlert: none or one text belongs to the single layout, more to the
    // double one. With no text the single label is emptied, so that it doesn't show that of an
    // earlier opening.
    if (texts.Count() == 1)
        singleAlertLabel->SetText(texts[0]);
    else if (texts.IsEmpty())
        singleAlertLabel->SetText("");
    else
        for (int i = 0; i < doubleAlertLabels.Count(); i++)
            if (i < texts.Count())
                doubleAlertLabels[i]->SetText(texts[i]);
}

void PartsDialogCommonAlertOnly::SetDepth(int depth)
{
    headerText->SetDepth(depth);
    singleAlertLabel->SetDepth(depth + 1);
    // Counts up before use: from depth 10 the header gets 10, the single label 11 and the double
    // ones 11, 12 and so on. Sharing 11 does no harm, as only one of the two layouts is active.
    for (const Ref<CustomUILabel>& label : doubleAlertLabels)
        label->SetDepth(++depth);
}

ParamDialogUpAlertCommonText::ParamDialogUpAlertCommonText()
    : ParamDialogCommonAbstract(eResourceId::DIALOG_UP_ALERT_COMMON_TEXT)
{
}

void PartsDialogUpAlertCommonText::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    constexpr float CAUTION_OBJECT_MARGIN = -15;
    auto texts = param.As<ParamDialogUpAlertCommonText>();
    if (!texts)
        return;
    mainText->SetFontSize(texts->MainTextFontSize);
    alertText->SetFontSize(texts->AlertTextFontSize);
    mainText->SetText(ColorUtil::EnchantCode(eColor::GRAY, texts->MainText));

    bool hasAlert = !texts->AlertText.empty();
    alertText->sceneObject->SetActive(hasAlert);
    alertSprite->sceneObject->SetActive(hasAlert);
    if (!hasAlert)
        return;
    // The text has to be set before Width is read below, or the sign would be placed by the former
    // text.
    alertText->SetText(texts->AlertText);
    Vector3 place = alertSprite->sceneObject->LocalPosition();
    // Half the width to the left of the middle, then 15 more: a text 200 wide puts the sign at x =
    // -115. Height and depth stay as the layout has them.
    place.x = -alertText->Width() / 2.0f + CAUTION_OBJECT_MARGIN;
    alertSprite->sceneObject->SetLocalPosition(place);
}
