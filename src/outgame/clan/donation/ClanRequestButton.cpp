/*
 * Keeps two buttons in step with the state of the clan's requests and answers their clicks. Begin
 * must come first: it binds the clicks and stores the chat that their handlers use unchecked.
 * Update then repeats both displays about twice a second. What is shown can therefore be half a
 * second old, so a click on the enabled request button or on the notice button works out the state
 * or the rows anew.
 */
#include "outgame/clan/donation/ClanRequestButton.h"

#include "core/Toolbox.h"
#include "core/text/TextId.h"
#include "engine/scene/World.h"
#include "network/NetworkManager.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/chat/ClanChat.h"
#include "outgame/clan/chat/ClanChatController.h"
#include "outgame/clan/donation/ClanDonation.h"
#include "outgame/clan/donation/DonationRules.h"
#include "player/Notification.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(ClanRequestButton, requestButton, requestButtonLabel, requestButtonNoReceiveNotice, donationNoticeBtn,
       donationNoticeNum)

using ClanDefine::eEquipRequestState;

void ClanRequestButton::Begin(Ref<ClanChat> clanChat)
{
    chat = clanChat;
    requestButton->onClick = {Bind(this, &ClanRequestButton::onClickRequest)};
    requestButton->onDisabledClick = {Bind(this, &ClanRequestButton::onClickDisabledRequest)};
    donationNoticeBtn->onClick = {Bind(this, &ClanRequestButton::onClickNavBtn)};
    ShowRequest();
    ShowOpenRequests();
}

// Time, the others and the dialogs change it: a look now and then is enough.
void ClanRequestButton::Update()
{
    constexpr float SECONDS_BETWEEN = 0.5f;
    sinceLook += World::Current().DeltaTime();
    if (!chat || sinceLook < SECONDS_BETWEEN)
        return;
    sinceLook = 0;
    ShowRequest();
    ShowOpenRequests();
}

static bool IsUsable(eEquipRequestState state)
{
    using enum eEquipRequestState;
    // After END_REQUEST the time decides: a request that was filled and seen after one hour of
    // eight keeps the button disabled for the other seven.
    return state == END_REQUEST ? ClanUtility::CanRequestDonation()
                                : state != NONE && state != RECEIVED_DONATE_MAX_NOT_END_TIME;
}

// He may ask for something new.
static bool IsFree(eEquipRequestState state)
{
    using enum eEquipRequestState;
    return state == NOT_ECEIVED || state == END_REQUEST ||
           (state == RECEIVED_END_TIME && SaveDataManager::Instance()->IsEquipRequestFinishChecked());
}

void ClanRequestButton::ShowRequest()
{
    eEquipRequestState state = ClanUtility::GetSelfEquipResuestStatus();
    // The condition dialog takes its title and text from this stored value and doesn't work out
    // the state itself, so it must be refreshed with each look.
    TempData::Instance()->SelfEquipRequestState = static_cast<int>(state);
    requestButton->SetEnabled(IsUsable(state));
    eTextId caption = IsFree(state) ? eTextId::REQUEST_EQUIP_LABEL : eTextId::REQUEST_CONDITION;
    if (requestButtonLabel->CurTextId() != caption)
        requestButtonLabel->SetText(caption);
    requestButtonNoReceiveNotice->SetActive(ClanUtility::ExistRequestResult());
}

void ClanRequestButton::onClickRequest()
{
    chat->CloseStamps();
    if (Toolbox::NetworkManager->ChatBANEndtime > UserData::Instance()->NowUnixTime())
        return viewMgr->OpenNoticeWindow(eTextId::CHAT_BAN);
    Action<> askAnew = Bind(this, [this] { ClanDonation::AskForAny(Bind(chat, &ClanChat::ReloadRequestChatLog)); });
    if (IsFree(ClanUtility::GetSelfEquipResuestStatus()))
        return askAnew();
    // Without a request in memory the id is 0, which ShowResult takes as his latest one.
    auto own = TempData::Instance()->SelfEquipRequests;
    ClanDonation::ShowResult(own ? own->MessageId : 0, askAnew, Bind(chat, &ClanChat::ReloadRequestChatLog));
}

void ClanRequestButton::onClickDisabledRequest()
{
    chat->CloseStamps();
    auto user = UserData::Instance();
    // The states that disable the button need a clan and a request time other than 0, so both are
    // read here without a check.
    viewMgr->OpenNoticeWindow(eTextId::CLAN_EQUIP_REQUEST_RESTRICTION,
                              ToRemainingTimeText(user->TimeData.GetTimeLeft(
                                  ClanUtility::EndOfRequest(user->UserClan->LatestRequestTime))));
}

List<int> ClanRequestButton::OpenRequests() const
{
    const List<ClanChatData>& rows = chat->ChatController()->ItemParamList();
    List<int> open;
    // Goes backwards to get the newest first. What it collects are indexes into the chat's rows,
    // good only while that list stays as it is, so they are not kept between clicks.
    for (int i = rows.Count() - 1; i >= 0; i--)
        if (rows[i].Type == eClanChatMessageType::DONATION && !ClanUtility::JudgeFinishRequest(rows[i]))
            open.Add(i);
    return open;
}

void ClanRequestButton::ShowOpenRequests()
{
    int count = OpenRequests().Count();
    donationNoticeBtn->SetActive(count > 0);
    donationNoticeNum->SetTextNum(count);
}

void ClanRequestButton::onClickNavBtn()
{
    List<int> open = OpenRequests();
    if (open.IsEmpty())
        return;
    // The list may have shrunk since the last click, and the index has moved past the row shown
    // then. With 3 open ones, index 3 becomes 0 and the round starts again.
    currentDonationIndex = currentDonationIndex % open.Count();
    chat->ChatController()->ShowRow(open[currentDonationIndex++]);
}
