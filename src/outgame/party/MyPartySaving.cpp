// Saving parties under a name, on the server and then here.
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "network/ApiManager.h"
#include "outgame/party/MyPartyRequests.h"
#include "outgame/party/MyPartyUtility.h"
#include "outgame/party/PartyDialogs.h"
#include "outgame/party/UnitParty.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"

using namespace MyPartyDefine;

// Writes into the existing object instead of replacing it, so whoever shares the party sees the
// new content. Nothing happens if the tab has no party of that number.
static void StoreParty(const UserMyParty& sent)
{
    auto user = UserData::Instance();
    for (const Shared<UserMyParty>& party : user->UserMyPartyDic[sent.TabNumber]->Party)
        if (party->PartyNumber == sent.PartyNumber) {
            *party = sent;
            List<int>& blank = user->UserMyPartyEmptyDic[sent.TabNumber];
            // Taking the number out first keeps it from being listed twice when a blank party is
            // saved as blank again. With 2 and 4 blank, clearing party 3 gives 2, 4, 3 and,
            // sorted, 2, 3, 4; saving units into party 2 leaves 4.
            blank.Remove(sent.PartyNumber);
            if (sent.IsBlankParty())
                blank.Add(sent.PartyNumber);
            blank.Sort([](int a, int b) { return a < b; });
        }
}

// The player's data changes only after the server has accepted the party, and before onSuccess,
// which can therefore read the new state. The party is copied into the action because callers may
// pass a temporary, as the clear confirmation does. On failure nothing is stored and the error
// code is dropped.
void MyPartyUtility::PostSetParty(const UserMyParty& party, Action<> onSuccess, Action<> onFailure)
{
    auto api = ApiManager::Instance();
    api->AddSetMyPartyPostParam({party.TabNumber, party.PartyNumber, party.PartyLabelType, party.PartyName,
                                 party.UnitId1, party.UnitId2, party.UnitId3, party.UnitId4, party.UnitId5});
    api->Exec(Bind(api, [party, onSuccess] {
                  StoreParty(party);
                  onSuccess();
              }),
              Bind(api, [onFailure](int) { onFailure(); }));
}

void MyPartyUtility::PostSetPartyTab(const UserMyPartyTab& tab, Action<> onSuccess, Action<> onFailure)
{
    auto api = ApiManager::Instance();
    api->AddSetMyPartyTabPostParam({tab.TabNumber, tab.TabName});
    api->Exec(Bind(api, [tab, onSuccess] {
                  *UserData::Instance()->UserMyPartyDic[tab.TabNumber]->Tab = tab;
                  onSuccess();
              }),
              Bind(api, [onFailure](int) { onFailure(); }));
}

// Only the place comes from the target; the source itself stays where it is.
void MyPartyUtility::OverwriteSaveMyParty(const UserMyParty& source, const UserMyParty& target, Action<> onSuccess)
{
    PostSetParty(MakeParty(target.TabNumber, target.PartyNumber, source.PartyName, source), std::move(onSuccess));
}

// One pair is enough. The result only adds an alert to the message after saving; it doesn't
// prevent the save.
static bool isSavePartySameChara(const List<int>& unitIds)
{
    for (int unitId : unitIds)
        if (UnitUtility::IsPartySameChara(unitIds, unitId))
            return true;
    return false;
}

static void TellSaved(bool isSameChara, Action<> onDone)
{
    auto dialogs = DialogManager::Instance();
    // Both messages pass onDone on, so the caller continues whichever of them is shown.
    if (!isSameChara)
        return dialogs->OpenSubmit(DialogSubmit::eType::MY_PARTY_SAVE_FINISHED, onDone);
    dialogs->OpenSubmit(ConstText::Name(eTextId::MY_PARTY_SAVE_FINISHED_TITLE),
                        ConstText::Name(eTextId::MY_PARTY_SAVE_FINISHED_DETEIL),
                        {.alert = ConstText::Name(eTextId::MY_PARTY_SAME_CHARA_NOTIFICATION),
                         .label = DialogSubmit::eButtonLabel::CLOSE,
                         .onClose = onDone});
}

void MyPartyUtility::SaveMyPartyCommon(List<int> unitIds, eBattleCategory category, int totalPower, Action<> onDone,
                                       bool isNotationCopy)
{
    // Sorted before SetUnitIdList, which gives out the places in list order: the first unit
    // becomes UnitId1.
    UnitUtility::SortPartyByPosition(unitIds);
    auto party = MakeShared<UserMyParty>(GetBlankMyPartyData(1, 1));
    party->PartyLabelType = static_cast<int>(GetLabelTypeFromBattleCategory(category));
    SetUnitIdList(*party, unitIds);
    auto dialogs = DialogManager::Instance();
    // With a blank party left, the saved message comes between the save and onDone; without one,
    // onDone is handed to the dialog as it is. The check for the same character is made now and
    // its result kept in the action, so the action doesn't need the unit list later.
    if (IsMyPartyEmptyDataExist())
        Dialogs::OpenMyPartySaveConfirm(
            eSaveDialogType::SPACE, party, totalPower,
            Bind(dialogs, [isSameChara = isSavePartySameChara(unitIds), onDone] { TellSaved(isSameChara, onDone); }),
            isNotationCopy);
    else
        Dialogs::OpenMyPartySaveConfirm(eSaveDialogType::NO_SPACE, party, totalPower, onDone, isNotationCopy);
}

void MyPartyUtility::ArenaTimeUpCloseMyPartyDialog()
{
    // The dialogs are found by id, so no caller has to keep hold of them.
    for (eDialogId id : {eDialogId::MY_PARTY_LIST, eDialogId::MY_PARTY_NOTIFICATION, eDialogId::PARTY_EDIT_MY_PARTY,
                         eDialogId::MY_PARTY_CALL})
        DialogManager::Instance()->ForceCloseOne(id);
}
