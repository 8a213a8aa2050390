/*
 * Lets a clan member be expelled, made leader, or made or unmade sub-leader.
 * OpenClanMemberManagement prepares a callback for each of the four buttons with Asking, and the
 * dialog only shows the member and hangs these callbacks on its buttons. A click leads through a
 * fixed chain: confirm dialog, request, finish dialog, UpdataClanInfo and then the view update,
 * which also closes the management dialog. The texts of each change come from a Change constant,
 * the request from an action that Asking runs after the confirmation.
 */
#include "outgame/clan/PartsDialogClanMemberManagement.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ClanTempData.h"
#include "data/UserRecords.h"
#include "engine/ui/UISprite.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanDialogs.h"
#include "outgame/clan/ClanRequests.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/FavoriteUnitIcon.h"
#include "outgame/emblem/PartsEmblemAndUserInfo.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogClanMemberManagement, charaIconRoot, roleIcon, userInfo, totalPowerLabel, leaderNumLabel,
       subLeaderNumLabel, expulsionButton, leaderReplacementButton, subLeaderAppointmentButton, subLeaderReleaseButton)

using enum eTextId;

ParamDialogClanMemberManagement::ParamDialogClanMemberManagement(Shared<ClanMemberInfo> member)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_CLAN_MEMBER_MANAGEMENT), MemberInfo(member)
{
}

namespace {

// How a change is asked about, and told of when it is done
struct Change {
    // alert is the warning in the confirm dialog; NONE stands for a change that has none.
    eTextId title, message, alert;
    eTextId finishTitle, finishMessage;
    bool isBlue = true;
};

// The callbacks made by Asking keep a reference to their Change, so these have to be constants
// that outlive the dialogs. A Change built inside a function would be gone by the time of the
// click.
constexpr Change EXPULSION{CLAN_EXPULSION_CONFIRM_DIALOG_TITLE,  CLAN_EXPULSION_CONFIRM_DIALOG_MESSAGE,
                           CLAN_EXPULSION_CONFIRM_DIALOG_ALERT,  CLAN_EXPULSION_FINISH_DIALOG_TITLE,
                           CLAN_EXPULSION_FINISH_DIALOG_MESSAGE, false};
constexpr Change REPLACEMENT{CLAN_LEADER_REPLACEMENT_CONFIRM_DIALOG_TITLE,
                             CLAN_LEADER_REPLACEMENT_CONFIRM_DIALOG_MESSAGE,
                             CLAN_LEADER_REPLACEMENT_CONFIRM_DIALOG_ALERT, CLAN_LEADER_REPLACEMENT_FINISH_DIALOG_TITLE,
                             CLAN_LEADER_REPLACEMENT_FINISH_DIALOG_MESSAGE};
constexpr Change APPOINTMENT{
    CLAN_SUB_LEADER_APPOINTMENT_CONFIRM_DIALOG_TITLE, CLAN_SUB_LEADER_APPOINTMENT_CONFIRM_DIALOG_MESSAGE, NONE,
    CLAN_SUB_LEADER_APPOINTMENT_FINISH_DIALOG_TITLE, CLAN_SUB_LEADER_APPOINTMENT_FINISH_DIALOG_MESSAGE};
constexpr Change RELEASE{CLAN_SUB_LEADER_RELEASE_CONFIRM_DIALOG_TITLE, CLAN_SUB_LEADER_RELEASE_CONFIRM_DIALOG_MESSAGE,
                         NONE, CLAN_SUB_LEADER_RELEASE_FINISH_DIALOG_TITLE,
                         CLAN_SUB_LEADER_RELEASE_FINISH_DIALOG_MESSAGE};

}

static void Finish(const Change& change, const std::string& name, const Action<>& updateView)
{
    auto dialogs = DialogManager::Instance();
    // The clan's data is fetched anew only on closing this dialog, so the management dialog stays
    // beneath it until then.
    dialogs->OpenSubmit(ConstText::Name(change.finishTitle), ConstText::Format(change.finishMessage, name),
                        {.onClose = Bind(dialogs, [updateView] { ClanUtility::UpdataClanInfo(updateView); }),
                         .isBlue = change.isBlue});
}

static Action<> Asking(const Change& change, const std::string& name, const Action<>& updateView, Action<> addRequest)
{
    auto dialogs = DialogManager::Instance();
    // The copy capture takes name and updateView by value although they come in as references, so
    // both last until the click. Only change stays a reference. Nothing is sent here; the returned
    // action opens the confirm dialog when it is run.
    return Bind(dialogs, [=, &change] {
        dialogs->OpenConfirm(ConstText::Name(change.title), ConstText::Format(change.message, name),
                             Bind(dialogs,
                                  [=, &change] {
                                      // The parameter has to be added before Exec, which sends
                                      // what was added. Doing it after the confirmation means that
                                      // a cancelled dialog leaves no request waiting in the
                                      // ApiManager.
                                      addRequest();
                                      ApiManager::Instance()->Exec(
                                          Bind(dialogs, [=, &change] { Finish(change, name, updateView); }),
                                          ClanUtility::ShowingNews(updateView));
                                  }),
                             {.firstAlert = ConstText::Name(change.alert)});
    });
}

static Action<> Giving(const List<RoleInfo>& roles)
{
    auto api = ApiManager::Instance();
    // The roles travel in one post parameter, so a change that concerns two members is still a
    // single request.
    return Bind(api, [api, roles] { api->AddChangeRolePostParam({roles}); });
}

static int CountOf(eClanRole role)
{
    int count = 0;
    // Each comparison adds 1 or 0: with one LEADER, two SUB_LEADER and five MEMBER in the list,
    // asking for SUB_LEADER gives 2.
    for (const Shared<ClanMemberInfo>& member : ClanTempData::Instance()->MemberInfoList)
        count += member->Role == role;
    return count;
}

