/*
 * Edits the name of a saved party or of a tab in a copy, and sends that copy when the player
 * confirms. The two Dialogs functions fill a ParamDialogMyPartyNameEdit, and OpenNameEdit adds the
 * title and the buttons. The dialog and the confirm handler share this parameter: OnInput and
 * OnChosen write to it, and the handler posts what it then holds. After the post, TellNameChanged
 * shows a notice and runs the caller's callback.
 */
#include "outgame/party/PartsDialogMyPartyNameEdit.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "outgame/party/PartyDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogUtil.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUIInput.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogMyPartyNameEdit, mainLabel, categoryTitleLabel, categoryLabel, editCategoryTitleLabel,
       characterLimitLabel, editNameInput, categoryButton)

using namespace MyPartyDefine;

ParamDialogMyPartyNameEdit::ParamDialogMyPartyNameEdit(eMyPartyNameEditType type)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_MY_PARTY_NAME_EDIT), EditType(type)
{
}

// Returns a reference, so OnInput writes the typed text straight into the copy that will be
// posted: PartyName for MY_PARTY, TabName otherwise.
std::string& ParamDialogMyPartyNameEdit::Name()
{
    return EditType == eMyPartyNameEditType::MY_PARTY ? UserMyPartyParam.PartyName : UserMyPartyTabParam.TabName;
}

static void OpenNameEdit(Shared<ParamDialogMyPartyNameEdit> param, eTextId title, Action<> onSubmit)
{
    param->SetTitle(title);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::CHANGE_EXEC, std::move(onSubmit));
    // Tells the player the limit when the button is pressed while OnInput has it disabled. The
    // type is captured by value, so the parameter isn't needed here.
    param->right.disabledCallback = Bind(ViewManager::Instance(), [type = param->EditType] {
        MyPartyUtility::NotifyNameLimit(type);
    });
    DialogManager::Instance()->OpenSmallCommon(eDialogId::MY_PARTY_NAME_EDIT, param);
}

// The callback runs right after the notice is opened, without waiting for the player to close it.
static void TellNameChanged(const Action<>& callback)
{
    DialogManager::Instance()->OpenSubmit(ConstText::Name(eTextId::MY_PARTY_NAME_CHANGED_TITLE),
                                          ConstText::Name(eTextId::MY_PARTY_NAME_CHANGED));
    callback();
}

void Dialogs::OpenMyPartyNameEdit(Shared<UserMyParty> party, Action<> callback)
{
    auto param = MakeShared<ParamDialogMyPartyNameEdit>(eMyPartyNameEditType::MY_PARTY);
    // The party is dereferenced at once, so it must not be null.
    param->UserMyPartyParam = *party;
    // The lambda is stored inside param and therefore holds a plain pointer: a Shared one would
    // make the parameter keep itself alive. The callback is copied into the inner lambda, as the
    // post may be answered after the outer one has returned.
    OpenNameEdit(
        param, eTextId::MY_PARTY_NAME_EDIT_DIALOG_TITLE_FOR_PARTY, Bind(param.Get(), [param = param.Get(), callback] {
            MyPartyUtility::PostSetParty(param->UserMyPartyParam,
                                         Bind(DialogManager::Instance(), [callback] { TellNameChanged(callback); }));
        }));
}

void Dialogs::OpenMyPartyTabNameEdit(Shared<UserMyPartyTab> tab, Action<> callback)
{
    auto param = MakeShared<ParamDialogMyPartyNameEdit>(eMyPartyNameEditType::TAB);
    param->UserMyPartyTabParam = *tab;
    OpenNameEdit(param, eTextId::MY_PARTY_NAME_EDIT_DIALOG_TITLE_FOR_CATEGORY_2,
                 Bind(param.Get(), [param = param.Get(), callback] {
                     // Posts the tab held at the moment of confirming, which OnChosen may have
                     // replaced since the dialog was opened.
                     MyPartyUtility::PostSetPartyTab(
                         param->UserMyPartyTabParam,
                         Bind(DialogManager::Instance(), [callback] { TellNameChanged(callback); }));
                 }));
}

