/*
 * Fetches the lobby's messages page by page, stores the readable ones in CoopTempData and passes
 * news on through OnReceiveChat. Init must come first: it wires the buttons and the list and asks
 * for the first page. Later requests come from the timer in Update, from the list when its oldest
 * row is filled, and from a post that has succeeded. They go through requestChatLog, and the
 * answers through onReceiveChatList, which updates senders, log, latestMessageId and list in that
 * order. latestMessageId is 0 until a page with messages has come, and both methods treat that
 * state apart.
 */
#include "modes/coop/chat/PartsCoopChat.h"

#include "core/Toolbox.h"
#include "core/text/TextId.h"
#include "data/UnitDataForView.h"
#include "data/master/MasterDataManager.h"
#include "data/master/stamp/MasterStamp.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "engine/ui/tween/TweenPosition.h"
#include "modes/coop/session/CoopRequests.h"
#include "modes/coop/session/CoopTempData.h"
#include "modes/coop/session/CoopUtility.h"
#include "modes/coop/session/SocketIOManager.h"
#include "network/ApiManager.h"
#include "network/NetworkManager.h"
#include "outgame/clan/chat/PartsDialogSelectStamp.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogUtil.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUIInput.h"

FIELDS(PartsCoopChat, buttonChatOpen, buttonSubmit, buttonStamp, dragAreaButton, partsCoopChatListController,
       inputTextChat, tweenObject, stampParts)

static const CooperationSetting& Setting() { return *UserData::Instance()->InitSettingParameter->CoopSetting; }

static float PollingInterval()
{
    constexpr int SHORTEST = 3;   // seconds, whatever the server says
    return static_cast<float>(std::max(Setting().ChatPollingTime, SHORTEST));
}

void PartsCoopChat::Init(int id)
{
    lobbyId = id;
    BindButtons();
    stampParts->Initialize(
        eResourceId::SCROLL_ITEM_PARTS_COOP_SCROLL_STAMP,
        Bind(this, [this](int stampId) { postMessage(eCoopChatMessageType::STAMP, std::to_string(stampId)); }),
        Bind(partsCoopChatListController, [this](int height) { partsCoopChatListController->SetLowerEnd(-height); }));
    // The list calls this whenever its oldest row is filled, so the flag keeps it from asking once
    // the beginning has been reached.
    partsCoopChatListController->Initialize(Bind(this, [this] {
        if (canGetPastChat)
            requestChatLog(eRequestDirection::UP, false);
    }));
    ShowSubmitButton();
    isPolling = true;
    firstRequestTime = UserData::Instance()->NowUnixTime();
    requestChatLog(eRequestDirection::UP, true);
}

void PartsCoopChat::BindButtons()
{
    auto closeStamps = Bind(this, &PartsCoopChat::CloseStamps);
    buttonChatOpen->onClick = {Bind(this, &PartsCoopChat::onClickButtonChatOpen)};
    dragAreaButton->onClick = {closeStamps};
    buttonStamp->onClick = {Bind(this, [this] {
        if (stampParts->IsOpen())
            CloseStamps();
        else
            stampParts->PlayOpenAnimation();
    })};
    buttonSubmit->onClick = {Bind(this, [this] {
        DialogUtil::FormatInputText(*inputTextChat);
        postMessage(eCoopChatMessageType::MESSAGE, inputTextChat->Value());
    })};
    inputTextChat->onChange.Add(Bind(this, &PartsCoopChat::ShowSubmitButton));
    // onSubmit alone doesn't post: the Return key must be down and the button enabled. The text is
    // formatted and the button updated first, because both are read right after.
    inputTextChat->onSubmit.Add(Bind(this, [this] {
        DialogUtil::FormatInputText(*inputTextChat);
        ShowSubmitButton();
        if (Input::IsKeyPressed("Return") && buttonSubmit->IsEnabled())
            postMessage(eCoopChatMessageType::MESSAGE, inputTextChat->Value());
    }));
}

void PartsCoopChat::ShowSubmitButton()
{
    buttonSubmit->SetEnabled(!DialogUtil::DeleteSpaceText(inputTextChat->Value()).empty());
}

void PartsCoopChat::CloseStamps() { stampParts->PlayCloseAnimation(); }

