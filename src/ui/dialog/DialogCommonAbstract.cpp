/*
 * Fills a ready-made frame from a parameter object and passes the dialog's steps on to its
 * exchangeable content. InitializeDialog chooses the layout from the button texts, writes the
 * labels, arranges the buttons and then loads the content; the order matters, since arranging
 * reads a label back. The click handlers are wired once in Init and look up baseParam when
 * pressed, so a dialog can be given new parameters without wiring it again. Content may be
 * missing, and the steps then reach the parameters alone.
 */
#include "ui/dialog/DialogCommonAbstract.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "engine/ui/UISprite.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogFundationObject.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(DialogBase, DialogCommonAbstract, fundationObject)

using eButtonEffect = CustomUIButton::eButtonEffect;
using eButtonSE = CustomUIButton::eButtonSE;

void DialogCommonAbstract::Init()
{
    const DialogFundationObject& parts = *fundationObject;
    // Takes a pointer to the member, such as center, and not the button itself, because
    // InitializeDialog sets baseParam later and may replace it.
    auto press = [this](DialogButton ParamDialogCommonAbstract::* button) {
        return Bind(this, [this, button] { OnPress(baseParam.Get()->*button); });
    };
    auto pressDisabled = [this](DialogButton ParamDialogCommonAbstract::* button) {
        // A press on a disabled button runs its own callback and does not itself close the dialog.
        return Bind(this, [this, button] { (baseParam.Get()->*button).disabledCallback(); });
    };
    for (const auto& button : {parts.oneButtonWhite, parts.oneButtonBlue, parts.threeCenterButton})
        button->onClick = {press(&ParamDialogCommonAbstract::center)};
    for (const auto& button : {parts.twoLeftButton, parts.threeLeftButton})
        button->onClick = {press(&ParamDialogCommonAbstract::left)};
    for (const auto& button : {parts.twoRightButton, parts.threeRightButton}) {
        button->onClick = {press(&ParamDialogCommonAbstract::right)};
        button->onDisabledClick = {pressDisabled(&ParamDialogCommonAbstract::right)};
    }
    parts.threeCenterButton->onDisabledClick = {pressDisabled(&ParamDialogCommonAbstract::center)};
}

void DialogCommonAbstract::OnPress(const DialogButton& button)
{
    Action<> callback = button.callback;   // closing may reset the parameters
    if (button.isAutoClose)
        Hide();
    // Comes after Hide, so where the button closes the dialog, a callback that opens another one
    // finds this one already closing.
    callback();
}

void DialogCommonAbstract::InitializeDialog(Shared<ParamDialogCommonAbstract> param)
{
    baseParam = param;
    bool hasCenter = !param->center.text.empty(), hasLeft = !param->left.text.empty();
    // The right text plays no part: a centre text alone gives ONE, a left text alone TWO, both
    // THREE. With "No" on the left, "Yes" on the right and no centre text the result is TWO; with
    // "Yes" alone on the right it is NO_BUTTON.
    layout = hasCenter ? (hasLeft ? Layout::THREE : Layout::ONE) : hasLeft ? Layout::TWO : Layout::NO_BUTTON;
    WriteTexts();
    ArrangeButtons();
    fundationObject->UpdateAlert(param->AlertNearButtonText(), param->AlertFarButtonText());
    // Set before LoadContent, so that the content can reach the frame through the parameters it is
    // given.
    param->fundationObject = fundationObject;
    LoadContent();
}

// An empty text leaves a label as it was.
static void WriteUnlessEmpty(std::initializer_list<Ref<CustomUILabel>> labels, const std::string& text)
{
    if (!text.empty())
        for (const auto& label : labels)
            label->SetText(text);
}

