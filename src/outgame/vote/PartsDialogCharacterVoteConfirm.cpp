/*
 * Builds the dialogs that ask for a vote and give thanks for it. Each opener puts the unit's id
 * into a param, adds title and buttons and gives it to DialogManager; the dialog gets it in
 * InitializeParam and draws the unit with ShowCharacter. In the question the param also carries
 * the toggle's state, so the OK button can report it without knowing the dialog.
 */
#include "outgame/vote/PartsDialogCharacterVoteConfirm.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/ui/input/UIToggle.h"
#include "outgame/vote/VoteDialogs.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogVotedCharacter, unitName, unitIconNode)
FIELDS_ON(PartsDialogVotedCharacter, PartsDialogCharacterVoteConfirm, toggle)

ParamDialogCharacterVoteConfirm::ParamDialogCharacterVoteConfirm(int unitId)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_CHARACTER_VOTE_CONFIRM), SelectUnitId(unitId)
{
}

ParamDialogCharacterVoteFinish::ParamDialogCharacterVoteFinish(int unitId)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_CHARACTER_VOTE_FINISH), SelectUnitId(unitId)
{
}

void Dialogs::OpenCharacterVoteConfirmDialog(int unitId, Action<bool> okCallback)
{
    auto param = MakeShared<ParamDialogCharacterVoteConfirm>(unitId);
    param->SetTitle(eTextId::VOTE_CONFIRMATION_TITLE);
    // The lambda holds a plain pointer: the param owns this action, and a Shared in it would keep
    // the param alive forever. IsChecked is read at the press, not now.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK,
                             Bind(param.Get(), [okCallback, param = param.Get()] { okCallback(param->IsChecked); }));
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::CHARACTER_VOTE_CONFIRM, param);
}

// Shares its name with the question but opens the thanks. The callback's type alone chooses
// between them: Action<> comes here, Action<bool> goes to the other.
void Dialogs::OpenCharacterVoteConfirmDialog(int unitId, Action<> closeAction)
{
    auto param = MakeShared<ParamDialogCharacterVoteFinish>(unitId);
    param->SetTitle(eTextId::VOTE_FINISH_TITLE);
    param->SetOneButtonParam(eTextId::CLOSE, false, std::move(closeAction));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::CHARACTER_VOTE_FINISH, param);
}

void PartsDialogVotedCharacter::ShowCharacter(int unitId)
{
    auto unit = masterDataMgr->masterUnitData->Get(unitId);
    // The icon is created once and then reused, so a second call doesn't put another into the
    // node.
    if (!unitIcon)
        unitIcon = resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, unitIconNode);
    unitIcon->SetUnitIcon(unitId, unit->Rarity, 0, 1, false);
    unitName->SetText(unit->UnitName);
}

void PartsDialogCharacterVoteConfirm::InitOnAwake()
{
    toggle->onChange = {Bind(this, &PartsDialogCharacterVoteConfirm::onChangeToggleValue)};
}

void PartsDialogCharacterVoteConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    param = given.As<ParamDialogCharacterVoteConfirm>();
    // A param of another type leaves the dialog as it is.
    if (!param)
        return;
    toggle->SetValue(param->IsChecked, false);
    ShowCharacter(param->SelectUnitId);
}

// A toggle also tells how it begins.
void PartsDialogCharacterVoteConfirm::onChangeToggleValue()
{
    // Without this check a report that changes nothing would play the sound, and one that comes
    // before InitializeParam would use a null param.
    if (!param || toggle->Value() == param->IsChecked)
        return;
    param->IsChecked = toggle->Value();
    soundMgr->PlayToggleSe(param->IsChecked);
}

void PartsDialogCharacterVoteFinish::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    if (auto param = given.As<ParamDialogCharacterVoteFinish>())
        ShowCharacter(param->SelectUnitId);
}
