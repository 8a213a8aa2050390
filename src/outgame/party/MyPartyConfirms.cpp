/*
 * Asks the player before a saved party is cleared, written over or used without its restricted
 * members. Each Dialogs function puts the parties, the texts and the button's action into a param
 * and gives it to the DialogManager. The InitializeParam of the matching parts casts that param
 * back to its own type and fills the view from it. The change itself is made only by the
 * confirming button, through MyPartyUtility, and the caller's callback follows it. The
 * notification changes no party: it stores whether to ask again and hands the remaining unit ids
 * to the caller.
 */
#include "outgame/party/MyPartyConfirms.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/input/UIToggle.h"
#include "outgame/party/PartyDialogs.h"
#include "player/SaveDataManager.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUILabel.h"

// The power label is optional because a layout may do without it; Show tests for it before
// writing.
FIELDS(MyPartyMembers, unitIconNodeList, Optional(powerValueLabel))
FIELDS(PartsDialogMyPartyClearConfirm, members, categoryName, categoryIcon)
FIELDS(PartsDialogMyPartyOverwriteSaveConfirm, current, target, currentTabNameLabel, targetTabNameLabel)
FIELDS(PartsDialogMyPartyNotification, members, toggle)

void MyPartyMembers::Show(const UserMyParty& party, int power)
{
    // The icons are made at the first call and filled anew at later ones, so showing another party
    // doesn't stack a second set on the nodes.
    if (icons.IsEmpty())
        icons = MyPartyUtility::CreateUnitIcons(unitIconNodeList, eUnitIconScale::ARENA_DEFENCE_RESULT);
    // Five ids are always passed, with 0 for an empty place, so the layout has to have at least
    // five nodes.
    MyPartyUtility::SetUnitIconData(icons, MyPartyUtility::GetUnitIdList(party));
    if (powerValueLabel)
        powerValueLabel->SetTextCurrency(power, eColorGradation::Increment);
}

ParamDialogMyPartyClearConfirm::ParamDialogMyPartyClearConfirm(Shared<UserMyParty> party, int power)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_MY_PARTY_CLEAR_CONFIRM), UserMyPartyParam(party), Power(power)
{
}

void Dialogs::OpenMyPartyClearConfirm(Shared<UserMyParty> party, int power, Action<> callback)
{
    auto param = MakeShared<ParamDialogMyPartyClearConfirm>(party, power);
    param->SetTitle(eTextId::MY_PARTY_CLEAR_CONFIRM_TITLE);
    param->SetAlert(eTextId::MY_PARTY_CLEAR_CONFIRM_ALERT);
    param->SetTwoButtonParam(
        eTextId::CANCEL, nullptr, eTextId::CLEAR_EXEC, Bind(DialogManager::Instance(), [party, callback] {
            // Clearing is an ordinary save of a blank party in the same tab and under the same
            // number. The name goes back to the numbered default, so the one the player gave is
            // lost with the units. The callback runs once the save has succeeded.
            MyPartyUtility::PostSetParty(
                MyPartyUtility::GetBlankMyPartyData(party->TabNumber, party->PartyNumber,
                                                    MyPartyUtility::DefaultPartyName(party->PartyNumber)),
                callback);
        }));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::MY_PARTY_CLEAR_CONFIRM, param);
}

void PartsDialogMyPartyClearConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // A param of another type leaves the view as it is.
    auto param = given.As<ParamDialogMyPartyClearConfirm>();
    if (!param)
        return;
    members.Show(*param->UserMyPartyParam, param->Power);
    MyPartyDefine::ShowLabel(param->UserMyPartyParam->PartyLabelType, *categoryName, *categoryIcon);
}

ParamDialogMyPartyOverwriteSaveConfirm::ParamDialogMyPartyOverwriteSaveConfirm(Shared<UserMyParty> select,
                                                                               int selectPower,
                                                                               Shared<UserMyParty> target,
                                                                               int targetPower)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_MY_PARTY_OVERWRITE_SAVE_CONFIRM), SelectMyPartyParam(select),
      TargetMyPartyParam(target), SelectPower(selectPower), TargetPower(targetPower)
{
}

