/*
 * Shows a panel of stamps, sends the chosen one over the socket session and reports those that
 * arrive through OnReceiveChat. Initialize fills the panel and registers for the current session.
 * The player's own choice isn't reported when it is sent: OnReceiveChat is called by
 * onReceiveMessage alone.
 */
#include "modes/coop/chat/PartsCoopStampChat.h"

#include "data/master/MasterDataManager.h"
#include "data/master/stamp/MasterStamp.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/tween/TweenPosition.h"
#include "modes/coop/session/SocketIOManager.h"
#include "outgame/clan/chat/PartsDialogSelectStamp.h"
#include "resource/ResourceId.h"
#include "rules/StampUtil.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsCoopStampChat, scrollContent, tweenObject, buttonChatOpen)

void PartsCoopStampChat::Initialize()
{
    buttonChatOpen->onClick = {Bind(this, &PartsCoopStampChat::onClickButtonChatOpen)};
    scrollContent->InitializeScroll(eResourceId::SCROLL_ITEM_PARTS_STAMP_SCROLL_MANAGER, StampUtil::GetStampIds(),
                                    Bind(this, &PartsCoopStampChat::onClickButtonStamp));
    SetOnReceiveChat();
}

void PartsCoopStampChat::SetOnReceiveChat()
{
    // The callback is registered with this session object, so a new session needs it again.
    // Without a session nothing is registered.
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    if (!session)
        return;
    session->CreateTask<CoopChatTask>();
    session->SetUriResponseCallback(eSocketResponseUri::COOP_PARTY_CHAT_MESSAGE,
                                    Bind(this, &PartsCoopStampChat::onReceiveMessage));
}

void PartsCoopStampChat::SetSortOrder(int sortOrder)
{
    GetComponent<UIPanel>()->SetSortingOrder(sortOrder);
    scrollContent->SetSortOrder(sortOrder + 1);
}

void PartsCoopStampChat::onClickButtonChatOpen()
{
    isOpen = !isOpen;
    tweenObject->Play(isOpen);
    buttonChatOpen->ChangeEnabledSE(isOpen ? CustomUIButton::eButtonSE::CLOSE_MENU : CustomUIButton::eButtonSE::OPEN_MENU);
}

void PartsCoopStampChat::onClickButtonStamp(int stampId)
{
    // A stamp is chosen while the panel is open, so the toggle closes it, also when there is no
    // session and nothing is sent.
    onClickButtonChatOpen();
    if (Ref<SocketIOManager> session = SocketIOManager::Instance())
        session->CreateTask<CoopChatTask>()->EmitCoopPartyChatMessage(stampId);
}

// The members' programs may send anything.
void PartsCoopStampChat::onReceiveMessage(int viewerId, const SocketMessage& message)
{
    // MessageId carries the id of a stamp here, not that of a message.
    int stampId = message.Read<CoopPartyChatMessageReceiveParam>().MessageId;
    bool exists = static_cast<bool>(MasterDataManager::Instance()->masterStamp->Get(stampId));
    if (exists && CoopTempData::Instance()->GetPartyUserInfo(viewerId).IsInitialized)
        OnReceiveChat(viewerId, stampId);
}
