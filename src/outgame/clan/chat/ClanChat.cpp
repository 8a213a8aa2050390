/*
 * Keeps the clan's chat supplied with messages and sends what the player posts. Begin, the polling
 * in Update and the controller's wishes at either end of the list lead to requestChatInfoList; its
 * answer goes through ShowPage, which moves firstId, lastId and searchDate on and passes the page
 * to the controller. A successful post isn't added to the list here: it triggers a reload that
 * fetches it like any other message. Begin must have run before the rest is of use, as it binds
 * the callbacks and turns polling on.
 */
#include "outgame/clan/chat/ClanChat.h"

#include "core/Toolbox.h"
#include "core/text/TextId.h"
#include "core/time/DateTime.h"
#include "data/ClanRecords.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "engine/ui/UISprite.h"
#include "network/ApiManager.h"
#include "network/NetworkManager.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/chat/ClanChatController.h"
#include "outgame/clan/chat/ClanChatRequests.h"
#include "outgame/clan/chat/PartsDialogSelectStamp.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogUtil.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUIInput.h"

FIELDS(ClanChat, chatController, input, stampButton, postButton, newMessageNotice, dragAreaButton, downArrow, stampParts)

static const std::string START_SEARCH_DATE = "2099-12-31", FINISH_SEARCH_DATE = "0000-00-00";
static constexpr int SHORTEST_WAIT = 3;   // seconds, whatever the server says

static std::string SearchDateOf(int64_t time) { return DateTime(time).ToString("yyyy-MM-dd HH:mm:ss") + "Z"; }
static const ClanSetting& Setting() { return *UserData::Instance()->InitSettingParameter->ClanSetting; }

void ClanChat::Begin()
{
    BindButtons();
    auto post = [this](int stampId) {
        // Within the pause after a post a tapped stamp does nothing, and the stamps stay open.
        if (canSendTime > 0)
            return;
        requestChatPost(eClanChatMessageType::STAMP, std::to_string(stampId));
        CloseStamps();
    };
    // The notice's first place is kept in the lambda, and each height is added to that one. From
    // -300 a height of 200 gives -100, and 0 brings it back to -300; adding to the current place
    // would let it wander.
    auto makeRoom = [this, noticePlace = newMessageNotice->sceneObject->LocalPosition().y](int height) {
        chatController->SetLowerEnd(-height);
        newMessageNotice->sceneObject->SetLocalPosY(noticePlace + static_cast<float>(height));
    };
    stampParts->Initialize(eResourceId::SCROLL_ITEM_PARTS_CLAN_SCROLL_STAMP, Bind(this, post), Bind(this, makeRoom));
    using eBelow = ClanChatController::eBelow;
    // Bound before the first page is asked for, since the controller calls it as soon as rows are
    // laid out.
    chatController->onBelowChanged = Bind(this, [this](eBelow below) {
        newMessageNotice->SetActive(below != eBelow::NOTHING);
        downArrow->SetSpriteName(below == eBelow::NEWS ? "icon_chat_downward_new" : "icon_chat_downward");
    });
    newMessageNotice->SetActive(false);
    chatController->Begin(Bind(this, [this] { RequestAdditionalChatLog(UP); }),
                          Bind(this, [this] { RequestAdditionalChatLog(DOWN); }));
    ShowPostButton();
    // A polling time of 0 turns polling off, while 1 or 2 merely become 3 seconds. A later
    // WaitInterval changes the wait but never turns polling on.
    isPollingEnable = Setting().ChatPollingTime != 0;
    chatWaitTime = std::max(Setting().ChatPollingTime, SHORTEST_WAIT);
    searchDate = START_SEARCH_DATE;
    pollingInterval = static_cast<float>(chatWaitTime);   // at once, should another request be under way now
    // Start 0 with UP asks for the newest page, without a message to start from.
    requestChatInfoList(0, UP, Setting().ChatNumPerTime);
}