void PartsDialogMyPartyNameEdit::InitOnAwake()
{
    // Kept out of InitializeParam, where a second run would add the handlers again.
    editNameInput->onChange.Add(Bind(this, &PartsDialogMyPartyNameEdit::OnInput));
    editNameInput->onSubmit.Add(Bind(this, &PartsDialogMyPartyNameEdit::OnInput));
}

void PartsDialogMyPartyNameEdit::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    param = given.As<ParamDialogMyPartyNameEdit>();
    if (!param)
        return;
    bool isParty = param->EditType == eMyPartyNameEditType::MY_PARTY;
    mainLabel->SetText(isParty ? eTextId::MY_PARTY_NAME_EDIT_DIALOG_MAIN_TEXT_FOR_PARTY
                               : eTextId::MY_PARTY_NAME_EDIT_DIALOG_MAIN_TEXT_FOR_CATEGORY);
    categoryTitleLabel->SetText(isParty ? eTextId::MY_PARTY_TARGET_TITLE_FOR_PARTY
                                        : eTextId::MY_PARTY_TARGET_TITLE_FOR_CATEGORY);
    // Read before OnInput first writes to the parameter, so for a tab this is the name it had on
    // opening.
    categoryLabel->SetText(NameOfChoice());
    editCategoryTitleLabel->SetText(eTextId::MY_PARTY_INPUT_TITLE_FOR_CATEGORY);
    characterLimitLabel->SetText(eTextId::MY_PARTY_NAME_INPUT_LIMIT, MINIMUM_TEXT_NUM,
                                 MyPartyUtility::MaxNameLength(param->EditType));
    categoryButton->onClick = {Bind(this, &PartsDialogMyPartyNameEdit::OpenChoices)};
    editNameInput->SetValue(param->Name());
    // Called directly so that the button fits the starting name before anything is typed. param
    // must be set by now, as OnInput uses it unchecked.
    OnInput();
}

void PartsDialogMyPartyNameEdit::OnInput()
{
    // Formatting comes first, so that the stored name and the check both see the formatted text.
    DialogUtil::FormatInputText(*editNameInput);
    param->Name() = editNameInput->Value();
    param->SetRightButtonEnable(MyPartyUtility::IsSubmitMyPartyInput(*editNameInput, param->EditType));
}

std::string PartsDialogMyPartyNameEdit::NameOfChoice() const
{
    if (param->EditType == eMyPartyNameEditType::TAB)
        return param->UserMyPartyTabParam.TabName;
    // A label type without an entry gives null, and then an empty text is shown.
    const Label* label = GetPartyLabel(param->UserMyPartyParam.PartyLabelType);
    return label ? ConstText::Name(label->text) : "";
}

void PartsDialogMyPartyNameEdit::OpenChoices()
{
    // OnChosen gets back a position in this list, so no entry may be skipped or sorted. For a
    // party it is the label type itself: choosing the third label stores 2. For a tab it is the
    // tab index.
    List<std::string> names;
    if (param->EditType == eMyPartyNameEditType::MY_PARTY)
        for (int i = 0; const Label* label = GetPartyLabel(i); i++)
            names.Add(ConstText::Name(label->text));
    else
        for (int i = 0; i < MY_PARTY_MAX_TAB; i++)
            names.Add(MyPartyUtility::GetMyPartyTabFromTabIndex(i)->TabName);
    dialogMgr->OpenPullDown(categoryLabel, names, Bind(this, &PartsDialogMyPartyNameEdit::OnChosen), true);
}

// Of the party's labels, or of the tabs: then the chosen one gets a new name.
void PartsDialogMyPartyNameEdit::OnChosen(int index)
{
    if (param->EditType == eMyPartyNameEditType::MY_PARTY)
        param->UserMyPartyParam.PartyLabelType = index;
    else {
        // The whole copy is replaced, so a name typed for the tab shown before is dropped.
        param->UserMyPartyTabParam = *MyPartyUtility::GetMyPartyTabFromTabIndex(index);
        editNameInput->SetValue(param->Name());
    }
    categoryLabel->SetText(NameOfChoice());
}
