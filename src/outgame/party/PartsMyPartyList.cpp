/*
 * Handles a list of saved parties, either to manage them or to take one into the party that is
 * edited. SetupPlate gives each plate the callbacks for its kind, and onClickButton sends a click
 * on to selecting, copying, clearing or editing. The ways that change a saved party carry a
 * callback to UpdateList, so that the list shows the new state.
 */
#include "outgame/party/PartsMyPartyList.h"

#include "core/text/TextId.h"
#include "outgame/party/PartsCommonMyPartyPlate.h"
#include "outgame/party/PartyDialogs.h"
#include "player/SaveDataManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"

using namespace MyPartyDefine;

void PartsMyPartyList::SetupPlate(PartsCommonMyPartyPlate& plate)
{
    if (param->MyPartyPlateType == eMyPartyPlateType::EDIT_PLATE) {
        plate.onClickEmptySlot = Bind(this, &PartsMyPartyList::openPartyEditMyPartyDialog);
        plate.onClickNameEdit = Bind(this, [this](const Shared<UserMyParty>& party) {
            Dialogs::OpenMyPartyNameEdit(party, Bind(this, [this] { UpdateList(); }));
        });
    } else
        plate.updateUnitIconCondition = Bind(this, [this](UnitIcon& icon, const List<int>& party) {
            MyPartyUtility::SetUnitIconCondition(icon, party, param->PartyEditType, param->partyUnitIdListDic,
                                                 param->towerTempData);
        });
}

void PartsMyPartyList::onClickButton(const ButtonParam& button)
{
    switch (button.Type) {
    case eFunctionType::SELECT:
        return Select(button);
    case eFunctionType::COPY:
        return Copy(button);
    case eFunctionType::CLEAR:
        return Dialogs::OpenMyPartyClearConfirm(button.MyParty, button.TotalPower,
                                                Bind(this, [this] { UpdateList(); }));
    default:
        return openPartyEditMyPartyDialog(button);
    }
}

void PartsMyPartyList::onClickDisableButton(const ButtonParam& button)
{
    bool isBlank = button.MyParty->IsBlankParty();
    // A blank party is named as the reason; otherwise the button was disabled by a restriction.
    viewMgr->OpenNoticeWindow(isBlank ? eTextId::MY_PARTY_NO_PARTY_INFO_NOTIFICATION
                                      : eTextId::MY_PARTY_ORGANIZED_RESTRICTION_NOTIFICATION);
}

void PartsMyPartyList::Select(const ButtonParam& button)
{
    // Used by both ways of taking a party, at once or through the notification. The ids are handed
    // over before the dialog closes.
    auto take = Bind(this, [this](const List<int>& unitIds) {
        param->MyPartySelectCallback(unitIds);
        DialogClose();
    });
    // The notification needs both a restricted unit and the saved setting that still wants it. In
    // the other cases the ids are built here, with the restricted ones given along.
    if (button.RestrictionUnitIdList.Count() > 0 && saveDataMgr->MyPartyNotificationDialogDisplay())
        Dialogs::OpenMyPartyNotification(button.MyParty, button.RestrictionUnitIdList, take);
    else
        take.function(MyPartyUtility::CreateIdListFromMyPartyData(*button.MyParty, button.RestrictionUnitIdList));
}

void PartsMyPartyList::Copy(const ButtonParam& source)
{
    // Both ways of copying end here. The copy dialog doesn't close itself when a party is chosen,
    // so it is closed once the copy is done.
    Action<> onDone = Bind(this, [this] {
        UpdateList();
        dialogMgr->ForceCloseOne(eDialogId::MY_PARTY_COPY);
    });
    // The choice comes after this method has returned, so source is captured by value and not by
    // reference.
    Dialogs::OpenDialogMyPartyCopy(source.MyParty,
                                   Bind(this, [source, onDone](Shared<UserMyParty> target, int targetPower) {
                                       // A blank target has nothing to lose and is written at
                                       // once; one with units is first asked about.
                                       if (target->IsBlankParty())
                                           MyPartyUtility::OverwriteSaveMyParty(*source.MyParty, *target, onDone);
                                       else
                                           Dialogs::OpenMyPartyOverwriteSaveConfirm(source.MyParty, source.TotalPower,
                                                                                    target, targetPower, onDone);
                                   }));
}

void PartsMyPartyList::openPartyEditMyPartyDialog(const ButtonParam& button)
{
    Dialogs::OpenPartyEditMyParty(button.MyParty, Bind(this, [this] { UpdateList(); }), nullptr);
}