void ClanChat::BindButtons()
{
    auto closeStamps = Bind(this, &ClanChat::CloseStamps);
    stampButton->onClick = {Bind(this, &ClanChat::onClickStamp)};
    postButton->onClick = {Bind(this, &ClanChat::onClickPost)};
    // With an empty field the button is disabled, but a tap on it still closes the stamps.
    postButton->onDisabledClick = {closeStamps};
    dragAreaButton->onClick = {closeStamps};
    newMessageNotice->onClick = {closeStamps, Bind(chatController, &ClanChatController::SetPositionBottom)};
    input->onChange.Add(Bind(this, &ClanChat::ShowPostButton));
    input->onSubmit.Add(Bind(this, [this] {
        DialogUtil::FormatInputText(*input);
        ShowPostButton();
        // Submitting alone doesn't post: Return has to be down, and the formatted text must be
        // more than spaces.
        if (Input::IsKeyPressed("Return") && postButton->IsEnabled())
            onClickPost();
    }));
    input->SetOnSelectCallback(Bind(this, [this](bool isSelected) {
        if (isSelected)
            CloseStamps();
    }));
}

void ClanChat::StopPoling() { isPollingEnable = false; }

void ClanChat::Update()
{
    float seconds = World::Current().DeltaTime();
    canSendTime = std::max(0.0f, canSendTime - seconds);
    // The time runs on while a dialog is open, so an overdue poll goes out as soon as it closes.
    pollingInterval += seconds;
    if (isPollingEnable && pollingInterval >= static_cast<float>(chatWaitTime) && !dialogMgr->IsOpen())
        Poll();
}

void ClanChat::Poll()
{
    // With 120 as the newest known id it asks from 121 downwards; with none it asks for the newest
    // page again.
    requestChatInfoList(lastId > 0 ? lastId + 1 : 0, lastId > 0 ? DOWN : UP, Setting().ChatNumPerTime);
}

// The player has come to an end of what is there.
void ClanChat::RequestAdditionalChatLog(RequestDirection direction)
{
    const List<ClanChatData>& rows = chatController->ItemParamList();
    int count = Setting().ChatNumPerTime, room = Setting().ChatMaxNum - rows.Count();
    if (direction == DOWN) {
        // If a request from this very id has gone out already, reaching the end doesn't repeat it;
        // polling does. After asking from 121, nothing is sent here until lastId has grown.
        if (lastId + 1 != endMessageId)
            requestChatInfoList(lastId + 1, DOWN, count);
    } else if (firstId > 1 && room > 0) {
        searchDate = SearchDateOf(rows[0].Time);
        // With room for 10 more rows and pages of 30, only 10 are asked for, so older messages
        // don't push the list over its limit.
        requestChatInfoList(firstId - 1, UP, std::min(count, room));
    }
}

void ClanChat::ReloadRequestChatLog()
{
    searchDate = lastId > 0 ? SearchDateOf(UserData::Instance()->NowUnixTime()) : START_SEARCH_DATE;
    Poll();
}

// While another request is under way it has to wait. Who was sent away has no clan any more.
void ClanChat::requestChatInfoList(int startId, RequestDirection direction, int count)
{
    int clanId = UserData::Instance()->UserClan->ClanId;
    // Only requests for messages before a known one stop at the end of the past; UP from 0 still
    // passes. Returning before pollingInterval is reset lets Update try again in the next frame.
    if (clanId == 0 || apiMgr->TaskCount() > 0 || (direction == UP && startId != 0 && !canRequestPastMessage))
        return;
    pollingInterval = 0;
    // The server's last page has set a date that leads nowhere. The search then starts again from
    // the saved date, or from the far future with UP if none was saved.
    if (searchDate.starts_with(FINISH_SEARCH_DATE)) {
        bool isKnown = !saveDataMgr->ClanRequestSearchDate().empty();
        searchDate = isKnown ? saveDataMgr->ClanRequestSearchDate() : START_SEARCH_DATE;
        direction = isKnown ? direction : UP;
    }
    // Comes after the direction may have changed, so that only a real DOWN request is remembered.
    if (direction == DOWN)
        endMessageId = startId;
    // Both outcomes must undo this: ShowPage and the error callback each call EnableConnect.
    loadingMgr->DisableConnect();
    apiMgr->AddClanChatInfoListPostParam(
        {clanId, startId, searchDate, direction, count, chatWaitTime, chatController->GetUpdateMessageIdList()},
        Bind(this, [this, direction](const ClanChatInfoListReceiveParam& page) { ShowPage(page, direction); }));
    apiMgr->Exec(nullptr, Bind(this, [this](int resultCode) {
                     loadingMgr->EnableConnect();
                     // After a failure there is no more polling until Begin runs again.
                     StopPoling();
                     ClanUtility::OnErrorClanApiRequest(resultCode);
                 }));
}