void PartsCoopChat::onClickButtonChatOpen()
{
    isOpen = !isOpen;
    tweenObject->Play(isOpen);
    // The sound belongs to the next press: once the panel is open, that press closes it.
    buttonChatOpen->ChangeEnabledSE(isOpen ? CustomUIButton::eButtonSE::CLOSE_MENU : CustomUIButton::eButtonSE::OPEN_MENU);
}

void PartsCoopChat::Update()
{
    float seconds = World::Current().DeltaTime();
    // This runs down before the polling check, so the player can post again even while polling is
    // stopped.
    canSendTime = std::max(0.0f, canSendTime - seconds);
    if (!isPolling)
        return;
    remainingTime -= seconds;
    if (remainingTime <= 0)
        requestChatLog(eRequestDirection::DOWN, false);
}

// While another request is under way it waits for the next time. Until somebody has said something, the first page is
// asked for again and again.
void PartsCoopChat::requestChatLog(eRequestDirection direction, bool setBottom)
{
    constexpr int MAX_LOG_STORE_NUM = 500;
    // Set before the returns below, so a poll that finds the network busy waits a full interval
    // instead of trying again each frame.
    remainingTime = PollingInterval();
    auto coop = CoopTempData::Instance();
    const List<CoopChatData>& log = coop->CoopChatLogList;
    if (apiMgr->TaskCount() > 0 || !SocketIOManager::Instance())
        return;
    // With messages 41 to 60 known, news is asked for from 61 and older ones from 40. Nothing
    // older is asked for once the oldest id is 1, nor when the log holds more than 500 entries; at
    // exactly 500 one more page is still requested. News isn't bound by that limit.
    int startId = 0;
    // The callback captures the direction as changed here, so a first page that the timer asks for
    // with DOWN is still laid in as UP.
    if (latestMessageId == 0)
        direction = eRequestDirection::UP;
    else if (direction == eRequestDirection::DOWN)
        startId = latestMessageId + 1;
    else if (log.IsEmpty() || log.Count() > MAX_LOG_STORE_NUM || (startId = log[0].MessageId - 1) <= 0)
        return;
    coop->UpdateBaseTimeForChat();
    // Success and failure both undo this; another way out of the request must do so too.
    loadingMgr->DisableConnect();
    apiMgr->AddLobbyChatListPostParam({.lobbyId = lobbyId,
                                       .direction = static_cast<int>(direction),
                                       .startMessageId = startId,
                                       .count = Setting().ChatNumPerTime},
                                      Bind(this, [this, direction, setBottom](const LobbyChatListReceiveParam& page) {
                                          onReceiveChatList(direction, setBottom, page);
                                      }));
    apiMgr->Exec(Bind(loadingMgr, &LoadingManager::EnableConnect), Bind(this, [this](int resultCode) {
                     loadingMgr->EnableConnect();
                     OnReceiveChatError(resultCode);
                 }));
}

void PartsCoopChat::onReceiveChatList(eRequestDirection direction, bool setBottom, const LobbyChatListReceiveParam& page)
{
    const List<LobbyChatDetail>& messages = page.LobbyChatDetail;
    bool isFirst = latestMessageId == 0;
    // Fewer older messages than asked for means that the beginning is reached: 12 instead of 30
    // ends it. This stands before the check for an empty page, because an empty one ends it as
    // well. A short first page doesn't count; the next request upwards finds out.
    if (direction == eRequestDirection::UP && !isFirst && messages.Count() < Setting().ChatNumPerTime)
        canGetPastChat = false;
    if (messages.IsEmpty())
        return;
    // Senders come before the messages, because Read looks them up here. A newer record replaces
    // the one with the same ViewerId, and nobody is dropped for being absent from a page.
    for (const ChatMemberInfo& user : page.Users) {
        chatMemberList.RemoveAll([&](const ChatMemberInfo& known) { return known.ViewerId == user.ViewerId; });
        chatMemberList.Add(user);
    }
    List<LobbyChatDetail> readable = AddToLog(direction, messages);
    // Messages that couldn't be read count too, so the next poll doesn't ask for them again. The
    // maximum keeps a page of older ones from setting the id back.
    latestMessageId = std::max(latestMessageId, messages.Last().MessageId);
    partsCoopChatListController->PartsCoopChatListCreate(direction, setBottom || isFirst);
    if (isFirst || direction == eRequestDirection::DOWN)
        applyNewMessage(readable);
}

