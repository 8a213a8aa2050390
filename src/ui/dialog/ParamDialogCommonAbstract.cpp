/*
 * Keeps the texts, callbacks and flags of a dialog as plain data and passes changes on to the
 * widgets of the dialog that shows it. The setters for title, alerts and buttons store first and
 * then write to the widgets if fundationObject is set, so they work before opening as well as
 * during it. Reset drops that reference along with the stored texts. CalcAlertRiviseHeight goes
 * the other way and measures the dialog's own alert labels.
 */
#include "ui/dialog/ParamDialogCommonAbstract.h"

#include "core/text/ConstText.h"
#include "ui/dialog/DialogFundationObject.h"
#include "ui/dialog/DialogUtil.h"
#include "ui/widget/CustomUILabel.h"

// The id is looked up here, once; from then on only the resulting string is passed around.
DialogText::DialogText(eTextId id) : text(ConstText::Name(id)) {}

void ParamDialogCommonAbstract::SetTitle(const DialogText& title)
{
    titleText = title.text;
    if (fundationObject)
        fundationObject->titleTextBlueBack->SetText(titleText);
}

// Both alerts are replaced together: SetAlert("Careful") leaves `above` at its default and so
// clears the far one.
void ParamDialogCommonAbstract::SetAlert(const DialogText& nearButtons, const DialogText& above)
{
    alertNearButtonText = nearButtons.text;
    alertFarButtonText = above.text;
    if (fundationObject)
        fundationObject->UpdateAlert(alertNearButtonText, alertFarButtonText);
}

// Clears the texts of both sides, since a text left there would count as another button. The
// single button has a blue and a white version with a label each, and only the one that matches
// isBlue gets the text.
void ParamDialogCommonAbstract::SetOneButtonParam(const DialogText& text, bool isBlue, Action<> callback)
{
    center.text = text.text;
    center.callback = std::move(callback);
    center.isBlue = isBlue;
    left.text = right.text = "";
    left.callback = right.callback = nullptr;
    if (fundationObject)
        (isBlue ? fundationObject->oneButtonBlueText : fundationObject->oneButtonWhiteText)->SetText(center.text);
}

// With "No" and "Yes" for the sides, the centre must be empty to make two buttons, so what an
// earlier one or three button call put there is removed.
void ParamDialogCommonAbstract::SetTwoButtonParam(const DialogText& leftText, Action<> onLeft, const DialogText& rightText,
                                                  Action<> onRight)
{
    left.text = leftText.text;
    left.callback = std::move(onLeft);
    right.text = rightText.text;
    right.callback = std::move(onRight);
    center.text = "";
    center.callback = nullptr;
    center.isBlue = false;
    if (fundationObject) {
        fundationObject->twoLeftButtonText->SetText(left.text);
        fundationObject->twoRightButtonText->SetText(right.text);
    }
}

// Fills all three, so nothing has to be cleared. The right button is made blue here; the colours
// of the other two stay as they are.
void ParamDialogCommonAbstract::SetThreeButtonParam(const DialogText& leftText, Action<> onLeft,
                                                    const DialogText& centerText, Action<> onCenter,
                                                    const DialogText& rightText, Action<> onRight)
{
    left.text = leftText.text;
    left.callback = std::move(onLeft);
    center.text = centerText.text;
    center.callback = std::move(onCenter);
    right.text = rightText.text;
    right.callback = std::move(onRight);
    right.isBlue = true;
    if (fundationObject) {
        fundationObject->threeLeftButtonText->SetText(left.text);
        fundationObject->threeCenterButtonText->SetText(center.text);
        fundationObject->threeRightButtonText->SetText(right.text);
    }
}

void ParamDialogCommonAbstract::SetOneButtonEnable(bool isEnabled)
{
    // Picks the widget by center.isBlue, so the colour must still be the one the open dialog was
    // given. Without a dialog nothing happens and center.isEnabled isn't changed either.
    if (fundationObject)
        (center.isBlue ? fundationObject->oneButtonBlue : fundationObject->oneButtonWhite)->SetEnabled(isEnabled);
}

void ParamDialogCommonAbstract::SetRightButtonEnable(bool isEnabled)
{
    fundationObject->twoRightButton->SetEnabled(isEnabled);
}

void ParamDialogCommonAbstract::Reset()
{
    // Must be taken out before the next line overwrites all three buttons; it is the one part of
    // them that outlives a reset.
    Action<> whenDisabled = center.disabledCallback;
    left = center = right = DialogButton();
    center.disabledCallback = std::move(whenDisabled);
    titleText = alertNearButtonText = alertFarButtonText = "";
    titleAlignment = eDialogAlignmentType::NONE;
    IsCloseBackKey = true;
    OpenSe = eDialogOpenSe::DEFAULT;
    ManualBackKeyCallback = nullptr;
    // From here on the setters only store, until a dialog is attached again.
    fundationObject = nullptr;
}

static int HalfHeight(const std::string& alert, const CustomUILabel& label)
{
    // The string decides whether the alert counts at all, the label how tall it is. Two lines with
    // a spacing of 25 give 25 * 2 / 2 = 25; one line gives 12, as the half is dropped.
    return alert.empty() ? 0 : DialogUtil::CalcLabelSpacingSize(label) * DialogUtil::CalcLabelLineCount(label) / 2;
}

int ParamDialogCommonAbstract::CalcAlertRiviseHeight() const
{
    if (!fundationObject)
        return 0;
    // The near text is measured on the lower label and the far one on the upper, the same pairing
    // in which the alerts are shown. Without a dialog there is no label to measure, hence the 0
    // above.
    return HalfHeight(alertNearButtonText, *fundationObject->downAlertText) +
           HalfHeight(alertFarButtonText, *fundationObject->upAlertText);
}