// A page that isn't full has the oldest message there is.
void ClanChat::ShowPage(const ClanChatInfoListReceiveParam& page, RequestDirection direction)
{
    loadingMgr->EnableConnect();
    chatWaitTime = std::max(page.WaitInterval, SHORTEST_WAIT);
    int newest = lastId;
    for (const ChatMessageInfo& message : page.ClanChatMessage) {
        // 0 means that no id is known yet, and min would hold on to it. lastId needs no such case.
        firstId = firstId > 0 ? std::min(firstId, message.MessageId) : message.MessageId;
        lastId = std::max(lastId, message.MessageId);
    }
    // Nothing newer came, so the rows stay, and only the state of the requests for equipment is
    // taken over. searchDate and the saved values don't change.
    if (direction == DOWN && lastId == newest)
        return chatController->UpdateChatRequests(page);
    RememberNewest(page);
    searchDate = page.NextSearchDate;
    if (direction == UP && page.ClanChatMessage.Count() < Setting().ChatNumPerTime)
        canRequestPastMessage = false;
    chatController->Initialize(page, direction == UP);
}

void ClanChat::RememberNewest(const ClanChatInfoListReceiveParam& page)
{
    saveDataMgr->SetClanRequestMessageId(page.LatestCommentId);
    if (page.ClanChatMessage.IsEmpty())
        return;
    // The time of the latest comment is wanted; if it isn't on this page, that of the page's last
    // message serves.
    int64_t time = page.ClanChatMessage.Last().CreateTime;
    for (const ChatMessageInfo& message : page.ClanChatMessage)
        if (message.MessageId == page.LatestCommentId)
            time = message.CreateTime;
    saveDataMgr->SetClanRequestSearchDate(SearchDateOf(time));
}

void ClanChat::ShowPostButton() { postButton->SetEnabled(!DialogUtil::DeleteSpaceText(input->Value()).empty()); }

void ClanChat::onClickPost()
{
    if (canSendTime > 0)
        return;
    CloseStamps();
    DialogUtil::FormatInputText(*input);
    requestChatPost(eClanChatMessageType::MESSAGE, input->Value());
}

// A refused text stays where it is, and the chat goes on.
void ClanChat::requestChatPost(eClanChatMessageType type, const std::string& text)
{
    constexpr float SECONDS_BETWEEN_POSTS = 1;
    // A banned player gets the notice before anything is sent, and the pause doesn't start.
    if (Toolbox::NetworkManager->ChatBANEndtime > UserData::Instance()->NowUnixTime())
        return viewMgr->OpenNoticeWindow(eTextId::CHAT_BAN);
    // Set before the answer comes, so that a second tap right away doesn't post twice.
    canSendTime = SECONDS_BETWEEN_POSTS;
    pollingInterval = 0;
    apiMgr->AddClanChatPostParam({UserData::Instance()->UserClan->ClanId, static_cast<int>(type), text});
    apiMgr->Exec(Bind(this, [this, type] {
                     // A stamp leaves a half-written text in the field.
                     if (type == eClanChatMessageType::MESSAGE)
                         input->SetValue("");
                     ReloadRequestChatLog();
                 }),
                 &ClanUtility::OnErrorClanApiRequest);
}

void ClanChat::onClickStamp()
{
    if (stampParts->IsOpen())
        CloseStamps();
    else
        stampParts->PlayOpenAnimation();
}

// Called from many places that don't ask whether the stamps are open.
void ClanChat::CloseStamps() { stampParts->PlayCloseAnimation(); }