void Dialogs::OpenMyPartyOverwriteSaveConfirm(Shared<UserMyParty> selectMyParty, int selectPower,
                                              Shared<UserMyParty> targetMyParty, int targetPower, Action<> callback)
{
    auto param = MakeShared<ParamDialogMyPartyOverwriteSaveConfirm>(selectMyParty, selectPower, targetMyParty,
                                                                    targetPower);
    param->SetTitle(eTextId::MY_PARTY_OVERWRITE_SAVE_CONFIRM_TITLE);
    param->SetAlert(eTextId::MY_PARTY_OVERWRITE_SAVE_CONFIRM_ALERT);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::SAVE,
                             Bind(DialogManager::Instance(), [selectMyParty, targetMyParty, callback] {
                                 // The target gives only its tab and party number; units, label
                                 // and name come from the selected party.
                                 MyPartyUtility::OverwriteSaveMyParty(*selectMyParty, *targetMyParty, callback);
                             }));
    DialogManager::Instance()->OpenBigCommon(eDialogId::MY_PARTY_OVERWRITE_SAVE_CONFIRM, param);
}

void PartsDialogMyPartyOverwriteSaveConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogMyPartyOverwriteSaveConfirm>();
    if (!param)
        return;
    // The tab number is turned into an index and back again on the way: tab 1 becomes index 0,
    // which is looked up as tab 1. A number out of range also becomes index 0 and so shows the
    // name of the first tab.
    auto tabName = [](const UserMyParty& party) {
        return MyPartyUtility::GetMyPartyTabFromTabIndex(MyPartyDefine::GetFromTabNumber(party.TabNumber))->TabName;
    };
    current.Show(*param->SelectMyPartyParam, param->SelectPower);
    target.Show(*param->TargetMyPartyParam, param->TargetPower);
    currentTabNameLabel->SetText(tabName(*param->SelectMyPartyParam));
    targetTabNameLabel->SetText(tabName(*param->TargetMyPartyParam));
}

ParamDialogMyPartyNotification::ParamDialogMyPartyNotification(Shared<UserMyParty> party,
                                                               const MyPartyUtility::Restrictions& restrictions)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_MY_PARTY_NOTIFICATION), UserMyPartyParam(party),
      RestrictionUnitIdDic(restrictions)
{
}

void Dialogs::OpenMyPartyNotification(Shared<UserMyParty> party,
                                      const Dictionary<int, eUnitIconBottomLabel>& restrictionUnitIdDic,
                                      Action<const List<int>&> callback)
{
    auto param = MakeShared<ParamDialogMyPartyNotification>(party, restrictionUnitIdDic);
    param->SetTitle(eTextId::MY_PARTY_SELECT_NOTIFICATION_DIALOG_TITLE);
    // The action takes the plain pointer, not the Shared: the param holds this action, and a
    // Shared in it would make the param keep itself alive.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, Bind(param.Get(), [param = param.Get(), callback] {
        auto save = SaveDataManager::Instance();
        // The save data holds whether to display the dialog, the opposite of the tick. It is
        // written on OK only, so a tick followed by CANCEL is forgotten.
        save->SetMyPartyNotificationDialogDisplay(!param->IsChecked);
        save->Save();
        // Empty places and restricted units are left out here, so the caller may get fewer than
        // five ids, or none.
        callback(MyPartyUtility::CreateIdListFromMyPartyData(*param->UserMyPartyParam, param->RestrictionUnitIdDic));
    }));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::MY_PARTY_NOTIFICATION, param);
}

void PartsDialogMyPartyNotification::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogMyPartyNotification>();
    if (!param)
        return;
    // An empty party is shown first to make the icons and reset them. The restricted units then
    // take the places from the first on: with two of them, places 0 and 1 are filled and the
    // others stay empty.
    members.Show({}, 0);
    int place = 0;
    for (const auto& [unitId, label] : param->RestrictionUnitIdDic) {
        // place isn't checked against the icons, so there mustn't be more restricted units than
        // icons.
        UnitIcon& icon = *members.icons[place++];
        icon.SetUnitIconForUserUnit(unitId);
        icon.SetBottomLabel(label);
        icon.SetDisable(true);
    }
    toggle->SetValue(param->IsChecked, false);
    // Each change goes into the param at once, since the OK action reads the tick from there and
    // not from the toggle.
    toggle->onChange = {Bind(this, [this, param] { param->IsChecked = toggle->Value(); })};
}
