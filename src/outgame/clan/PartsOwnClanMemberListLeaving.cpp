/*
 * Lets the leader dissolve the clan and everybody else leave it, through one button whose label
 * and action depend on the role. Both ways ask first, then send a request, and on success delete
 * the local clan data before the closing message opens. GoHome is handed to that message, as the
 * clan's view has nothing left to show.
 */
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanRequests.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/PartsOwnClanMemberList.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

void PartsOwnClanMemberList::SetUpLeaving(bool isLeader)
{
    // The same word labels the button and fills the notice below, so the notice names the very
    // action that is barred.
    eTextId word = isLeader ? eTextId::CLAN_DISSOLUTION : eTextId::CLAN_LEAVE;
    leaveOrDissolutionLabel->SetText(word);
    // Neither is possible during a clan battle period. This is looked up once, when the list is
    // set up, and not again on the click.
    leaveOrDissolutionButton->SetEnabled(!ClanBattleUtil::GetCurrentPeriod());
    leaveOrDissolutionButton->onClick = {
        Bind(this, isLeader ? &PartsOwnClanMemberList::Dissolve : &PartsOwnClanMemberList::Leave)};
    leaveOrDissolutionButton->onDisabledClick = {Bind(
        this, [this, word] { viewMgr->OpenNoticeWindow(eTextId::CLAN_BATTLE_OPEN_UNABLE_TO, ConstText::Name(word)); })};
}

static void GoHome() { ViewManager::Instance()->ChangeView(eViewId::HOME); }

static void OnDissolutionRefused(int resultCode)
{
    // The clan is already gone, which is what the leader wanted. The local data are cleared as
    // after a success, and no error is shown.
    if (resultCode == ClanUtility::RC_CLAN_NOT_EXISTS)   // somebody else has seen to it
        ClanUtility::ChangeViewHomeAndDeleteData();
    else
        DialogManager::Instance()->OpenFrontSubmit(DialogSubmit::eType::CLAN_DISSOLUTION_ERROR, &GoHome);
}

void PartsOwnClanMemberList::Dissolve()
{
    dialogMgr->OpenConfirm(DialogConfirm::eType::CLAN_DISSOLUTION, Bind(this, [this] {
                               // Reads clanInfo before the request goes out, and thus before the
                               // success handler deletes the clan data.
                               apiMgr->AddClanBreakUpPostParam({.clanId = clanInfo->ClanId});
                               apiMgr->Exec(Bind(this,
                                                 [this] {
                                                     // Done as soon as the server agrees, without waiting
                                                     // for the player to close the message.
                                                     ClanUtility::DeleteClanData();
                                                     dialogMgr->OpenFrontSubmit(
                                                         DialogSubmit::eType::CLAN_DISSOLUTION_SUCCESS, &GoHome);
                                                 }),
                                            &OnDissolutionRefused);
                           }));
}

void PartsOwnClanMemberList::Leave()
{
    dialogMgr->OpenConfirm(DialogConfirm::eType::CLAN_LEAVE, Bind(this, [this] {
                               apiMgr->AddClanLeavePostParam({.clanId = clanInfo->ClanId});
                               // A refusal goes to the general clan error handler, as the special
                               // one above speaks of dissolution.
                               apiMgr->Exec(Bind(this,
                                                 [this] {
                                                     ClanUtility::DeleteClanData();
                                                     dialogMgr->OpenFrontSubmit(DialogSubmit::eType::CLAN_LEAVE_SUCCESS,
                                                                                &GoHome);
                                                 }),
                                            &ClanUtility::OnErrorClanApiRequest);
                           }));
}