void DialogCommonAbstract::WriteTexts()
{
    const DialogFundationObject& parts = *fundationObject;
    WriteUnlessEmpty({parts.titleTextBlueBack}, baseParam->TitleText());
    // The enum's value is the index, so this table has to keep the order of eDialogAlignmentType.
    static constexpr TextAlignment ALIGNMENTS[] = {TextAlignment::AUTO, TextAlignment::CENTER, TextAlignment::LEFT,
                                                   TextAlignment::RIGHT};
    if (baseParam->TitleAlignment() != eDialogAlignmentType::NONE)
        parts.titleTextBlueBack->SetAlignment(ALIGNMENTS[static_cast<int>(baseParam->TitleAlignment())]);
    WriteUnlessEmpty({parts.oneButtonWhiteText, parts.oneButtonBlueText, parts.threeCenterButtonText},
                     baseParam->center.text);
    WriteUnlessEmpty({parts.twoLeftButtonText, parts.threeLeftButtonText}, baseParam->left.text);
    WriteUnlessEmpty({parts.twoRightButtonText, parts.threeRightButtonText}, baseParam->right.text);
}

// Blue is the main choice, white an alternative or the way back.
static void SetLook(CustomUIButton& button, CustomUILabel& label, bool isBlue)
{
    // Enabled for now; ArrangeButtons puts in the state from the parameters afterwards.
    button.SetEnabled(true);
    button.ChangeButtonEffect(isBlue ? eButtonEffect::OK : eButtonEffect::CANCEL);
    button.ChangeEnabledSE(isBlue ? eButtonSE::OK : eButtonSE::CANCEL);
    button.GetComponent<UISprite>()->SetSpriteName(isBlue ? "common_btn_l_main_6" : "common_btn_l_sub_6");
    label.SetTextColor(ColorUtil::Color(isBlue ? eColor::WHITE : eColor::GRAY));
    label.SetEffectColor(ColorUtil::Color(isBlue ? eColor::BLUE_BUTTON_EFFECT : eColor::WHITE));
    button.UpdateWidgetColorList();
}

static void SetSoundAndEffect(CustomUIButton& button, const DialogButton& param)
{
    // NONE keeps the sound or effect that the button already has.
    if (param.enabledSe != eButtonSE::NONE)
        button.ChangeEnabledSE(param.enabledSe);
    if (param.disabledSe != eButtonSE::NONE)
        button.ChangeDisabledSE(param.disabledSe);
    if (param.effect != eButtonEffect::NONE)
        button.ChangeButtonEffect(param.effect);
}

void DialogCommonAbstract::ArrangeButtons()
{
    const DialogFundationObject& parts = *fundationObject;
    const DialogButton &left = baseParam->left, &center = baseParam->center, &right = baseParam->right;
    // Here one widget serves for both colours. The single button has a blue and a white widget to
    // choose from, and the pair is not recoloured.
    if (layout == Layout::THREE) {
        SetLook(*parts.threeLeftButton, *parts.threeLeftButtonText, left.isBlue);
        SetLook(*parts.threeCenterButton, *parts.threeCenterButtonText, center.isBlue);
        SetLook(*parts.threeRightButton, *parts.threeRightButtonText, right.isBlue);
    }

    parts.oneButtonWhite->SetActive(layout == Layout::ONE && !center.isBlue);
    parts.oneButtonBlue->SetActive(layout == Layout::ONE && center.isBlue);
    for (const auto& button : {parts.twoLeftButton, parts.twoRightButton})
        button->SetActive(layout == Layout::TWO);
    for (const auto& button : {parts.threeLeftButton, parts.threeCenterButton, parts.threeRightButton})
        button->SetActive(layout == Layout::THREE);

    // Reads the label that WriteTexts has just filled: a white single button that says OK gets the
    // OK sound, one with another text the cancel sound.
    bool saysOk = parts.oneButtonWhiteText->Text() == ConstText::Name(eTextId::OK);
    parts.oneButtonWhite->ChangeEnabledSE(saysOk ? eButtonSE::OK : eButtonSE::CANCEL);

    parts.twoRightButton->SetEnabled(right.isEnabled);
    parts.threeLeftButton->SetEnabled(left.isEnabled);
    parts.threeCenterButton->SetEnabled(center.isEnabled);
    parts.threeRightButton->SetEnabled(right.isEnabled);
    parts.threeLockIconCenterButton->SetActive(!center.isEnabled && center.isShowLockIcon);
    parts.threeLockIconRightButton->SetActive(!right.isEnabled && right.isShowLockIcon);

    // Comes after the sounds chosen above, so that those named in the parameters win.
    for (const auto& button : {parts.oneButtonWhite, parts.oneButtonBlue, parts.threeCenterButton})
        SetSoundAndEffect(*button, center);
    for (const auto& button : {parts.twoLeftButton, parts.threeLeftButton})
        SetSoundAndEffect(*button, left);
    for (const auto& button : {parts.twoRightButton, parts.threeRightButton})
        SetSoundAndEffect(*button, right);
}