void Dialogs::OpenClanMemberManagement(Shared<ClanMemberInfo> member, Action<> onChange)
{
    using enum eClanRole;
    auto dialogs = DialogManager::Instance();
    // Who has handed over the lead mustn't keep the leader's tools, so this dialog goes, too.
    Action<> updateView = Bind(dialogs, [dialogs, onChange] {
        // Closes the dialog before telling the caller, as its counts and buttons were worked out
        // for the roles before the change.
        dialogs->ForceCloseOne(eDialogId::CLAN_MEMBER_MANAGEMENT);
        onChange();
    });
    auto param = MakeShared<ParamDialogClanMemberManagement>(member);
    // Both ids are copied into the requests now, while the clan's id is read only when the
    // expulsion is confirmed.
    int id = member->ViewerId, ownId = UserData::Instance()->UserInfo->ViewerId;
    const std::string& name = member->Name;
    auto api = ApiManager::Instance();
    param->SetTitle(CLAN_MEMBER_MANAGEMENT_DIALOG_TITLE);
    param->SetOneButtonParam(CLOSE, false);
    // Counted once on opening; the dialog doesn't count again while it is open.
    param->LeaderNum = CountOf(LEADER);
    param->SubLeaderNum = CountOf(SUB_LEADER);
    param->OnClickExpulsionButton = Asking(EXPULSION, name, updateView, Bind(api, [api, id] {
                                               int clanId = ClanTempData::Instance()->InfoData->ClanId;
                                               api->AddClanRemovePostParam({.clanId = clanId, .removeViewerId = id});
                                           }));
    // Handing over the lead takes two roles at once. If the player is 100 and the member 200, the
    // request says 100 becomes MEMBER and 200 becomes LEADER, so the old leader ends as an
    // ordinary member, not as a sub-leader.
    param->OnClickLeaderReplacementButton =
        Asking(REPLACEMENT, name, updateView, Giving({{ownId, MEMBER}, {id, LEADER}}));
    param->OnClickSubLeaderAppointmentButton = Asking(APPOINTMENT, name, updateView, Giving({{id, SUB_LEADER}}));
    // Releasing a sub-leader is the same request as appointing one, with MEMBER as the new role.
    param->OnClickSubLeaderReleaseButton = Asking(RELEASE, name, updateView, Giving({{id, MEMBER}}));
    dialogs->OpenBigCommon(eDialogId::CLAN_MEMBER_MANAGEMENT, param);
}

void PartsDialogClanMemberManagement::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogClanMemberManagement>();
    if (!param)
        return;
    const ClanSetting& setting = *UserData::Instance()->InitSettingParameter->ClanSetting;
    leaderNumLabel->SetText(CLAN_MEMBER_MANAGEMENT_DIALOG_LEADER_NUM, param->LeaderNum, setting.MaxLeaderNum);
    subLeaderNumLabel->SetText(CLAN_MEMBER_MANAGEMENT_DIALOG_SUB_LEADER_NUM, param->SubLeaderNum,
                               setting.MaxSubLeaderNum);
    ShowMember(*param->MemberInfo);
    SetButtons(*param);
    // With a limit of 2 the button works at 0 or 1 sub-leaders and is disabled at 2. It stays
    // visible then, so that a click can explain why through onDisabledClick.
    subLeaderAppointmentButton->SetEnabled(param->SubLeaderNum < setting.MaxSubLeaderNum);
}

void PartsDialogClanMemberManagement::ShowMember(const ClanMemberInfo& member)
{
    ShowFavoriteUnit(charaIcon, charaIconRoot, member.FavoriteUnit, member.ViewerId);
    // The icon is only a picture here, so its collider is switched off. That needs the icon
    // ShowFavoriteUnit has just dealt with, hence the order.
    charaIcon->ButtonObject()->SetCollider(false);
    roleIcon->SetSpriteName(ClanUtility::GetRoleIconSpriteName(member.Role));
    userInfo->SetEmblemAndUserName(member.Name, member.Emblem);
    userInfo->SetUserLevel(member.Level);
    totalPowerLabel->SetTextCurrency(member.TotalPower);
}

void PartsDialogClanMemberManagement::SetButtons(const ParamDialogClanMemberManagement& param)
{
    bool isSubLeader = param.MemberInfo->Role == eClanRole::SUB_LEADER;
    // Exactly one of these two buttons shows, depending on the role the member has now.
    subLeaderAppointmentButton->SetActive(!isSubLeader);
    subLeaderReleaseButton->SetActive(isSubLeader);
    expulsionButton->onClick = {param.OnClickExpulsionButton};
    // Nobody can be expelled while a clan battle period is on. This is checked when the dialog is
    // filled, and a click on the disabled button gives the reason, with the button's own name put
    // into the notice.
    expulsionButton->SetEnabled(!ClanBattleUtil::GetCurrentPeriod());
    expulsionButton->onDisabledClick = {Bind(this, [this] {
        viewMgr->OpenNoticeWindow(CLAN_BATTLE_OPEN_UNABLE_TO, ConstText::Name(CLAN_EXPULSION_BUTTON));
    })};
    leaderReplacementButton->onClick = {param.OnClickLeaderReplacementButton};
    subLeaderAppointmentButton->onClick = {param.OnClickSubLeaderAppointmentButton};
    subLeaderAppointmentButton->onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(CLAN_SUB_LEADER_OVER_NUM); })};
    subLeaderReleaseButton->onClick = {param.OnClickSubLeaderReleaseButton};
}
