/*
 * Opens the dialog of the saved parties in its five forms and fits it out for the one asked for.
 * Each Dialogs function builds a parameter through MakeMyPartyParam, adds a callback or a party
 * where its form needs one, and hands it to DialogManager. The plate type in the parameter carries
 * the choice: InitializeParam turns it into a MyPartyDialogAbstract, which is given the header,
 * the scroll controller and the parameter.
 */
#include "outgame/party/PartsDialogCommonMyParty.h"

#include "core/text/TextId.h"
#include "outgame/party/MyPartyDialogAbstract.h"
#include "outgame/party/PartsMyPartyChoices.h"
#include "outgame/party/PartsMyPartyHeader.h"
#include "outgame/party/PartsMyPartyList.h"
#include "outgame/party/PartsMyPartyScrollController.h"
#include "outgame/party/PartyDialogs.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogBase.h"
#include "ui/dialog/DialogManager.h"

FIELDS(PartsDialogCommonMyParty, header, scrollController)

using MyPartyDefine::eMyPartyPlateType;

ParamDialogCommonMyParty::ParamDialogCommonMyParty(ePartyEdit partyEditType)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_COMMON_MY_PARTY), PartyEditType(partyEditType)
{
}

// EDIT_PLATE and SELECT_PLATE have no case of their own and both get PartsMyPartyList. A new plate
// type ends up there too until it is given a case, so InitializeParam can use the result without a
// check.
static Shared<MyPartyDialogAbstract> MakeMyPartyDialog(eMyPartyPlateType type)
{
    switch (type) {
    case eMyPartyPlateType::COPY_PLATE: return MakeShared<PartsMyPartyCopy>();
    case eMyPartyPlateType::CALL_PLATE: return MakeShared<PartsMyPartyCall>();
    case eMyPartyPlateType::SAVE_PLATE: return MakeShared<PartsMyPartySelectSave>();
    default:                            return MakeShared<PartsMyPartyList>();
    }
}

void PartsDialogCommonMyParty::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // A parameter of another type makes the cast come back empty, and myPartyDialog then stays as
    // it was.
    auto param = given.As<ParamDialogCommonMyParty>();
    if (!param)
        return;
    myPartyDialog = MakeMyPartyDialog(param->MyPartyPlateType);
    // This class keeps neither the parameter nor its callbacks, so the plate's object gets them
    // through this call.
    myPartyDialog->InitCommon(*this, param, header, scrollController);
}

void PartsDialogCommonMyParty::SetDepth(int depth) { scrollController->SetSortOrder(depth); }
void PartsDialogCommonMyParty::DialogClose() { dialogBase->Hide(); }

// The ways to the saved parties
static Shared<ParamDialogCommonMyParty> MakeMyPartyParam(eMyPartyPlateType plate, eTextId title, eTextId button,
                                                         ePartyEdit edit = ePartyEdit::MY_PARTY)
{
    // PartyEditType is const and has to be given here; the rest can be set afterwards.
    auto param = MakeShared<ParamDialogCommonMyParty>(edit);
    // Only EDIT_PLATE lets the tabs be renamed. The tab index is 0 in every form.
    param->SetMyPartyDialogParam(plate, 0, plate == eMyPartyPlateType::EDIT_PLATE);
    param->SetTitle(title);
    param->SetOneButtonParam(button, false);
    return param;
}

void Dialogs::OpenDialogMyPartyListEdit()
{
    // Shares its dialog id and title with OpenDialogMyPartyListOrganize, so the plate type is what
    // tells the two apart. No callback is set, as nothing is handed back to the caller.
    DialogManager::Instance()->OpenFullSizeCommon(
        eDialogId::MY_PARTY_LIST,
        MakeMyPartyParam(eMyPartyPlateType::EDIT_PLATE, eTextId::MY_PARTY_LIST_DIALOG_TITLE, eTextId::CLOSE));
}

void Dialogs::OpenDialogMyPartyListOrganize(ePartyEdit partyEditType,
                                            const Dictionary<MyPartyDefine::eSelectParty, List<int>>& parties,
                                            Shared<TowerTempData> towerTempData, Action<const List<int>&> callback)
{
    // The one form that passes on where it was opened from; the others keep the default MY_PARTY.
    auto param = MakeMyPartyParam(eMyPartyPlateType::SELECT_PLATE, eTextId::MY_PARTY_LIST_DIALOG_TITLE, eTextId::CLOSE,
                                  partyEditType);
    param->MyPartySelectCallback = std::move(callback);
    param->partyUnitIdListDic = parties;
    param->towerTempData = towerTempData;
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::MY_PARTY_LIST, param);
}

void Dialogs::OpenDialogMyPartyCall(Action<const List<int>&> callback)
{
    auto param = MakeMyPartyParam(eMyPartyPlateType::CALL_PLATE, eTextId::MY_PARTY_CALL_DIALOG_TITLE, eTextId::CANCEL);
    param->MyPartyCallCallback = std::move(callback);
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::MY_PARTY_CALL, param);
}

void Dialogs::OpenDialogMyPartyCopy(Shared<UserMyParty> selectMyParty, Action<Shared<UserMyParty>, int> callback)
{
    auto param = MakeMyPartyParam(eMyPartyPlateType::COPY_PLATE, eTextId::MY_PARTY_COPY_DIALOG_TITLE, eTextId::CANCEL);
    param->SelectMyParty = selectMyParty;
    param->MyPartyCopyCallback = std::move(callback);
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::MY_PARTY_COPY, param);
}

void Dialogs::OpenDialogMyPartySelectSave(Shared<UserMyParty> selectMyParty,
                                          Action<Shared<UserMyParty>, int, Action<>> callback)
{
    auto param = MakeMyPartyParam(eMyPartyPlateType::SAVE_PLATE, eTextId::MY_PARTY_SAVE_DIALOG_TITLE, eTextId::CANCEL);
    param->SelectMyParty = selectMyParty;
    param->MyPartySaveCallback = std::move(callback);
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::MY_PARTY_SELECT_SAVE, param);
}