void DialogCommonAbstract::LoadContent()
{
    // Content with the same resource id is kept and only given the new parameters; with another id
    // the old content goes first.
    if (partsDialog && partsDialog->partsResourceId != baseParam->PartsResourceId) {
        partsDialog->sceneObject->Destroy();
        partsDialog = nullptr;
    }
    if (!partsDialog)
        partsDialog = resourceMgr->InstantiateAndGetComponent<PartsDialogAbstract>(baseParam->PartsResourceId,
                                                                                   fundationObject->partsParent);
    if (!partsDialog)
        return;   // the resource manager has said what is missing; the frame can still be closed
    partsDialog->sceneObject->InitTransform();
    partsDialog->dialogBase = this;
    partsDialog->partsResourceId = baseParam->PartsResourceId;
    partsDialog->InitializeParam(baseParam);
    partsDialog->SetDepth(baseDepth);
}

void DialogCommonAbstract::SetDepth(int depth)
{
    DialogBase::SetDepth(depth);
    const DialogFundationObject& parts = *fundationObject;
    // Each label and icon gets a depth of its own. From depth 100 the ten labels take 100 to 109
    // and the two icons 110 and 111, so baseDepth becomes 112 and the content starts above the
    // frame.
    int next = depth;
    for (const Ref<CustomUILabel>& label :
         {parts.titleTextBlueBack, parts.oneButtonBlueText, parts.oneButtonWhiteText, parts.twoLeftButtonText,
          parts.twoRightButtonText, parts.threeLeftButtonText, parts.threeCenterButtonText, parts.threeRightButtonText,
          parts.downAlertText, parts.upAlertText})
        label->SetDepth(next++);
    for (const auto& icon : {parts.threeLockIconCenterButton, parts.threeLockIconRightButton})
        icon->GetComponent<UIWidget>()->SetDepth(next++);
    baseDepth = next;
}

void DialogCommonAbstract::startShow()
{
    // In all four steps the parameters' callback comes before the content's own.
    baseParam->StartShowCallback();
    if (partsDialog)
        partsDialog->StartShow();
}

void DialogCommonAbstract::finishShow()
{
    baseParam->FinishShowCallback();
    if (partsDialog)
        partsDialog->FinishShow();
}

void DialogCommonAbstract::startHide()
{
    baseParam->StartHideCallback();
    if (partsDialog)
        partsDialog->StartHide();
}

void DialogCommonAbstract::finishHide()
{
    baseParam->FinishHideCallback();
    if (partsDialog)
        partsDialog->FinishHide();
}

void DialogCommonAbstract::onDestroy()
{
    // The dialog may be destroyed before InitializeDialog has given it parameters.
    if (baseParam)
        baseParam->Reset();
}

void DialogCommonAbstract::OnBackKey()
{
    if (!IsCloseBackKey())
        return;
    // Holds the parameters of this key press: the button's callback may fill the dialog anew, and
    // OnBackKeyCallback must still go to the old ones.
    auto param = baseParam;
    // ONE acts as a press of the centre button, TWO and THREE as one of the left. Without buttons
    // nothing is closed here; that is up to ManualBackKeyCallback.
    if (layout == Layout::NO_BUTTON)
        param->ManualBackKeyCallback();
    else
        OnPress(layout == Layout::ONE ? param->center : param->left);
    param->OnBackKeyCallback();
    if (partsDialog)
        partsDialog->OnBackKey();
}
