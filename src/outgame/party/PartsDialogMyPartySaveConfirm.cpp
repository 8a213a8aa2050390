/*
 * Asks for a name and a place for a party, then posts it or goes on to the choice of a party to
 * overwrite. OpenMyPartySaveConfirm fills the parameter, the dialog's handlers keep the typed name
 * and the chosen numbers in it, and the right button reads them back to build the party. With
 * SPACE the place comes from two pull-downs, the second depending on the first. Otherwise SaveOver
 * leads through the list of saved parties to the overwrite question.
 */
#include "outgame/party/PartsDialogMyPartySaveConfirm.h"

#include "core/text/TextId.h"
#include "engine/ui/UISprite.h"
#include "outgame/party/PartyDialogs.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogUtil.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUIInput.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogMyPartySaveConfirm, members, categoryName, categoryIcon, dialogInfoLabel, characterLimitLabel,
       editNameInput, categoryObj, contentObj, alertObj, categoryLabel, contentLabel, categoryButton, contentButton)

using namespace MyPartyDefine;

ParamDialogMyPartySaveConfirm::ParamDialogMyPartySaveConfirm(Shared<UserMyParty> party, int power)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_MY_PARTY_SAVE_CONFIRM), UserMyPartyParam(party), Power(power)
{
}

// Where no place is blank, another party has to go.
static void SaveOver(const Shared<UserMyParty>& party, int power)
{
    // party and power are captured by value, as the player chooses after SaveOver has returned.
    // The chosen target and its power join them in the overwrite question, and done is passed on
    // as it is.
    Dialogs::OpenDialogMyPartySelectSave(
        party,
        Bind(DialogManager::Instance(), [party, power](Shared<UserMyParty> target, int targetPower, Action<> done) {
            Dialogs::OpenMyPartyOverwriteSaveConfirm(party, power, target, targetPower, done);
        }));
}

void Dialogs::OpenMyPartySaveConfirm(MyPartyDefine::eSaveDialogType dialogType, Shared<UserMyParty> party, int power,
                                     Action<> callback, bool isNotationCopy)
{
    auto param = MakeShared<ParamDialogMyPartySaveConfirm>(party, power);
    param->DialogType = dialogType;
    param->IsNotationCopy = isNotationCopy;
    // isNotationCopy changes the title here and the info text in the dialog; the steps of saving
    // stay the same.
    param->SetTitle(isNotationCopy ? eTextId::MY_PARTY_COPY_CONFIRM_TITLE : eTextId::MY_PARTY_SAVE_CONFIRM_TITLE);
    // The lambda is stored in param, so it takes a plain pointer to avoid a cycle of ownership.
    param->SetTwoButtonParam(
        eTextId::CANCEL, nullptr, eTextId::MY_PARTY_SAVE_CONFIRM_BUTTON,
        Bind(param.Get(), [param = param.Get(), callback] {
            // Built at the press, so it has the last name and place chosen. Without SPACE the
            // numbers are still the 1 and 1 they start with, and the party to replace is chosen
            // afterwards through SaveOver.
            auto named = MakeShared<UserMyParty>(MyPartyUtility::MakeParty(
                param->SelectTabNumber, param->SelectPartyNumber, param->InputLabel, *param->UserMyPartyParam));
            if (param->DialogType == eSaveDialogType::SPACE)
                MyPartyUtility::PostSetParty(*named, callback);
            else
                SaveOver(named, param->Power);
        }));
    param->right.disabledCallback =
        Bind(ViewManager::Instance(), [] { MyPartyUtility::NotifyNameLimit(eMyPartyNameEditType::MY_PARTY); });
    DialogManager::Instance()->OpenBigCommon(eDialogId::MY_PARTY_SAVE_CONFIRM, param);
}

void PartsDialogMyPartySaveConfirm::InitOnAwake()
{
    editNameInput->onChange.Add(Bind(this, &PartsDialogMyPartySaveConfirm::OnInput));
    editNameInput->onSubmit.Add(Bind(this, &PartsDialogMyPartySaveConfirm::OnInput));
}

void PartsDialogMyPartySaveConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    param = given.As<ParamDialogMyPartySaveConfirm>();
    if (!param)
        return;
    members.Show(*param->UserMyPartyParam, param->Power);
    ShowLabel(param->UserMyPartyParam->PartyLabelType, *categoryName, *categoryIcon);
    dialogInfoLabel->SetText(param->IsNotationCopy ? eTextId::MY_PARTY_COPY_CONFIRM_INFO
                                                   : eTextId::MY_PARTY_SAVE_CONFIRM_TEXT);
    characterLimitLabel->SetText(eTextId::MY_PARTY_NAME_INPUT_LIMIT, MINIMUM_TEXT_NUM, MAXIMUM_TEXT_NUM_PARTY);

    editNameInput->SetValue(param->UserMyPartyParam->PartyName);
    // Gives InputLabel and the right button their first state, even if the player types nothing.
    OnInput();

    bool hasSpace = param->DialogType == eSaveDialogType::SPACE;
    categoryObj->SetActive(hasSpace);
    contentObj->SetActive(hasSpace);
    alertObj->SetActive(!hasSpace);
    // Stops here because ChooseTab(0) needs at least one tab with a blank place, and
    // ChooseParty(0) at least one place in it.
    if (!hasSpace)
        return;
    myPartyTabNameDic = MyPartyUtility::GetEmptyTabNameDic();
    ChooseTab(0);
    categoryButton->onClick = {Bind(this, [this] {
        List<std::string> names;
        for (const UserMyPartyTab& tab : myPartyTabNameDic)
            names.Add(tab.TabName);
        dialogMgr->OpenPullDown(categoryLabel, names, Bind(this, &PartsDialogMyPartySaveConfirm::ChooseTab), true);
    })};
    // Reads myPartyNameDic at the press, so the handler needn't be set again when ChooseTab fills
    // the list for another tab.
    contentButton->onClick = {Bind(this, [this] {
        List<std::string> names;
        for (const PartyNameParam& party : myPartyNameDic)
            names.Add(party.PartyName);
        dialogMgr->OpenPullDown(contentLabel, names, Bind(this, &PartsDialogMyPartySaveConfirm::ChooseParty), true);
    })};
}

void PartsDialogMyPartySaveConfirm::OnInput()
{
    DialogUtil::FormatInputText(*editNameInput);
    // The typed name is kept apart, as the party itself is shared with the caller.
    param->InputLabel = editNameInput->Value();
    param->SetRightButtonEnable(MyPartyUtility::IsSubmitMyPartyInput(*editNameInput, eMyPartyNameEditType::MY_PARTY));
}

// The index is a position in the filtered list and not a tab number: if only tabs 2 and 5 have a
// blank place, index 1 gives tab 5. The first place is then taken, since the one chosen before
// belongs to another tab.
void PartsDialogMyPartySaveConfirm::ChooseTab(int index)
{
    param->SelectTabNumber = myPartyTabNameDic[index].TabNumber;
    categoryLabel->SetText(myPartyTabNameDic[index].TabName);
    myPartyNameDic = MyPartyUtility::GetEmptyPartyNameDic(param->SelectTabNumber);
    ChooseParty(0);
}

// Here too the number is stored and not the index: with places 3 and 7 blank, index 0 gives 3.
void PartsDialogMyPartySaveConfirm::ChooseParty(int index)
{
    param->SelectPartyNumber = myPartyNameDic[index].PartyNumber;
    contentLabel->SetText(myPartyNameDic[index].PartyName);
}
