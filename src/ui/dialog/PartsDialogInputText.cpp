/*
 * Shows a text field with a header and a note on the limit, and hands the typed text back through
 * the parameter. The parameter takes its texts, limit and resource from a table by the kind of
 * input, and InitializeParam copies them into the widgets. After that each change of the field
 * refreshes the right button, and each submit also stores the text.
 */
#include "ui/dialog/PartsDialogInputText.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogUtil.h"
#include "ui/widget/CustomUIInput.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogInputText, headerLabel, limitTextLabel, uiInput)

struct ParamDialogInputText::Kind {
    int limit;
    eTextId header, limitText;
    eResourceId resource;
};

const ParamDialogInputText::Kind& ParamDialogInputText::KindOf(eRegistType type)
{
    using enum eTextId;
    // The value of the enum is the index, so the rows must keep the order of eRegistType:
    // Introduction is 2 and gets the third row, with a limit of 60.
    static const Kind KINDS[] = {
        {10, PLEASE_INPUT_PLAYER_NAME, PLEASE_INPUT_TEXT_LESSTHAN_NUM_AFTER, eResourceId::PARTS_DIALOG_INPUT_NAME},
        {10, PLEASE_INPUT_PLAYER_NAME, PLEASE_INPUT_TEXT_LESSTHAN_NUM, eResourceId::PARTS_DIALOG_INPUT_NAME},
        {60, PLEASE_INPUT_INTRODUCTION, PLEASE_INPUT_TEXT_LESSTHAN_NUM, eResourceId::PARTS_DIALOG_INPUT_INTRODUCTION},
        {10, ROOM_MYSET_RENAME_HEADER, PLEASE_INPUT_TEXT_LESSTHAN_NUM, eResourceId::PARTS_DIALOG_INPUT_NAME},
        {75, INPUT_COMMENT, COMMENT_ANNOUNCE_LABEL, eResourceId::PARTS_DIALOG_INPUT_COMMENT},
        {25, INPUT_COMMENT, COMMENT_ANNOUNCE_LABEL_SHORT, eResourceId::PARTS_DIALOG_INPUT_COMMENT},
        {150, INPUT_DIALOG_REQUIRE_MESSAGE, REQUIRE_ANNOUNCE_LABEL, eResourceId::PARTS_DIALOG_INPUT_REQUIRE},
    };
    return KINDS[static_cast<int>(type)];
}

ParamDialogInputText::ParamDialogInputText(eRegistType type) : ParamDialogInputText(KindOf(type)) {}

ParamDialogInputText::ParamDialogInputText(const Kind& kind)
    : ParamDialogCommonAbstract(kind.resource), HeaderText(ConstText::Name(kind.header)),
      LimitText(ConstText::Format(kind.limitText, kind.limit)), MaxInputNum(kind.limit)
{
}

void PartsDialogInputText::InitOnAwake()
{
    uiInput->onChange.Add(Bind(this, &PartsDialogInputText::UpdateRightButton));
    uiInput->onSubmit.Add(Bind(this, &PartsDialogInputText::onCheckInputText));
}

void PartsDialogInputText::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // Comes before the field is filled, because both handlers of the field read param.
    param = given.As<ParamDialogInputText>();
    headerLabel->SetText(param->HeaderText);
    limitTextLabel->SetText(param->LimitText);
    uiInput->SetCharacterLimit(param->MaxInputNum);
    uiInput->SetValue(param->DefaultInputText, false);
    param->InputObj = uiInput;
    // Whoever reads the result without any submit gets the default text.
    param->ReturnSubmitText = param->DefaultInputText;
}

void PartsDialogInputText::UpdateRightButton()
{
    // An empty center text stands for the layout with two buttons; otherwise the right button is
    // left alone.
    bool hasTwoButtons = param->center.text.empty();
    if (hasTwoButtons)
        param->SetRightButtonEnable(
            DialogUtil::CanSubmitInputText(*uiInput, param->DefaultInputText, param->PermissionNull));
}

// Typing ends at the latest when a button is pressed, and so before the button does anything.
void PartsDialogInputText::onCheckInputText()
{
    // Formatting goes first, so that the button and the returned text both follow the formatted
    // value.
    DialogUtil::FormatInputText(*uiInput);
    UpdateRightButton();
    param->ReturnSubmitText = uiInput->Value();
}