static bool ReadInto(CoopChatData& entry, const std::string& text)
{
    switch (entry.Type) {
    case eCoopChatMessageType::MESSAGE:
        entry.Comment = text;
        return true;
    case eCoopChatMessageType::STAMP:
        // Text that is no number becomes 0, and the master data then decides, as for other ids,
        // whether such a stamp exists.
        entry.StampId = ParseInt(text).value_or(0);
        return bool(MasterDataManager::Instance()->masterStamp->Get(entry.StampId));
    default:
        return false;
    }
}

static bool Read(CoopChatData& entry, const LobbyChatDetail& message, const List<ChatMemberInfo>& members)
{
    entry.Type = message.MessageType;
    entry.MessageId = message.MessageId;
    entry.ViewerId = message.ViewerId;
    entry.CreateTime = message.CreateTime;
    for (const ChatMemberInfo& sender : members) {
        // Without a sender who has a favourite unit the message counts as unreadable, as its entry
        // would lack name and figure.
        if (sender.ViewerId != message.ViewerId || !sender.FavoriteUnit)
            continue;
        const UnitDataForView& unit = *sender.FavoriteUnit;
        entry.UserName = sender.Name;
        entry.FavoriteUnit = {.UnitId = unit.Id, .UnitRarity = unit.UnitRarity, .PromotionLevel = unit.PromotionLevel,
                              .SkinData = {}};
        if (unit.SkinData)
            entry.FavoriteUnit.SkinData = {unit.SkinData->IconSkinId, unit.SkinData->SdSkinId, unit.SkinData->MotionId};
        return ReadInto(entry, message.Message);
    }
    return false;
}

// The members' programs may send anything: what can't be read is left out, and the others stay.
List<LobbyChatDetail> PartsCoopChat::AddToLog(eRequestDirection direction, const List<LobbyChatDetail>& messages)
{
    List<LobbyChatDetail> readable;
    List<CoopChatData>& log = CoopTempData::Instance()->CoopChatLogList;
    // A page is taken as oldest first, and the place moves on with each entry: 38, 39, 40 land in
    // front of 41 in that same order. A skipped message leaves no gap.
    int place = direction == eRequestDirection::UP ? 0 : log.Count();
    for (const LobbyChatDetail& message : messages) {
        CoopChatData entry;
        if (!Read(entry, message, chatMemberList)) {
            Log::Warning("message " + std::to_string(message.MessageId) + " of the lobby's chat can't be read");
            continue;
        }
        log.Insert(place++, entry);
        readable.Add(message);
    }
    return readable;
}

// What was said before he came is old news from the player's own last words on.
void PartsCoopChat::applyNewMessage(const List<LobbyChatDetail>& messages) const
{
    for (const LobbyChatDetail& message : messages) {
        if (!CoopTempData::Instance()->GetPartyUserInfo(message.ViewerId).IsInitialized)
            continue;
        if (message.CreateTime < firstRequestTime && message.ViewerId == UserData::Instance()->UserInfo->ViewerId)
            return;
        OnReceiveChat(message);
    }
}

void PartsCoopChat::postMessage(eCoopChatMessageType type, const std::string& message)
{
    constexpr float CHAT_INTERVAL_TIME = 1;
    if (Toolbox::NetworkManager->ChatBANEndtime > UserData::Instance()->NowUnixTime())
        return viewMgr->OpenNoticeWindow(eTextId::CHAT_BAN);
    if (canSendTime > 0)
        return;
    // Set before the wait, so a second tap within the second is dropped. The poll is put off as
    // well, since a successful Send asks for news itself.
    canSendTime = CHAT_INTERVAL_TIME;
    remainingTime = PollingInterval();
    CoopUtility::WaitForApiTaskEnd(Bind(this, &PartsCoopChat::Send, type, message));
}

// A refused text stays where it is, and the chat goes on.
void PartsCoopChat::Send(eCoopChatMessageType type, const std::string& message)
{
    apiMgr->AddLobbyChatPostParam({.lobbyId = lobbyId, .messageType = static_cast<int>(type), .message = message});
    // A stamp leaves a half-written text alone. The new message isn't put into the log here: it
    // comes back with the news, and the list then goes to its end.
    apiMgr->Exec(Bind(this, [this, type] {
                     if (type == eCoopChatMessageType::MESSAGE)
                         inputTextChat->SetValue("");
                     CloseStamps();
                     requestChatLog(eRequestDirection::DOWN, true);
                 }),
                 OnReceiveChatError);
}
